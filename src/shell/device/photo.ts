const QUALITY = 0.5
/** Phones refuse to draw many more pixels. The sides have no limit, or a long screenshot would lose its text. */
const MOST = 16_000_000

/** A picture as a JPEG that stands upright, as the camera meant it. One that the browser can't read or draw stays as it is. */
export async function toPhoto(picture: File): Promise<File> {
  const bitmap = await createImageBitmap(picture).catch(() => undefined)
  if (!bitmap) return picture
  const scale = Math.min(1, Math.sqrt(MOST / (bitmap.width * bitmap.height)))
  const canvas = new OffscreenCanvas(bitmap.width * scale, bitmap.height * scale)
  const pen = canvas.getContext('2d')!
  pen.fillStyle = 'white' // where the picture is transparent
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.drawImage(bitmap, 0, 0, canvas.width, canvas.height)
  bitmap.close()
  const jpeg = await canvas.convertToBlob({ type: 'image/jpeg', quality: QUALITY }).catch(() => undefined)
  if (!jpeg) return picture
  return new File([jpeg], `${picture.name.replace(/\.[^.]*$/, '')}.jpg`, { type: jpeg.type })
}

/** A picture as Base64 text; nothing when it can't be read. */
export const DecodeImgToBase64 = (picture: Blob) =>
  new Promise<string | undefined>((answer) => {
    const reader = new FileReader()
    reader.onloadend = () => answer(reader.result?.toString().split(',')[1])
    reader.readAsDataURL(picture)
  })
