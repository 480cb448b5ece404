// Runs beside the audio: hands the microphone's samples on, a block at a time.
declare const registerProcessor: (name: string, processor: unknown) => void
declare class AudioWorkletProcessor {
  port: MessagePort
}

registerProcessor(
  'samples',
  class extends AudioWorkletProcessor {
    process([input]: Float32Array[][]) {
      if (input?.[0]) this.port.postMessage(input[0])
      return true
    }
  },
)

export {}
