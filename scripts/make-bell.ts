/** Makes the order bell, two strikes of a counter bell, with ffmpeg: node scripts/make-bell.ts */
import { spawnSync } from 'node:child_process';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const RATE = 44_100;
const SECONDS = 2;
const PITCH = 1568;
// A whole number of waves apart, so that the second strike adds to the first instead of cancelling it.
const STRIKES = [
  { at: 0, loudness: 0.85 },
  { at: 0.25, loudness: 1 },
];
// A small dome's overtones: the higher they are, the sooner they die. The close pair gives the shimmer.
const OVERTONES = [
  { ratio: 1, level: 1, decay: 0.5 },
  { ratio: 1.0015, level: 0.2, decay: 0.6 },
  { ratio: 2.01, level: 0.45, decay: 0.28 },
  { ratio: 2.76, level: 0.4, decay: 0.2 },
  { ratio: 5.4, level: 0.16, decay: 0.05 },
];

function strike(time: number): number {
  if (time < 0) return 0;
  const attack = Math.min(1, time / 0.002);
  return (
    OVERTONES.reduce(
      (sum, { ratio, level, decay }) => sum + level * Math.exp(-time / decay) * Math.sin(2 * Math.PI * PITCH * ratio * time),
      0,
    ) * attack
  );
}

const wave = Float32Array.from({ length: RATE * SECONDS }, (_, index) => {
  const time = index / RATE;
  const tail = Math.min(1, (SECONDS - time) / 0.3); // silent at its end, so that a loop has no click
  return tail * STRIKES.reduce((sum, { at, loudness }) => sum + loudness * strike(time - at), 0);
});
const peak = wave.reduce((highest, sample) => Math.max(highest, Math.abs(sample)), 0);
const samples = wave.map((sample) => (0.89 * sample) / peak);

const target = join(dirname(dirname(fileURLToPath(import.meta.url))), 'public/assets/sound/bell.mp3');
const ffmpeg = spawnSync(
  'ffmpeg',
  ['-y', '-v', 'error', '-f', 'f32le', '-ar', `${RATE}`, '-ac', '1', '-i', '-', '-b:a', '128k', '-map_metadata', '-1', target],
  { input: Buffer.from(samples.buffer), stdio: ['pipe', 'inherit', 'inherit'] },
);
if (ffmpeg.error) throw ffmpeg.error;
process.exitCode = ffmpeg.status ?? 1;
