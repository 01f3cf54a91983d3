// Draws the short video that members of the demo world send each other, an evening by the sea:
//   npm --prefix resources/art install && npm --prefix resources/art run video
// Needs ffmpeg.

import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { Resvg } from "@resvg/resvg-js";
import sharp from "sharp";
import { emoji } from "./glyphs.js";
import { writeVideo } from "./writeVideo.js";

const NAME = join(dirname(fileURLToPath(import.meta.url)), "../../service/extras/evening");
const WIDTH = 360;
const HEIGHT = 640;
const FRAMES_PER_SECOND = 24;
const FRAMES = 6 * FRAMES_PER_SECOND;
const HORIZON = 380;

const TURN = 2 * Math.PI;

/**
 * A strip of sea whose surface moves; whole numbers of turns let the video repeat without a jump.
 */
function wave({ top, height, length, speed, colour }, part) {
  // The 46 points, 8 apart, run from 0 to 360, which is the full width; a wider video needs more
  // of them.
  const points = Array.from({ length: 46 }, (_, index) => {
    const x = index * 8;
    // The first term counts waves along the strip, the second those that have passed since the
    // start. With length 180 and speed 1 the crests move 180 to the left over the video; a
    // negative speed moves them to the right.
    const y = top + Math.sin((x / length + part * speed) * TURN) * height;
    return `${x},${y.toFixed(1)}`;
  });
  return `<polygon fill="${colour}" points="0,${HEIGHT} ${points.join(" ")} ${WIDTH},${HEIGHT}"/>`;
}

function frame(part) {
  const sway = Math.sin(part * 2 * TURN);
  const glow = 62 + Math.sin(part * TURN) * 5;
  const birds = [40, 78, 104].map((x, index) => {
    // Six wing beats in the video, with the three birds a third of a beat apart.
    const lift = Math.sin((part * 6 + index / 3) * TURN) * 3;
    const at = `translate(${x + part * 46} ${120 + index * 17})`;
    return `<path transform="${at}" d="M0 0q6 ${-6 - lift} 11 0q5 ${-6 - lift} 11 0" fill="none" stroke="#5b3a5e" stroke-width="2.2" stroke-linecap="round"/>`;
  });
  // Painted from far to near. The boat comes between the first two strips, so the second hides its
  // foot: the emoji's box ends near 428, and that strip starts around 414.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">
<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="#6d5a9c"/><stop offset=".45" stop-color="#f08a8d"/><stop offset=".62" stop-color="#ffd08a"/></linearGradient></defs>
<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#sky)"/>
<circle cx="236" cy="344" r="${glow}" fill="#fff3c4" opacity=".45"/><circle cx="236" cy="344" r="46" fill="#fff0b8"/>${birds.join("")}
${wave({ top: HORIZON, height: 3, length: 180, speed: 1, colour: "#c96f8c" }, part)}
<g transform="translate(${84 + sway * 5} ${HORIZON - 42 + sway * 3}) rotate(${sway * 4} 45 70)">${emoji("sailboat", { size: 90 })}</g>
${wave({ top: HORIZON + 34, height: 5, length: 120, speed: -1, colour: "#94598a" }, part)}
${wave({ top: HORIZON + 92, height: 7, length: 180, speed: 2, colour: "#6a4a85" }, part)}
${wave({ top: HORIZON + 164, height: 9, length: 360, speed: -1, colour: "#47396f" }, part)}</svg>`;
}

const draw = (part) => new Resvg(frame(part), { font: { loadSystemFonts: false } }).render();

const still = draw(0).asPng();
await sharp(still).png({ palette: true }).toFile(`${NAME}.png`);
// The shrink to a width of 160 comes before the blur, so 9 counts in the small picture's pixels
// and hides far more than it would at 360.
await sharp(still).resize(160).blur(9).png({ palette: true }).toFile(`${NAME}-blur.png`);

const video = {
  width: WIDTH,
  height: HEIGHT,
  frames: FRAMES,
  perSecond: FRAMES_PER_SECOND,
  quality: 27,
};
// Frames are handed over as raw pixels, not as PNG. Each is drawn from its part alone, with no
// state kept between calls.
await writeVideo(`${NAME}.mp4`, video, (part) => draw(part).pixels);
console.log("The video is written.");
