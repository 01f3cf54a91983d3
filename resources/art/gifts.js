// Draws the gifts, stickers and avatar rings of the demo world into service/extras:
//   npm --prefix resources/art install && npm --prefix resources/art run gifts

import { mkdirSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { Resvg } from "@resvg/resvg-js";
import sharp from "sharp";
import { emoji } from "./glyphs.js";
import { ring, rings } from "./ring.js";

/**
 * Resolved from the place of this module, so the pictures land in the same folder whatever
 * directory the script is started from.
 */
const EXTRAS = join(dirname(fileURLToPath(import.meta.url)), "../../service/extras");
/**
 * In pixels. The drawing is a square of 144 units, so each unit becomes two pixels and the height
 * is 288 as well.
 */
const WIDTH = 288;

const gifts = [
  "rose",
  "bouquet",
  "sunflower",
  "teddy-bear",
  "chocolate-bar",
  "birthday-cake",
  "cupcake",
  "hot-beverage",
  "clinking-glasses",
  "love-letter",
  "balloon",
  "four-leaf-clover",
];

/** Each sticker is one figure with a small companion in its corner. */
const packs = {
  hello: [
    ["waving-hand", "sparkles"],
    ["sun-with-face", "hot-beverage"],
    ["hugging-face", "red-heart"],
    ["clapping-hands", "hundred-points"],
    ["rocket", "dizzy"],
    ["folded-hands", "tulip"],
    ["rainbow", "umbrella-with-rain-drops"],
    ["sloth", "zzz"],
  ],
  cats: [
    ["grinning-cat", "waving-hand"],
    ["smiling-cat-with-heart-eyes", "red-heart"],
    ["cat-with-tears-of-joy", "speech-balloon"],
    ["kissing-cat", "rose"],
    ["cat-with-wry-smile", "sparkles"],
    ["weary-cat", "hot-beverage"],
    ["crying-cat", "umbrella-with-rain-drops"],
    ["pouting-cat", "fire"],
  ],
  food: [
    ["pizza", "red-heart"],
    ["croissant", "hot-beverage"],
    ["taco", "fire"],
    ["sushi", "sparkles"],
    ["avocado", "hundred-points"],
    ["soft-ice-cream", "sun-with-face"],
    ["doughnut", "speech-balloon"],
    ["steaming-bowl", "zzz"],
  ],
  party: [
    ["party-popper", "sparkles"],
    ["mirror-ball", "musical-notes"],
    ["bottle-with-popping-cork", "clinking-glasses"],
    ["crown", "sparkling-heart"],
    ["shooting-star", "dizzy"],
    ["penguin", "musical-notes"],
    ["otter", "purple-heart"],
    ["fox", "balloon"],
  ],
};

/**
 * Turns markup laid out in a square of 144 units into the bytes of a PNG, synchronously. No system
 * fonts are loaded, so an installed font cannot change a picture, and text in a body would have
 * none to fall back on.
 */
const draw = (body) =>
  new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="144" height="144" viewBox="0 0 144 144">${body}</svg>`,
    { fitTo: { mode: "width", value: WIDTH }, font: { loadSystemFonts: false } },
  )
    .render()
    .asPng();

/** White paper around the drawing, as if it had been cut out, with a little shadow. */
const paper = `<filter id="paper" x="-10%" y="-10%" width="120%" height="120%">
<feMorphology in="SourceAlpha" operator="dilate" radius="4.5" result="edge"/>
<feGaussianBlur in="edge" stdDeviation="0.7" result="soft"/>
<feComponentTransfer in="soft" result="shape"><feFuncA type="linear" slope="3" intercept="-1"/></feComponentTransfer>
<feFlood flood-color="#fff"/><feComposite in2="shape" operator="in" result="white"/>
<feGaussianBlur in="shape" stdDeviation="1.6" result="blurred"/>
<feFlood flood-color="#2b2b36" flood-opacity="0.28"/><feComposite in2="blurred" operator="in" result="shade"/>
<feMerge><feMergeNode in="shade"/><feMergeNode in="white"/><feMergeNode in="SourceGraphic"/></feMerge></filter>`;

/**
 * Even and odd positions mirror each other: at index 0 the figure leans 6 degrees to the left and
 * the companion fills x = 86 to 132, at index 1 it leans to the right and the companion fills 10
 * to 56. Only the figure is rotated. The filter sits on the group around both, so where they touch
 * they share one white edge and one shadow.
 */
function sticker([figure, companion], index) {
  const tilt = index % 2 === 0 ? -6 : 6;
  const corner = index % 2 === 0 ? 86 : 10;
  return `${paper}<g filter="url(#paper)"><g transform="rotate(${tilt} 72 76)">${emoji(figure, { x: 20, y: 26, size: 104 })}</g>
${emoji(companion, { x: corner, y: 10, size: 46 })}</g>`;
}

/**
 * Reduces the rendered PNG to a palette and returns the promise of the written file, which
 * replaces one of the same name.
 */
const write = (name, body) =>
  sharp(draw(body))
    .png({ palette: true, quality: 90, effort: 10 })
    .toFile(join(EXTRAS, `${name}.png`));

// sharp does not create folders, so this has to come before the first write. With the recursive
// option a folder that exists already is no error.
mkdirSync(EXTRAS, { recursive: true });
// A gift of 128 units with a margin of 8 on both sides fills the 144. An unknown emoji name throws
// while the list is being built, and a failed write rejects the whole, so either ends the script
// before the closing message.
await Promise.all([
  ...gifts.map((name) => write(`gift-${name}`, emoji(name, { x: 8, y: 8, size: 128 }))),
  ...Object.entries(rings).map(([name, colours]) => write(`ring-${name}`, ring(colours))),
  ...Object.entries(packs).flatMap(([pack, stickers]) =>
    stickers.map((pair, index) => write(`sticker-${pack}-${index + 1}`, sticker(pair, index))),
  ),
]);
console.log(
  `${gifts.length} gifts, ${Object.keys(packs).length} packs of stickers and the rings written.`,
);
