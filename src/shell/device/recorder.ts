import mp3Url from 'wasm-media-encoders/wasm/mp3?url'
import { KivAlert, KivConfirm } from '../dialogs'
import { isApi } from '../mode'
import samplesUrl from './samples.ts?worker&url'

export interface Recording {
  /** Seconds that have really been recorded: they stand still while the phone takes the microphone away. */
  readonly seconds: number
  /** Releases the microphone and hands over what was recorded. */
  stop(): Promise<File>
}

/** Starts recording; nothing when there is no microphone, which the user has then been told. */
export async function AudioStart(): Promise<Recording | undefined> {
  if (!isApi) return
  try {
    return await record()
  } catch (error) {
    const reason = error instanceof DOMException ? error.name : ''
    await KivAlert(REASONS[reason] ?? '这台设备无法录音。')
  }
}

/** Stops, and asks whether the recording is kept. */
export async function AudioStop(recording: Recording): Promise<File | undefined> {
  const { seconds } = recording
  const file = await recording.stop()
  return (await KivConfirm(`是否保存录音，时长:${seconds}s`)) ? file : undefined
}

const REASONS: Record<string, string> = {
  NotAllowedError: '没有获得麦克风权限，请在浏览器设置中允许后再录音。',
  NotFoundError: '没有找到麦克风。',
  NotReadableError: '麦克风正被其他应用占用。',
}

async function record(): Promise<Recording> {
  const { createEncoder } = await import('wasm-media-encoders')
  const encoder = await createEncoder('audio/mpeg', mp3Url)
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true })
  const context = new AudioContext()
  const release = async () => {
    for (const track of stream.getTracks()) track.stop()
    await context.close()
  }
  try {
    await context.audioWorklet.addModule(samplesUrl)
  } catch (error) {
    await release()
    throw error
  }

  const { sampleRate } = context
  encoder.configure({ channels: 1, sampleRate, outputSampleRate: 24000, bitrate: 48 })
  const parts: BlobPart[] = []
  const keep = (bytes: Uint8Array) => bytes.length && parts.push(new Uint8Array(bytes)) // the encoder uses its own again
  let samples = 0

  const node = new AudioWorkletNode(context, 'samples')
  node.port.onmessage = ({ data }: MessageEvent<Float32Array>) => {
    samples += data.length
    keep(encoder.encode([data]))
  }
  const source = context.createMediaStreamSource(stream)
  source.connect(node)
  await context.resume()

  /** A call may leave the sound suspended. */
  const takeUp = () => {
    if (context.state === 'suspended') context.resume().catch(() => {})
  }
  context.onstatechange = takeUp

  let awake: Promise<WakeLockSentinel | undefined> | undefined
  /** A dark screen would end the recording. The browser forgets the request whenever the app is left. */
  const stayAwake = () => {
    if (document.visibilityState === 'hidden') return
    takeUp()
    awake = navigator.wakeLock?.request().catch(() => undefined)
  }
  stayAwake()
  document.addEventListener('visibilitychange', stayAwake)

  return {
    get seconds() {
      return Math.floor(samples / sampleRate)
    },
    async stop() {
      await release()
      source.disconnect() // held until here: while the sound is suspended, the browser clears away what nobody holds
      node.port.onmessage = null
      keep(encoder.finalize())
      document.removeEventListener('visibilitychange', stayAwake)
      void awake?.then((lock) => lock?.release())
      return new File(parts, `${Date.now()}.mp3`, { type: 'audio/mpeg' })
    },
  }
}
