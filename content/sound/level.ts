/** In hertz. A phone's speaker reproduces little below this frequency. */
const DEPTHS = 300;
const LOUDNESS = 0.2;

/**
 * Makes all sounds equally loud on a phone's speaker, measured by their loudest fifth of a second. `loud` 0.5 halves
 * that.
 */
export function level(samples: Float32Array, sampleRate: number, loud = 1) {
  const keep = 1 / (1 + (2 * Math.PI * DEPTHS) / sampleRate);
  const span = Math.round(sampleRate / 5);
  const heard = new Float32Array(samples.length);
  let energy = 0;
  let most = 0;
  for (let i = 0; i < samples.length; i++) {
    heard[i] = keep * ((heard[i - 1] ?? 0) + samples[i]! - (samples[i - 1] ?? 0));
    energy += heard[i]! ** 2 - (heard[i - span] ?? 0) ** 2;
    most = Math.max(most, energy);
  }
  const gain = (loud * LOUDNESS) / Math.sqrt(most / span);
  // Rounds peaks instead of clipping them.
  return samples.map(sample => Math.tanh(sample * gain));
}
