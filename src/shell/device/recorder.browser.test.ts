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
  const wave = sound.getChannelData(0).subarray(sound.sampleRate / 2, sound.sampleRate)
  const beats = wave.filter((height, at) => at > 0 && height >= 0 && wave[at - 1]! < 0).length
  expect(beats).toBeCloseTo(220, -1) // half a second of 440 Hz
})
