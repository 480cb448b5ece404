import { addLayer, isSettling, type Layer, removeLayer } from '../back'
import { isApi } from '../mode'

/** Shows pictures on black, one beside the other; a tap, a click or a way back closes them. */
export async function ImageBrowser(images: string[], startPosition = 0): Promise<void> {
  if (!isApi || !images.length) return
  const { showImagePreview } = await import('./imagePreview')
  const layer: Layer = {
    close() {
      removeLayer(layer)
      viewer?.close()
      return true
    },
    isAbove: true,
  }
  /** The viewer knows only fingers. */
  const clicked = ({ pointerType, button }: PointerEvent) => {
    if (pointerType === 'mouse' && button === 0 && !isSettling.value) layer.close()
  }
  const viewer = showImagePreview({
    images,
    startPosition,
    maxZoom: 6,
    showIndex: images.length > 1,
    overlayStyle: { background: 'black' },
    closeOnPopstate: false,
    onClose() {
      window.removeEventListener('pointerup', clicked)
      removeLayer(layer)
    },
  })
  addLayer(layer)
  window.addEventListener('pointerup', clicked)
}
