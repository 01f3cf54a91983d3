// Illustrations of single screens and dialogs.

import { emoji, icon } from "../glyphs.js";
import { logo } from "./logos.js";
import { avatar, bust, wear } from "./portraits.js";
import { circles, gradient, ORNU, ORNU_PINK, phone, warm } from "./shapes.js";

/**
 * Counts the stickers drawn since the module was loaded and never goes back to 0, so that several
 * stickers in one picture, as in stickersLeft, get different filter ids. The number in an id
 * therefore depends on what was drawn before.
 */
let stickers = 0;

/** An emoji with the white edge of a cut-out sticker. */
function sticker(name, x, y, size, turn = 0) {
  const id = `sticker${++stickers}`;
  const edge = size / 22;
  // The filter swells the emoji's outline by the edge, fills that shape with white and lays the
  // emoji over it. At size 44 the edge is 2, well within the 15% that the filter's area adds on
  // each side; too small an area would cut the edge off. The turn is about the emoji's centre.
  return `<defs><filter id="${id}" x="-15%" y="-15%" width="130%" height="130%"><feMorphology in="SourceAlpha" operator="dilate" radius="${edge}" result="edge"/><feFlood flood-color="#ffffff"/><feComposite in2="edge" operator="in" result="white"/><feMerge><feMergeNode in="white"/><feMergeNode in="SourceGraphic"/></feMerge></filter></defs>
<g transform="rotate(${turn} ${x + size / 2} ${y + size / 2})" filter="url(#${id})">${emoji(name, { x, y, size })}</g>`;
}

function questionCube({ width: w }) {
  // The matrix carries the corners of the square to the corners of a face: for the top face, 44 x
  // 0.8636 = 38 and 44 x 0.4773 = 21 lead from 48,6 to 86,27. The icon is centred, as 7 + 30 + 7 =
  // 44. A change to a face's path needs new numbers in its matrix.
  const mark = (matrix) =>
    `<g transform="matrix(${matrix})">${icon("help", { x: 7, y: 7, width: 30, colour: "#ffffff" })}</g>`;
  // Each face is a 44-point square, laid on its side of the cube.
  return `<g transform="scale(${w / 96})"><path d="M48,6 L86,27 L48,48 L10,27 Z" fill="#ffa25c"/><path d="M10,27 L48,48 L48,91 L10,70 Z" fill="#ff6600"/><path d="M86,27 L48,48 L48,91 L86,70 Z" fill="#e04f00"/>
${mark("0.8636 0.4773 -0.8636 0.4773 48 6")}${mark("0.8636 0.4773 0 0.9773 10 27")}${mark("0.8636 -0.4773 0 0.9773 48 48")}</g>`;
}

export const illustrations = {
  storiesFailed: ({ width, height }) =>
    `<rect x="26" y="22" width="78" height="104" rx="10" transform="rotate(-11 65 74)" fill="#dfe4e8"/><rect x="56" y="22" width="78" height="104" rx="10" transform="rotate(9 95 74)" fill="#c7ced3"/><rect x="41" y="14" width="78" height="112" rx="10" fill="#ffffff" stroke="#dfe4e8" stroke-width="2"/>${emoji("face-with-spiral-eyes", { x: width / 2 - 28, y: height / 2 - 32, size: 56 })}<rect x="57" y="104" width="46" height="6" rx="3" fill="#dfe4e8"/>`,
  smilingSticker: ({ width }) =>
    sticker("grinning-face-with-smiling-eyes", width * 0.08, width * 0.08, width * 0.84),
  // Later stickers lie over earlier ones: the avocado, from 22 to 68, overlaps the boxes of the
  // other two. The second one starts at -12, past the picture's left side.
  stickersLeft: () =>
    sticker("sloth", 58, 24, 50, 12) +
    sticker("smiling-face-with-sunglasses", -12, 4, 50, -14) +
    sticker("avocado", 22, 30, 46, -6),
  stickersRight: () =>
    sticker("unicorn", 14, 26, 50, -12) +
    sticker("face-blowing-a-kiss", 84, 4, 50, 14) +
    sticker("hot-beverage", 55, 32, 44, 6),
  questionCube,
  globeAtFoot: ({ width }) =>
    emoji("globe-showing-europe-africa", {
      x: -width * 0.0333,
      y: -width * 0.0333,
      size: width * 1.0667,
    }),
  // The order of painting makes the depth: field, circles, the two people at the back, the one in
  // front, and last the dark foot. The foot goes from clear at 52% of the height to nearly opaque
  // at the lower edge, and so darkens the people too.
  inviteFriends: ({ width, height }) => ({
    svg: `<defs>${gradient("back", "#fc6a2a", "#fbc04a", { angle: "y" })}${gradient("foot", "#5e1a0c", "#5e1a0c", { angle: "y", fromOpacity: 0, toOpacity: 0.95 })}</defs><rect width="${width}" height="${height}" fill="url(#back)"/>
${circles([
  [60, 110, 150, "#ffffff", 0.1],
  [360, 260, 190, "#ffffff", 0.1],
  [330, 60, 60, "#ffe9b8", 0.35],
  [70, 300, 34, "#ffe9b8", 0.3],
])}
${bust("p09", 90, 322, 0.93, { ...wear("blouse", "#f2b84b"), turn: 0.9, tilt: 7, mouth: "laugh" })}${bust("p02", 326, 312, 0.95, { ...wear("shirt", "#2f5d8a"), turn: -0.9, tilt: -6 })}${bust("p17", 207, 490, 1, { ...wear("tee", "#2f8a86"), turn: 0.2, tilt: 3, mouth: "laugh" })}
<rect y="${height * 0.52}" width="${width}" height="${height * 0.48}" fill="url(#foot)"/>`,
  }),
  liveConsentCard: ({ width: w, height: h }) => ({
    svg: `<defs>${gradient("card", "#8d2de2", "#4a18b8", { angle: "xy" })}<clipPath id="round"><rect width="${w}" height="${h}" rx="14"/></clipPath></defs><g clip-path="url(#round)"><rect width="${w}" height="${h}" fill="url(#card)"/>${circles(
      [
        [w * 0.95, h * 0.04, 96, "#ff5fb4", 0.28],
        [w * 0.02, h * 0.96, 120, "#33b6ff", 0.22],
        [w * 0.1, h * 0.16, 34, "#ffffff", 0.07],
        [w * 0.86, h * 0.78, 52, "#ffffff", 0.06],
      ],
    )}</g>`,
    fullColour: true,
  }),
  // On a page of another shape, white follows beside this picture: a circle that ended at the
  // picture's edge would look cut off.
  liveConsentPage: ({ width: w, height: h }) =>
    circles([
      [w * 0.7, h * 0.15, 118, "#f1e6ff"],
      [w * 0.2, h * 0.38, 74, "#ffeaf4"],
      [w * 0.84, h * 0.64, 56, "#e4f6ff"],
      [w * 0.34, h * 0.84, 130, "#f1e6ff"],
    ]),
  livePhone: ({ height }) => {
    // The video lies over the screen: 137 x 209, 75 from the left, on the lower edge.
    const [x, y, w] = [75, height - 209, 137];
    // The body reaches 9 past the video on each side. The thin line runs 1.5 further in, with a
    // radius smaller by the same 1.5, and its path stays open, so that no stroke crosses the lower
    // edge, where the phone runs out of the picture. The last path fills the video's own bounds.
    // The icons stand clear of the body, which spans 66 to 221.
    return `<path d="M${x - 9},${height} V${y + 8} A20,20 0 0 1 ${x + 11},${y - 12} H${x + w - 11} A20,20 0 0 1 ${x + w + 9},${y + 8} V${height} Z" fill="#12181d"/><path d="M${x - 7.5},${height} V${y + 8} A18.5,18.5 0 0 1 ${x + 11},${y - 10.5} H${x + w - 11} A18.5,18.5 0 0 1 ${x + w + 7.5},${y + 8} V${height}" fill="none" stroke="#ffffff" stroke-opacity=".22" stroke-width="1.5"/><rect x="${x + w / 2 - 14}" y="${y - 7}" width="28" height="3" rx="1.5" fill="#ffffff" fill-opacity=".3"/><path d="M${x},${height} V${y + 2} A2,2 0 0 1 ${x + 2},${y} H${x + w - 2} A2,2 0 0 1 ${x + w},${y + 2} V${height} Z" fill="#2b1b52"/>
${icon("heart", { x: 238, y: 96, width: 34, colour: "#ff5fb4" })}${icon("heart", { x: 262, y: 54, width: 22, colour: "#ffffff" })}${icon("heart", { x: 246, y: 24, width: 15, colour: "#ffe335" })}${icon("thumb-up", { x: 26, y: 70, width: 28, colour: "#35d0ff" })}${icon("star", { x: 14, y: 34, width: 20, colour: "#ffe335" })}${icon("chat", { x: 20, y: 132, width: 30, colour: "#ffffff" })}`;
  },
  // The field stays outside the blurred group, so its edges remain solid. The filter's area adds
  // half the group's size on each side, because a blur this wide spreads far beyond the circles.
  softWarmth: ({ width: w, height: h }) => ({
    svg: `<defs>${gradient("back", "#f2401a", "#f9a63a", { angle: "y" })}<filter id="melt" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="60"/></filter></defs><rect width="${w}" height="${h}" fill="url(#back)"/><g filter="url(#melt)">${circles(
      [
        [w * 0.1, h * 0.2, 130, "#ff2f5b", 0.6],
        [w * 0.95, h * 0.45, 150, "#ffd25e", 0.6],
        [w * 0.2, h * 0.8, 150, "#ff7b2e", 0.7],
        [w * 0.9, h * 0.05, 90, "#e0281a", 0.5],
      ],
    )}</g>`,
  }),
  notificationPhone: ({ width: w, height: h }) => {
    // Less 13 on each side: this must agree with the bezel handed to phone below, or the cards
    // would be laid out for a screen of another size.
    const screen = { w: w - 26, h: h - 26 };
    // The upper bar is `long` wide and the lower one 44 wider. Cards are 62 high and start 70
    // apart, which leaves gaps of 8. Each member may appear once, since avatar names its clip path
    // after the id.
    const card = (y, id, ground, badge, colour, long) =>
      `<rect x="12" y="${y}" width="${screen.w - 24}" height="62" rx="14" fill="#ffffff" fill-opacity=".95"/>${avatar(id, 42, y + 31, 19, ground, wear("tee", "#f4efe8"))}<circle cx="57" cy="${y + 46}" r="9" fill="#ffffff"/><circle cx="57" cy="${y + 46}" r="7.5" fill="${colour}"/>${icon(badge, { x: 52.5, y: y + 41.5, width: 9, colour: "#ffffff", trim: true })}<rect x="76" y="${y + 18}" width="${long}" height="8" rx="4" fill="#283740"/><rect x="76" y="${y + 35}" width="${long + 44}" height="7" rx="3.5" fill="#b6bdc2"/>${logo("vandu-mark", { x: screen.w - 40, y: y + 10, width: 16, height: 16 })}`;
    return phone({
      x: 0,
      y: 0,
      width: w,
      height: h,
      bezel: 13,
      id: "lock",
      content: `<defs>${gradient("wall", "#3b2a6b", "#f0715a", { angle: "y" })}</defs><rect width="${screen.w}" height="${screen.h}" fill="url(#wall)"/>${circles(
        [
          [40, 380, 120, "#ffb45e", 0.35],
          [230, 470, 130, "#ffd88a", 0.35],
        ],
      )}<rect x="${screen.w / 2 - 34}" y="10" width="68" height="18" rx="9" fill="#12181d"/>${logo("clock", { x: screen.w / 2 - 62, y: 62, width: 124, height: 38 })}<rect x="${screen.w / 2 - 46}" y="112" width="92" height="6" rx="3" fill="#ffffff" fill-opacity=".65"/>
${card(148, "p07", "#f7c9a8", "thumb-up", "#00c03a", 84)}${card(218, "p02", "#a9d3c4", "chat", "#0d81ff", 66)}${card(288, "p03", "#f2b5b0", "heart", "#ff4444", 96)}<rect x="${screen.w / 2 - 42}" y="${screen.h - 12}" width="84" height="4" rx="2" fill="#ffffff" fill-opacity=".8"/>`,
    });
  },
  // Dashes of 0.1 with round caps come out as dots about 3 across, one every 9.1. The plane turns
  // about its own centre, 198 + 16 and 2 + 16. Only the first curve and the starting dot depend on
  // the height; the rest stays in place.
  flightPath: ({ height: h }) =>
    `<path d="M6,${h - 8} C50,${h - 60} 88,${h} 122,50 C146,32 168,54 198,30" fill="none" stroke="#b6bdc2" stroke-width="3" stroke-linecap="round" stroke-dasharray="0.1 9"/><circle cx="6" cy="${h - 8}" r="5" fill="${ORNU_PINK}"/><g transform="rotate(52 214 18)">${icon("airplane", { x: 198, y: 2, width: 32, colour: ORNU })}</g>`,
  signUpHeader: ({ width: w, height: h }) => ({
    svg: `<defs>${warm("head")}</defs><rect width="${w}" height="${h}" fill="url(#head)"/>${circles(
      [
        [w * 0.08, h * 0.1, 90, "#ffffff", 0.1],
        [w * 0.9, h * 0.95, 120, "#ffffff", 0.12],
        [w * 0.72, h * 0.1, 36, "#ffffff", 0.1],
        [w * 0.3, h * 1.02, 54, "#ffffff", 0.08],
      ],
    )}`,
    fullColour: true,
  }),
};
