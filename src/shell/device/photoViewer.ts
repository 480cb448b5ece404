import { addLayer, type Layer, removeLayer } from '../back'
import { isApi } from '../mode'

/** Shows pictures on black, one beside the other; a tap or a way back closes them. */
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
  const viewer = showImagePreview({
    images,
    startPosition,
    maxZoom: 6,
    showIndex: images.length > 1,
    overlayStyle: { background: 'black' },
    closeOnPopstate: false,
    onClose: () => removeLayer(layer),
  })
  addLayer(layer)
}
