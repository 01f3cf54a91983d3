// Where a portrait was taken: soft, out of focus, 400 x 500.

import { randomFromNumber } from "../random.js";

/**
 * The sky and the dots follow these two sizes, but the paths of the places have 400 and 500
 * written into them, so a change here has to be made there too.
 */
const WIDTH = 400;
const HEIGHT = 500;

/** Lights and leaves out of focus. */
function dots(
  count,
  seed,
  colours,
  { top = 0, bottom = HEIGHT, min = 14, max = 44, opacity = 0.35 } = {},
) {
  // Each call starts its own run of numbers from the seed, so one layer of dots does not disturb
  // the next.
  const next = randomFromNumber(seed);
  return Array.from({ length: count }, () => {
    // Every dot takes four numbers in this order: x, y, radius, colour. Another order would move
    // and recolour the dots of existing pictures. The index into the colours stays in range only
    // while next() is below 1.
    const [x, y, r, colour] = [
      next() * WIDTH,
      top + next() * (bottom - top),
      min + next() * (max - min),
      colours[Math.floor(next() * colours.length)],
    ];
    return `<circle cx="${x.toFixed()}" cy="${y.toFixed()}" r="${r.toFixed()}" fill="${colour}" fill-opacity="${opacity}"/>`;
  }).join("");
}

/**
 * Each place turns the pair of tones and the seed into the two colours of its sky, from top to
 * bottom, the shapes in front of it and the strength of their blur. Only studio and home use the
 * tones.
 */
const PLACES = {
  studio: ([light, dark]) => ({
    sky: [light, dark],
    things: `<circle cx="200" cy="210" r="230" fill="${light}" fill-opacity=".7"/>`,
    blur: 40,
  }),
  beach: (_, seed) => ({
    sky: ["#8fd0ea", "#fde6c8"],
    things: `<rect y="250" width="400" height="110" fill="#3fa3bd"/><rect y="268" width="400" height="26" fill="#7cc9d6" fill-opacity=".7"/><path d="M0,346 C120,330 280,366 400,344 L400,500 L0,500 Z" fill="#f0d3a2"/>${dots(6, seed, ["#ffffff"], { bottom: 160, min: 26, max: 54 })}`,
    blur: 7,
  }),
  // The seed puts the sun at one of four places, x = 90, 160, 230 or 300; seed 6 gives 90 + 2 * 70
  // = 230.
  sunset: (_, seed) => ({
    sky: ["#f78b5c", "#fcd9a0"],
    things: `<circle cx="${90 + (seed % 4) * 70}" cy="200" r="52" fill="#fff3d0"/><path d="M0,290 C90,240 170,300 250,262 C310,236 360,262 400,246 L400,500 L0,500 Z" fill="#b5566a"/><path d="M0,350 C120,310 240,366 400,320 L400,500 L0,500 Z" fill="#7b3f63"/>`,
    blur: 8,
  }),
  // The leaves lie behind the lawn and the lights in front of it. The lights start from seed + 3
  // to get a run of numbers of their own.
  park: (_, seed) => ({
    sky: ["#cfe7b4", "#6aa564"],
    things: `${dots(16, seed, ["#4f8f52", "#a7cf7a", "#7fb861"], { bottom: 330, min: 30, max: 70, opacity: 0.6 })}<path d="M0,340 C120,320 280,330 400,344 L400,500 L0,500 Z" fill="#5b9a55"/>${dots(10, seed + 3, ["#fffbe0", "#f7f3b0"], { bottom: 300, min: 8, max: 22, opacity: 0.55 })}`,
    blur: 9,
  }),
  mountains: () => ({
    sky: ["#9cc9e6", "#eaf3f4"],
    things: `<path d="M-20,320 L90,130 L150,220 L240,90 L330,230 L380,180 L440,320 Z" fill="#7f9fb8"/><path d="M212,132 L240,90 L268,136 L246,126 Z M68,168 L90,130 L112,164 L92,158 Z" fill="#fff"/><path d="M0,300 C110,260 260,310 400,270 L400,500 L0,500 Z" fill="#5f8a68"/>`,
    blur: 5,
  }),
  city: (_, seed) => ({
    sky: ["#27304f", "#5a4a72"],
    things: `<path d="M0,210 H60 V150 H120 V240 H170 V110 H230 V220 H290 V160 H350 V230 H400 V500 H0 Z" fill="#1d2440" fill-opacity=".8"/>${dots(26, seed, ["#ffc46b", "#ff8d6b", "#ffe3a6", "#8fd3ff"], { top: 120, min: 8, max: 24, opacity: 0.6 })}`,
    blur: 5,
  }),
  // Height and top change by the same step, so the things stand on their shelves: 78 + 42, 86 + 34
  // and 94 + 26 all end at 120, and the lower row ends at 230.
  cafe: (_, seed) => ({
    sky: ["#c9986b", "#7a4c34"],
    things: `<rect x="0" y="120" width="400" height="10" fill="#5a3524"/><rect x="0" y="230" width="400" height="10" fill="#5a3524"/>${[30, 72, 118, 290, 334, 372].map((x, i) => `<rect x="${x}" y="${78 + (i % 3) * 8}" width="24" height="${42 - (i % 3) * 8}" fill="${["#e9d9bd", "#7fa38c", "#d8745a"][i % 3]}"/><rect x="${x - 8}" y="${190 + (i % 2) * 8}" width="26" height="${40 - (i % 2) * 8}" fill="${["#d8745a", "#e9d9bd", "#39505c"][i % 3]}"/>`).join("")}${dots(7, seed, ["#ffd890"], { bottom: 110, min: 14, max: 26, opacity: 0.75 })}`,
    blur: 6,
  }),
  // An odd seed puts the window on the right and the plant on the left, an even one the other way
  // round. The bars cross in the middle of the window: 250 + 65 = 315, or 20 + 65 = 85.
  home: ([light, dark], seed) => ({
    sky: [light, light],
    things: `<rect x="${seed % 2 ? 250 : 20}" y="50" width="130" height="180" fill="#fff" fill-opacity=".75"/><path d="M${seed % 2 ? 315 : 85},50 V230 M${seed % 2 ? 250 : 20},140 h130" stroke="${dark}" stroke-width="7"/><path d="M${seed % 2 ? 40 : 350},360 C${seed % 2 ? -10 : 300},280 ${seed % 2 ? 10 : 320},200 ${seed % 2 ? 60 : 340},170 C${seed % 2 ? 110 : 400},230 ${seed % 2 ? 90 : 410},300 ${seed % 2 ? 40 : 350},360 Z" fill="#5d9068"/><rect y="350" width="400" height="150" fill="${dark}" fill-opacity=".6"/>`,
    blur: 6,
  }),
  flowers: (_, seed) => ({
    sky: ["#dcebc4", "#8fb87a"],
    things: `${dots(14, seed, ["#6d9f5e", "#b7d597"], { min: 30, max: 60, opacity: 0.6 })}${dots(26, seed + 5, ["#f28aa5", "#f7b7c6", "#ffffff", "#f6c65b"], { min: 9, max: 22, opacity: 0.85 })}`,
    blur: 5,
  }),
  snow: (_, seed) => ({
    sky: ["#bcd3e6", "#eef4f8"],
    things: `${[20, 80, 140, 270, 330, 390].map((x, i) => `<path d="M${x},${130 + (i % 3) * 26} L${x + 46},330 L${x - 46},330 Z" fill="#7796a6"/>`).join("")}<path d="M0,316 C120,296 280,330 400,306 L400,500 L0,500 Z" fill="#fbfdff"/>${dots(20, seed, ["#ffffff"], { min: 4, max: 10, opacity: 0.9 })}`,
    blur: 5,
  }),
};

/**
 * The ids "sky" and "far" are fixed, so a document can hold only one backdrop without a clash. A
 * place that is not in the table throws.
 */
export function backdrop(place, tones, seed) {
  // The things are enlarged by 1.15 around the centre of the picture: 400 becomes 460, and half of
  // the extra 60 is the shift of -30; 500 becomes 575, hence -37.5. The blur thins out the edges
  // of the shapes, and these then fall outside the frame. The sky stays sharp and fills the frame
  // by itself.
  const { sky, things, blur } = PLACES[place](tones, seed);
  return `<defs><linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${sky[0]}"/><stop offset="1" stop-color="${sky[1]}"/></linearGradient>
<filter id="far" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="${blur}"/></filter></defs>
<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#sky)"/><g filter="url(#far)" transform="translate(-30 -37.5) scale(1.15)">${things}</g>`;
}
