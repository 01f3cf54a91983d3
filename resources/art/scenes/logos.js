// The logos of Vandu and its sibling services, from the drawings in brand/.

import { readFileSync } from "node:fs";
import { innerSvg } from "../glyphs.js";
import { BRAND, QEL, warm } from "./shapes.js";

/** A logo of brand/, fitted into the picture or the given box; `colour` repaints a word mark. */
export function logo(name, { x = 0, y = 0, width, height }, colour) {
  const file = readFileSync(new URL(`../brand/${name}.svg`, import.meta.url), "utf8");
  const [, viewBox] = /viewBox="([^"]+)"/.exec(file);
  const fill = colour ?? /^<svg[^>]*fill="([^"]+)"/.exec(file)?.[1] ?? "#000000";
  let inner = innerSvg(file);
  if (colour) {
    inner = inner
      .replace(/<defs>.*?<\/defs>/, "")
      .replace(/(fill|stroke)="(#[0-9a-f]+|url[^"]+)"/g, `$1="${colour}"`);
  }
  return `<svg x="${x}" y="${y}" width="${width}" height="${height}" viewBox="${viewBox}" fill="${fill}">${inner}</svg>`;
}

const wordMark = (name) => (picture) =>
  logo(`${name}-wordmark`, picture, picture.colour || undefined);
const roundMark = (name) => (picture) => logo(`${name}-mark`, picture);

/**
 * The white mark without its disc. `room` is how wide a part of the mark's
 * drawing fills the picture.
 */
function figure({ width }, room) {
  const mark = innerSvg(
    readFileSync(new URL("../brand/vandu-mark.svg", import.meta.url), "utf8"),
  ).replace(/^.*?<g /, "<g ");
  return `<g transform="translate(${width / 2} ${width / 2}) scale(${width / room}) translate(-50 -51)">${mark}</g>`;
}

const ICON_ROOM = 118;
/**
 * Android cuts icons into a shape that the phone chooses. It always shows
 * this share of their width.
 */
const SEEN_BY_ANDROID = 2 / 3;

/** The figure on a field that fills the picture. */
function appIcon(picture, { corner = 0, seen = 1 } = {}) {
  const { width } = picture;
  return `<defs>${warm("icon")}</defs><rect width="${width}" height="${width}" rx="${corner * width}" fill="url(#icon)"/>${figure(picture, ICON_ROOM / seen)}`;
}

export const logos = {
  vanduWordMark: wordMark("vandu"),
  ornuWordMark: wordMark("ornu"),
  qelWordMark: wordMark("qel"),
  yvraWordMark: wordMark("yvra"),
  liveWordMark: wordMark("live"),
  vanduAndQel: ({ width, height }) =>
    logo("vandu-wordmark", { y: 3, width: 68, height: height - 7 }, BRAND) +
    `<rect x="75" y="4" width="1" height="${height - 8}" fill="#b6bdc2"/>` +
    logo("qel-wordmark", { x: 82, y: 4, width: width - 82, height: height - 8 }, QEL),
  qelMark: roundMark("qel"),
  ornuMark: roundMark("ornu"),
  ornuMarkLight: (picture) => logo("ornu-mark-light", picture),
  appIcon: (picture) => ({ svg: appIcon(picture), fullColour: true, opaque: true }),
  appIconOnAndroid: (picture) => ({
    svg: appIcon(picture, { seen: SEEN_BY_ANDROID }),
    fullColour: true,
    opaque: true,
  }),
  notification: (picture) => figure(picture, 70),
  favicon: roundMark("vandu"),
  appIconRounded: (picture) => appIcon(picture, { corner: 0.23 }),
};
