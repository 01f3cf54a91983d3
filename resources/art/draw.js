// Draws every picture of pictures.tsv into resources/images, in three densities:
//   npm --prefix resources/art install && npm --prefix resources/art run draw [part of a path]
// What it writes is committed, so that the app builds without these packages. Drawing again gives
// the same files, byte by byte, unless a drawing has changed.

import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { Resvg } from "@resvg/resvg-js";
import sharp from "sharp";
import { confetti } from "./confetti.js";
import { emoji, flag, iconPicture } from "./glyphs.js";
import { scenes } from "./scenes/index.js";

const ART = dirname(fileURLToPath(import.meta.url));
const IMAGES = join(ART, "../images");
const DENSITIES = [1, 2, 3];
/** The folder of the icons of app and web page, which have only one density. */
const SINGLE = "app/";
const JPEG_QUALITY = 80;

function readTable() {
  const lines = readFileSync(join(ART, "pictures.tsv"), "utf8").trim().split("\n").slice(1);
  return lines.map((line) => {
    const [path, size, source, colour, ground] = line.split("\t");
    const [width, height = width] = size.split("x").map(Number);
    const [kind, drawing] = source.split(/:(.*)/);
    return { path, width, height, kind, drawing, colour, ground };
  });
}

/**
 * The picture as SVG, or as {svg, fullColour, opaque}. `fullColour` keeps a gradient from showing
 * bands, `opaque` leaves out the transparency.
 */
function drawSvg(picture) {
  const { kind, drawing, width, height } = picture;
  switch (kind) {
    case "icon":
      return iconPicture(picture);
    case "emoji": {
      const size = Math.min(width, height);
      return emoji(drawing, { x: (width - size) / 2, y: (height - size) / 2, size });
    }
    case "flag":
      return flag(drawing, width, height);
    case "scene":
      if (!scenes[drawing]) {
        throw new Error(`There is no scene "${drawing}" for ${picture.path}.`);
      }
      return scenes[drawing](picture);
    default:
      throw new Error(`${picture.path} has an unknown source "${kind}".`);
  }
}

const densityPath = (path, density) =>
  density === 1 ? path : path.replace(/\.\w+$/, `@${density}x$&`);

async function encode({ svg, fullColour, opaque }, picture, density) {
  const whole = `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${picture.width}" height="${picture.height}" viewBox="0 0 ${picture.width} ${picture.height}">${svg}</svg>`;
  const drawn = new Resvg(whole, {
    fitTo: { mode: "zoom", value: density },
    // Without fonts every machine draws the same.
    font: { loadSystemFonts: false },
  }).render();
  const pixels = sharp(drawn.asPng());
  if (picture.path.endsWith(".jpg")) {
    return pixels
      .flatten({ background: "#ffffff" })
      .jpeg({ quality: JPEG_QUALITY, mozjpeg: true })
      .toBuffer();
  }
  if (opaque) {
    pixels.removeAlpha();
  }
  return pixels
    .png(fullColour ? { compressionLevel: 9 } : { palette: true, quality: 95, effort: 8 })
    .toBuffer();
}

function write(path, content) {
  const file = join(IMAGES, path);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, content);
}

async function draw(picture) {
  if (picture.kind === "confetti") {
    write(picture.path, confetti(picture.width, picture.height));
    return [picture.path];
  }
  const drawn = drawSvg(picture);
  const page = typeof drawn === "string" ? { svg: drawn } : drawn;
  return Promise.all(
    (picture.path.startsWith(SINGLE) ? [1] : DENSITIES).map(async (density) => {
      const path = densityPath(picture.path, density);
      write(path, await encode(page, picture, density));
      return path;
    }),
  );
}

const wanted = process.argv[2] ?? "";
const pictures = readTable().filter(({ path }) => path.includes(wanted));
const written = new Set((await Promise.all(pictures.map(draw))).flat());

if (!wanted && existsSync(IMAGES)) {
  const files = readdirSync(IMAGES, { recursive: true, withFileTypes: true }).filter((entry) =>
    entry.isFile(),
  );
  for (const file of files) {
    const path = join(file.parentPath, file.name).slice(IMAGES.length + 1);
    if (!written.has(path)) {
      rmSync(join(IMAGES, path));
    }
  }
}
console.log(`${written.size} files of ${pictures.length} pictures written.`);
