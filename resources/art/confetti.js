// The confetti of welcome and purchase pages, as a Lottie animation that plays in a loop.

import { randomFrom } from "./random.js";

/**
 * At 30 frames per second, the loop lasts 4 seconds.
 */
const FRAMES = 120;
const FRAMES_PER_SECOND = 30;
const PIECES = 70;
/** This far above and below the screen, a piece is out of sight. */
const OUT_OF_SIGHT = 30;
const COLOURS = ["#ff6600", "#ff3f63", "#fbbf32", "#00c03a", "#00bee7", "#8c4fe6", "#0d81ff"];

/**
 * A Lottie property that keeps one value; animated ones have a: 1 and a list of keyframes.
 */
const fixed = (value) => ({ a: 0, k: value });
const round = (value) => Math.round(value * 10) / 10;
/**
 * Lottie wants each channel from 0 to 1: "#ff6600" becomes [1, 0.4, 0].
 */
const rgb = (hex) =>
  [1, 3, 5].map(
    (at) => Math.round((Number.parseInt(hex.slice(at, at + 2), 16) / 255) * 1000) / 1000,
  );
const LINEAR = { i: { x: [1], y: [1] }, o: { x: [0], y: [0] } };
const LINEAR_SCALE = { i: { x: [1, 1, 1], y: [1, 1, 1] }, o: { x: [0, 0, 0], y: [0, 0, 0] } };

/**
 * All pieces draw from one random sequence, so one more or one less call of random() here changes
 * every later piece too.
 */
function piece(index, width, height, random) {
  const x = round(random() * width);
  const drift = round((random() - 0.5) * 60);
  const startPart = random();
  const bottom = height + OUT_OF_SIGHT;
  const path = bottom + OUT_OF_SIGHT;
  const startY = startPart * path - OUT_OF_SIGHT;
  // The frame in which the piece has left at the bottom and begins again at the top, unseen.
  const turnFrame = Math.max(1, Math.min(FRAMES - 1, Math.round((1 - startPart) * FRAMES)));
  // The sine is 0 at both ends of the path, so the jump from bottom to top keeps x.
  const at = (part) => [
    round(x + drift * Math.sin(part * 2 * Math.PI)),
    round(part * path - OUT_OF_SIGHT),
    0,
  ];
  // With a startPart of 0.25, the piece falls the other three quarters in 90 frames, jumps to the
  // top (h: 1 holds without a transition) and needs 30 frames back to its start. The last keyframe
  // equals the first, so the loop has no seam.
  const position = {
    a: 1,
    k: [
      { t: 0, s: at(startPart), ...LINEAR },
      { t: turnFrame, s: at(1), h: 1 },
      { t: turnFrame, s: at(0), ...LINEAR },
      { t: FRAMES, s: [at(startPart)[0], round(startY), 0] },
    ],
  };
  const startAngle = Math.round(random() * 360);
  // One or two whole turns either way, so the last angle looks like the first.
  const spin = (random() < 0.5 ? -360 : 360) * (1 + Math.floor(random() * 2));
  // The piece turns over and over: its width swings from 100 % to -100 %.
  // Each one begins elsewhere.
  const halfTurns = 2 * (1 + Math.floor(random() * 3));
  const phase = random();
  const widthAt = (turns) => round(200 * Math.abs((turns % 2) - 1) - 100);
  // Keyframes lie where the width is at an extreme. With 2 half turns and a phase of 0.25, the
  // frames 0, 45, 105 and 120 have the widths 50, -100, 100 and 50. The number of half turns must
  // stay even for the ends to meet.
  const turns = [0, ...Array.from({ length: halfTurns }, (_, step) => step + 1 - phase), halfTurns];
  const flipping = turns.map((turn, step) => ({
    t: round((turn * FRAMES) / halfTurns),
    s: [widthAt(turn + phase), 100, 100],
    ...(step < turns.length - 1 && LINEAR_SCALE),
  }));
  const size = round(9 + random() * 6);
  const shape =
    index % 4 === 0
      ? { ty: "el", p: fixed([0, 0]), s: fixed([size, size]) }
      : { ty: "rc", p: fixed([0, 0]), s: fixed([size, round(size * 1.6)]), r: fixed(1.5) };
  return {
    ty: 4,
    ind: index + 1,
    ip: 0,
    op: FRAMES,
    st: 0,
    ks: {
      o: fixed(100),
      r: {
        a: 1,
        k: [
          { t: 0, s: [startAngle], ...LINEAR },
          { t: FRAMES, s: [startAngle + spin] },
        ],
      },
      p: position,
      a: fixed([0, 0, 0]),
      s: { a: 1, k: flipping },
    },
    shapes: [
      {
        ty: "gr",
        it: [
          shape,
          { ty: "fl", c: fixed([...rgb(COLOURS[index % COLOURS.length]), 1]), o: fixed(100) },
          {
            ty: "tr",
            p: fixed([0, 0]),
            a: fixed([0, 0]),
            s: fixed([100, 100]),
            r: fixed(0),
            o: fixed(100),
          },
        ],
      },
    ],
  };
}

export function confetti(width, height) {
  const random = randomFrom(20);
  return JSON.stringify({
    v: "5.7.0",
    fr: FRAMES_PER_SECOND,
    ip: 0,
    op: FRAMES,
    w: width,
    h: height,
    assets: [],
    layers: Array.from({ length: PIECES }, (_, index) => piece(index, width, height, random)),
  });
}
