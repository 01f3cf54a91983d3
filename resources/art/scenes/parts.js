// Shades, rings and other parts of the app's own controls.

import { icon } from "../glyphs.js";
import { gradient, warm } from "./shapes.js";

/**
 * Takes the options and colours first and answers the function that draws a row. When the second
 * colour is left out it equals the first, so that only the opacity changes, as from clear to full
 * white in fadeToWhite.
 */
const shade =
  (options, from = "#000000", to = from) =>
  ({ width, height }) => ({
    svg: `<defs>${gradient("shade", from, to, options)}</defs><rect width="${width}" height="${height}" fill="url(#shade)"/>`,
    fullColour: true,
  });

/**
 * A stroke lies half on each side of its line, so the radius is shorter by half the thickness:
 * width 60 and thickness 4 give 28, and the outer edge meets the picture's at 30. ringNew relies
 * on the gradient's id, warm, defined here.
 */
const ring =
  (stroke, thickness = 2) =>
  ({ width }) =>
    `<defs>${warm("warm")}</defs><circle cx="${width / 2}" cy="${width / 2}" r="${(width - thickness) / 2}" fill="none" stroke="${stroke}" stroke-width="${thickness}"/>`;

/** Rounds off a corner with white. `turn` counts the corners clockwise, from 0 at the top left. */
const corner =
  (turn) =>
  ({ width: w }) =>
    `<path transform="rotate(${turn * 90} ${w / 2} ${w / 2})" d="M0,0 H${w} A${w},${w} 0 0 0 0,${w} Z" fill="#ffffff"/>`;

const FIELD_LINE = 'stroke="#ffffff" stroke-opacity=".9" stroke-width="1.5"';
const FIELD_FILL = 'fill="#000000" fill-opacity=".18"';
const fieldCap =
  (flip) =>
  ({ width: w, height: h }) => {
    // The line is 1.5 thick, so its middle runs 0.75 inside the picture: a height of 36 gives a
    // radius of 17.25. The path stays open on the side that meets fieldMiddle, where a stroke
    // would show as a seam.
    const radius = (h - 1.5) / 2;
    return `<g ${flip ? `transform="translate(${w} 0) scale(-1 1)"` : ""}><path d="M${w},0.75 H${radius + 0.75} A${radius},${radius} 0 0 0 ${radius + 0.75},${h - 0.75} H${w}" ${FIELD_FILL} ${FIELD_LINE}/></g>`;
  };
/**
 * Fill and lines are separate so that the ends get no stroke. The lines run 0.75 from the top and
 * bottom, as in the caps, and must stay there to meet them.
 */
const fieldMiddle = ({ width: w, height: h }) =>
  `<rect y="0.75" width="${w}" height="${h - 1.5}" ${FIELD_FILL}/><path d="M0,0.75 H${w} M0,${h - 0.75} H${w}" ${FIELD_LINE}/>`;

const longArrow =
  (flip) =>
  ({ width: w, height: h }) =>
    `<path ${flip ? `transform="translate(${w} 0) scale(-1 1)"` : ""} d="M${w - 1.5},${h / 2} H2 M${h / 2 + 0.5},1.8 L2,${h / 2} L${h / 2 + 0.5},${h - 1.8}" fill="none" stroke="#ffffff" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/>`;

const TICK = 14;
/** White ticks side by side, each with the given opacity. */
const ticks =
  (...strengths) =>
  ({ height }) =>
    strengths
      .map((strength, place) => {
        // Ticks start 15 apart, 1 of it a gap, so two of them take a width of 29.
        const box = { x: place * (TICK + 1), y: (height - TICK) / 2, width: TICK };
        const tick = icon("check-bold", { ...box, colour: "#ffffff", trim: true });
        return `<g opacity="${strength}">${tick}</g>`;
      })
      .join("");

export const parts = {
  ticksSending: ticks(0.5, 0.5),
  ticksSent: ticks(1, 0.5),
  ticksRead: ticks(1, 1),
  liveBand: shade({ angle: "x" }, "#ff6600", "#ffa500"),
  shadeFromTop: shade({ angle: "y", fromOpacity: 0.6, toOpacity: 0 }),
  fadeToWhite: shade({ angle: "y", fromOpacity: 0, toOpacity: 1 }, "#ffffff"),
  fadeToRight: shade({ angle: "x", toOpacity: 0 }, "#f5f5f5"),
  fadeToLeft: shade({ angle: "x", fromOpacity: 0 }, "#f5f5f5"),
  ringSeen: ring("#dbdbdb"),
  ringNew: ring("url(#warm)"),
  ringCampaign: ring("#0d81ff"),
  ringMatch: ring("#ff4444", 4),
  cornerTopLeft: corner(0),
  cornerTopRight: corner(1),
  cornerBottomRight: corner(2),
  cornerBottomLeft: corner(3),
  fieldLeft: fieldCap(false),
  fieldMiddle,
  fieldRight: fieldCap(true),
  arrowLeft: longArrow(false),
  arrowRight: longArrow(true),
  tooltipArrow: ({ width: w, height: h }) =>
    `<path d="M0,0 H${w} C${w * 0.78},0 ${w * 0.64},${h} ${w / 2},${h} C${w * 0.36},${h} ${w * 0.22},0 0,0 Z"/>`,
  privateTile: ({ width: w }) =>
    `<rect width="${w}" height="${w}" fill="#000000"/>${icon("lock", { x: 6.5, y: 6.5, width: 10, colour: "#4a4f53" })}`,
  dutchAntilles: ({ width, height }) => {
    // The five points lie on a circle of radius 1 around 0,0, so the scale alone sets the size: at
    // 0.75 the stars stay within the blue band, which runs from 4 to 8.
    const star =
      "M0,-1 L0.2245,-0.309 L0.9511,-0.309 L0.3633,0.118 L0.5878,0.809 L0,0.382 L-0.5878,0.809 L-0.3633,0.118 L-0.9511,-0.309 L-0.2245,-0.309 Z";
    const stars = [
      [6.6, 5.3],
      [9, 5.3],
      [11.4, 5.3],
      [7.8, 6.8],
      [10.2, 6.8],
    ];
    return `<rect width="${width}" height="${height}" fill="#ffffff"/><rect x="7" width="4" height="${height}" fill="#dc171d"/><rect y="4" width="${width}" height="4" fill="#012a87"/>${stars.map(([x, y]) => `<path d="${star}" transform="translate(${x} ${y}) scale(0.75)" fill="#ffffff"/>`).join("")}`;
  },
};
