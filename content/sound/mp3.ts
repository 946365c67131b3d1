import {createMp3Encoder} from 'wasm-media-encoders';
import {SAMPLE_RATE} from './synthesiser';

export async function mp3(samples: Float32Array) {
  const encoder = await createMp3Encoder();
  encoder.configure({sampleRate: SAMPLE_RATE, channels: 1, bitrate: 48});
  // The encoder reuses its buffer at the next call.
  const sound = Buffer.from(encoder.encode([samples]));
  return Buffer.concat([sound, encoder.finalize()]);
}
