// Draws the moving avatar rings of the demo world, their colours in one video and their shape in
// another:
//   npm --prefix resources/art install && npm --prefix resources/art run rings
// Needs ffmpeg.

import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { Resvg } from "@resvg/resvg-js";
import { ring, rings } from "./ring.js";
import { writeVideo } from "./writeVideo.js";

const EXTRAS = join(dirname(fileURLToPath(import.meta.url)), "../../service/extras");
const SIDE = 216;
const VIDEO = { width: SIDE, height: SIDE, frames: 72, perSecond: 24, quality: 26 };
/** The video of the shape is white where the ring can be seen, and black elsewhere. */
const WHITE = ["#fff", "#fff"];

const draw = (body) =>
  new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${SIDE}" height="${SIDE}" viewBox="0 0 144 144"><rect width="144" height="144"/>${body}</svg>`,
    { font: { loadSystemFonts: false } },
  ).render().pixels;

const widthAt = (part) => 9 - 2.5 * Math.sin(part * 2 * Math.PI) ** 2;

await Promise.all(
  Object.entries(rings).flatMap(([name, colours]) => [
    // The colours reach beyond the shape: otherwise black would shine through at its edges.
    writeVideo(join(EXTRAS, `ring-${name}-rgb.mp4`), VIDEO, (turn) =>
      draw(ring([...colours, colours[0]], { turn, width: 24 })),
    ),
    writeVideo(join(EXTRAS, `ring-${name}-alpha.mp4`), VIDEO, (part) =>
      draw(ring(WHITE, { width: widthAt(part) })),
    ),
  ]),
);
console.log("The rings are written.");
