import { addLayer, removeLayer } from '../back'
import { isApi } from '../mode'

/** Shows pictures on black, one beside the other; a tap or a way back closes them. */
export async function ImageBrowser(images: string[]): Promise<void> {
  if (!isApi || !images.length) return
  const { showImagePreview } = await import('./imagePreview')
  const viewer = showImagePreview({ images, maxZoom: 6, closeOnPopstate: false, onClose: () => removeLayer(layer) })
  const layer = {
    close() {
      viewer?.close()
      return true
    },
  }
  addLayer(layer)
}
