import {createMp3Encoder} from 'wasm-media-encoders';

const ready = createMp3Encoder();

/** `bitrate`: kbit/s. At 24 the encoder goes down to 16,000 samples a second, enough for speech. */
export async function mp3(samples: Float32Array, sampleRate: number, bitrate: 24 | 48) {
  const encoder = await ready;
  encoder.configure({sampleRate, channels: 1, bitrate});
  // The encoder reuses its buffer at the next call.
  const sound = Buffer.from(encoder.encode([samples]));
  return Buffer.concat([sound, encoder.finalize()]);
}
