/*
 * Records from streams made by an AudioContext instead of a microphone, and checks the finished
 * MP3, the return after a suspended sound, and the lock that keeps the screen awake.
 * `getUserMedia` has to be replaced before `AudioStart` runs, which asks it for the stream.
 */
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { AudioStart } from './recorder'

// The tone is played while it is recorded: a busy machine leaves gaps in it, and then it is played again.
test('a recording is an MP3 that others play, as long as what was heard', { retry: 4 }, async () => {
  await userEvent.click(document.body) // no sound without a tap
  const room = new AudioContext()
  const tone = new OscillatorNode(room, { frequency: 440 })
  const microphone = room.createMediaStreamDestination()
  tone.connect(microphone)
  tone.start()
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockResolvedValue(microphone.stream)

  const recording = await AudioStart()
  await vi.waitUntil(() => recording?.seconds === 1, 5000)
  const file = await recording!.stop()

  expect(file).toMatchObject({ name: expect.stringMatching(/^\d+\.mp3$/), type: 'audio/mpeg' })
  expect(microphone.stream.active).toBe(false)
  const sound = await room.decodeAudioData(await file.arrayBuffer())
  expect(sound.duration).toBeGreaterThan(1)
  expect(sound.duration).toBeLessThan(1.5)
  // The second half of the first second, which leaves out the start of the recording.
  const wave = sound.getChannelData(0).subarray(sound.sampleRate / 2, sound.sampleRate)
  // Counts the steps from below zero to above it, one for each swing of the tone: 440 a second
  // make 220 in this half. The -1 below allows a difference of less than 5.
  const beats = wave.filter((height, at) => at > 0 && height >= 0 && wave[at - 1]! < 0).length
  expect(beats).toBeCloseTo(220, -1) // half a second of 440 Hz
})

/** Records silence. */
async function start() {
  await userEvent.click(document.body)
  const { stream } = new AudioContext().createMediaStreamDestination()
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockResolvedValue(stream)
  return (await AudioStart())!
}

test('a recording goes on when a call has left its sound suspended', async () => {
  const resume = vi.spyOn(AudioContext.prototype, 'resume')
  const recording = await start()
  // The first context that was resumed is the recorder's own, as `record` does that before it
  // hands over the recording. Without another `resume` no samples would come and `seconds` would
  // stay 0.
  await (resume.mock.contexts[0] as AudioContext).suspend()
  await vi.waitUntil(() => recording.seconds, 5000)
  await recording.stop()
})

test('the screen stays awake until the recording ends, also after a look into another app', async () => {
  const locks: { released: boolean; release: () => Promise<void> }[] = []
  vi.spyOn(navigator.wakeLock, 'request').mockImplementation(async () => {
    const release = async () => {
      lock.released = true
    }
    const lock = { released: false, release }
    locks.push(lock)
    return lock as WakeLockSentinel
  })
  const recording = await start()
  await locks[0]!.release() // as the browser does when the app is left
  document.dispatchEvent(new Event('visibilitychange'))
  // Needs no waiting: the listener asks for the new lock while the event is being dispatched.
  expect(locks).toMatchObject([{ released: true }, { released: false }])
  await recording.stop()
  // `stop` doesn't wait for the lock to be released, so the test has to.
  await vi.waitUntil(() => locks[1]!.released)
})
