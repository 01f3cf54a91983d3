// What several scenes are made of: colours of the brands, gradients, circles.

export const BRAND = "#ff6600";
export const QEL = "#00dcda";
export const ORNU = "#8227ff";
export const ORNU_YELLOW = "#ffe335";
export const ORNU_PINK = "#fa5bb0";
export const YVRA = "#1cdfaa";

/**
 * The ends are shares of the painted shape's box, SVG's default, so a gradient fits shapes of
 * different sizes. An angle other than x or y, such as xy, runs from the top left to the bottom
 * right corner.
 */
export const gradient = (id, from, to, { angle = "x", fromOpacity = 1, toOpacity = 1 } = {}) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="${angle === "y" ? 0 : 1}" y2="${angle === "x" ? 0 : 1}"><stop stop-color="${from}" stop-opacity="${fromOpacity}"/><stop offset="1" stop-color="${to}" stop-opacity="${toOpacity}"/></linearGradient>`;
export const warm = (id) => gradient(id, "#fc4a1a", "#f7b733", { angle: "xy" });

export const circles = (list) =>
  list
    .map(
      ([x, y, r, fill, opacity = 1]) =>
        `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" fill-opacity="${opacity}"/>`,
    )
    .join("");

/** A phone whose screen holds `content`, drawn in the screen's own coordinates. */
export function phone({ x, y, width, height, bezel = width * 0.045, content, id }) {
  const radius = width * 0.13;
  const [w, h] = [width - 2 * bezel, height - 2 * bezel];
  // The inner svg moves the origin to the screen's corner. Its corner radius is less by the bezel,
  // so both curves share a centre: a width of 100 gives 13 outside and 8.5 inside. The id must be
  // unique in the whole picture.
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="#1e2a31"/>
<svg x="${x + bezel}" y="${y + bezel}" width="${w}" height="${h}"><clipPath id="${id}"><rect width="${w}" height="${h}" rx="${radius - bezel}"/></clipPath><g clip-path="url(#${id})"><rect width="${w}" height="${h}" fill="#ffffff"/>${content}</g></svg>`;
}
