// Pictures made of one drawing of a package: an icon, an emoji or a flag.

import { readFileSync } from "node:fs";
import { Resvg } from "@resvg/resvg-js";

const readPackaged = (file) =>
  readFileSync(new URL(`node_modules/${file}`, import.meta.url), "utf8");

const emojis = JSON.parse(readPackaged("@iconify-json/fluent-emoji-flat/icons.json")).icons;

const ICON_GRID = 24;
const EMOJI_GRID = 32;
/** How much of a disc, ring or square its icon covers. */
const ICON_ON_GROUND = 0.6;
const WHITE_EDGE = 1.5;

/** What stands between the outer tags of an SVG file. */
export const innerSvg = (svg) => svg.replace(/^[\s\S]*?<svg[^>]*>/, "").replace(/<\/svg>\s*$/, "");

const iconPath = (name) => /<path d="([^"]+)"/.exec(readPackaged(`@mdi/svg/svg/${name}.svg`))[1];

/** An icon's path, fitted into a box. `trim` leaves out the empty margin of the icon's grid. */
export function icon(
  name,
  { x = 0, y = 0, width, height = width, colour, trim = false, flip = false },
) {
  const path = `<path d="${iconPath(name)}"/>`;
  let box = { x: 0, y: 0, width: ICON_GRID, height: ICON_GRID };
  if (trim) {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="24" height="24">${path}</svg>`;
    box = new Resvg(svg).innerBBox();
  }
  const scale = Math.min(width / box.width, height / box.height);
  const left = x + (width - box.width * scale) / 2 - box.x * scale;
  const top = y + (height - box.height * scale) / 2 - box.y * scale;
  const place = flip
    ? `translate(${x + width - (left - x)} ${top}) scale(${-scale} ${scale})`
    : `translate(${left} ${top}) scale(${scale})`;
  return `<g fill="${colour}" transform="${place}">${path}</g>`;
}

export function emoji(name, { x = 0, y = 0, size }) {
  if (!emojis[name]) {
    throw new Error(`There is no emoji "${name}".`);
  }
  return `<g transform="translate(${x} ${y}) scale(${size / EMOJI_GRID})">${emojis[name].body}</g>`;
}

export function flag(code, width, height) {
  if (code === "un") {
    // This one is drawn 4:3. Its emblem stands in the middle, so the field loses
    // a strip above and below.
    const body = innerSvg(readPackaged("flag-icons/flags/4x3/un.svg"));
    return `<svg width="${width}" height="${height}" viewBox="0 26.67 640 426.66">${body}</svg>`;
  }
  const svg = readPackaged(`country-flag-icons/3x2/${code.toUpperCase()}.svg`);
  const viewBox = /viewBox="([^"]+)"/.exec(svg)[1];
  return `<svg width="${width}" height="${height}" viewBox="${viewBox}" preserveAspectRatio="none">${innerSvg(svg)}</svg>`;
}

/**
 * The shape behind an icon, as the table names it: "disc #00bee7", "edged-disc
 * …", "ring …", "square …".
 */
function groundShape(ground, size) {
  const [shape, colour] = ground.split(" ");
  const middle = size / 2;
  const circle = (radius, look) => `<circle cx="${middle}" cy="${middle}" r="${radius}" ${look}/>`;
  switch (shape) {
    case "disc":
      return circle(middle, `fill="${colour}"`);
    case "edged-disc":
      return circle(middle, `fill="#ffffff"`) + circle(middle - WHITE_EDGE, `fill="${colour}"`);
    case "ring":
      return circle(middle - 0.75, `fill="none" stroke="${colour}" stroke-width="1.5"`);
    case "square":
      return `<rect width="${size}" height="${size}" rx="${size * 0.23}" fill="${colour}"/>`;
    default:
      throw new Error(`There is no ground "${ground}".`);
  }
}

/** An icon as the table describes it: name, options "trim", "flip", "inset", colour and ground. */
export function iconPicture({ drawing, colour, ground, width, height }) {
  const [name, ...options] = drawing.split(" ");
  const part = ground || options.includes("inset") ? ICON_ON_GROUND : 1;
  return (
    (ground ? groundShape(ground, width) : "") +
    icon(name, {
      x: (width * (1 - part)) / 2,
      y: (height * (1 - part)) / 2,
      width: width * part,
      height: height * part,
      colour,
      trim: options.includes("trim"),
      flip: options.includes("flip"),
    })
  );
}
