// Pictures drawn for this project: logos, shades, rings, frames and scenes with people.
// Each takes the table's row and answers its SVG, or {svg, fullColour} where a palette would show bands.

import { readFileSync } from "node:fs";
import { emoji, icon, innerSvg } from "./glyphs.js";
import { backdrop } from "./people/backdrops.js";
import { MEMBERS } from "./people/members.js";
import { person } from "./people/person.js";

/**
 * Word marks and loose dots take this constant. The cube's front face and the live band write the
 * same orange out themselves, and the warm gradient has its own two colours, so a change here
 * doesn't reach them.
 */
const BRAND = "#ff6600";
const QEL = "#00dcda";
const ORNU = "#8227ff";
const ORNU_YELLOW = "#ffe335";
const ORNU_PINK = "#fa5bb0";
const YVRA = "#1cdfaa";
/**
 * The face of the long-haired silhouette has a third grey between these two, written where it is
 * drawn.
 */
const SILHOUETTE = { ground: "#dfe4e8", figure: "#b6bdc2" };

/**
 * The angle "x" runs left to right, "y" top to bottom, and another value such as "xy" runs corner
 * to corner. The ends are shares of the painted shape's box, so one gradient fits a shape of any
 * size. Ids must differ within one picture.
 */
const gradient = (id, from, to, { angle = "x", fromOpacity = 1, toOpacity = 1 } = {}) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="${angle === "y" ? 0 : 1}" y2="${angle === "x" ? 0 : 1}"><stop stop-color="${from}" stop-opacity="${fromOpacity}"/><stop offset="1" stop-color="${to}" stop-opacity="${toOpacity}"/></linearGradient>`;
const warm = (id, angle = "xy") => gradient(id, "#fc4a1a", "#f7b733", { angle });

// --- Logos

/** A logo of brand/, fitted into the picture or the given box; `colour` repaints a word mark. */
function logo(name, { x = 0, y = 0, width, height }, colour) {
  // The file is read again on each call, so the phone with three notifications reads the same mark
  // three times. The path is resolved against this module, not the working directory.
  const file = readFileSync(new URL(`brand/${name}.svg`, import.meta.url), "utf8");
  // A logo without a viewBox stops the drawing here, because there is no match to take apart. The
  // box is needed to scale the logo into its new frame.
  const [, viewBox] = /viewBox="([^"]+)"/.exec(file);
  // The given colour wins, then the fill on the file's own svg tag, then black. That tag is only
  // found when the file begins with it. An empty string counts as a given colour, so callers must
  // pass undefined for none.
  const fill = colour ?? /^<svg[^>]*fill="([^"]+)"/.exec(file)?.[1] ?? "#000000";
  let inner = innerSvg(file);
  // Gradients lose their use once each url(...) paint becomes the flat colour, so the defs go
  // first. Only a defs block on a single line matches. Paints such as "none" stay, which keeps
  // open shapes open: fill="url(#a)" becomes fill="#ffffff", but fill="none" remains.
  if (colour) inner = inner.replace(/<defs>.*?<\/defs>/, "").replace(/(fill|stroke)="(#[0-9a-f]+|url[^"]+)"/g, `$1="${colour}"`);
  // A nested svg keeps the logo's proportions and centres it in the box, so a box of another shape
  // leaves empty space instead of distorting it.
  return `<svg x="${x}" y="${y}" width="${width}" height="${height}" viewBox="${viewBox}" fill="${fill}">${inner}</svg>`;
}

/**
 * The row itself serves as the box. An empty colour in the row is turned into undefined, so that
 * the logo falls back to the colour of its file.
 */
const wordMark = (name) => (picture) => logo(`${name}-wordmark`, picture, picture.colour || undefined);
const roundMark = (name) => (picture) => logo(`${name}-mark`, picture);

/** The mark without its disc, on a field that fills the picture. */
function appIcon({ width }, corner = 0) {
  // Everything before the first group is cut off, and the disc goes with it. The dot in the
  // pattern doesn't cross line breaks, so the text before that group has to be on one line.
  const figure = innerSvg(readFileSync(new URL("brand/vandu-mark.svg", import.meta.url), "utf8")).replace(/^.*?<g /, "<g ");
  // Transforms apply from right to left: the mark's point 50, 51 moves to the origin, is scaled,
  // then lands in the middle of the icon. The icon is 118 of the mark's units across, so a width
  // of 236 draws it at twice its size. `corner` is a share of the width.
  return `<defs>${warm("icon")}</defs><rect width="${width}" height="${width}" rx="${corner * width}" fill="url(#icon)"/><g transform="translate(${width / 2} ${width / 2}) scale(${width / 118}) translate(-50 -51)">${figure}</g>`;
}

// --- Shades, rings and parts of controls

const shade = (options, from = "#000000", to = from) => ({ width, height }) => ({
  svg: `<defs>${gradient("shade", from, to, options)}</defs><rect width="${width}" height="${height}" fill="url(#shade)"/>`,
  fullColour: true,
});

/**
 * The radius is reduced by half the thickness so that the stroke ends at the picture's edge: with
 * width 60 and thickness 2 it is 29, and the stroke covers 28 to 30. The gradient is defined for
 * plain colours too, but only a stroke of url(#warm) uses it.
 */
const ring = (stroke, thickness = 2) => ({ width }) =>
  `<defs>${warm("warm")}</defs><circle cx="${width / 2}" cy="${width / 2}" r="${(width - thickness) / 2}" fill="none" stroke="${stroke}" stroke-width="${thickness}"/>`;

/** White outside a quarter circle. `turn` puts the covered corner top left, top right, bottom right, bottom left. */
const corner = (turn) => ({ width: w }) => `<path transform="rotate(${turn * 90} ${w / 2} ${w / 2})" d="M0,0 H${w} A${w},${w} 0 0 0 0,${w} Z" fill="#ffffff"/>`;

/**
 * The 0.75 in the caps and the middle is half of this stroke width. Change them together, or the
 * line is cut at the edge or the pieces no longer meet.
 */
const FIELD_LINE = 'stroke="#ffffff" stroke-opacity=".9" stroke-width="1.5"';
const FIELD_FILL = 'fill="#000000" fill-opacity=".18"';
/**
 * The path is left open on its straight side: the fill still closes there, but no line is drawn
 * where the middle piece joins. For a height of 48 the radius is 23.25 and the curve runs from
 * 24,0.75 to 24,47.25. The picture must be at least half as wide as it is high.
 */
const fieldCap = (flip) => ({ width: w, height: h }) => {
  const radius = (h - 1.5) / 2;
  // Moving by the width and then mirroring sends x to width minus x, so the right cap is the exact
  // reflection of the left one.
  return `<g ${flip ? `transform="translate(${w} 0) scale(-1 1)"` : ""}><path d="M${w},0.75 H${radius + 0.75} A${radius},${radius} 0 0 0 ${radius + 0.75},${h - 0.75} H${w}" ${FIELD_FILL} ${FIELD_LINE}/></g>`;
};
/**
 * The fill and the two lines are separate shapes, because a stroked rectangle would also draw
 * lines down the sides where the caps join.
 */
const fieldMiddle = ({ width: w, height: h }) => `<rect y="0.75" width="${w}" height="${h - 1.5}" ${FIELD_FILL}/><path d="M0,0.75 H${w} M0,${h - 0.75} H${w}" ${FIELD_LINE}/>`;

/**
 * The arrow points left unless flipped. The shaft ends 1.5 before the edge because its round cap
 * adds half of the stroke width of 3; the tip at 2 leaves half a unit free for the same reason.
 */
const longArrow = (flip) => ({ width: w, height: h }) =>
  `<path ${flip ? `transform="translate(${w} 0) scale(-1 1)"` : ""} d="M${w - 1.5},${h / 2} H2 M${h / 2 + 0.5},1.8 L2,${h / 2} L${h / 2 + 0.5},${h - 1.8}" fill="none" stroke="#ffffff" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/>`;

// --- People

const member = (id) => MEMBERS.find((one) => one.id === id);

/** One of the demo members, with the point between the eyes at x, y. */
function bust(id, x, y, scale, look = {}) {
  // Clothes are merged on their own, so a look that names only some of their properties keeps the
  // defaults for the rest.
  const clothes = { kind: "tee", colour: "#f4efe8", ...look.clothes };
  // The order decides who wins: the look may replace the grin, but the merged clothes come last,
  // or the look's own clothes would discard the defaults.
  return `<g transform="translate(${x} ${y}) scale(${scale})">${person(member(id), { mouth: "grin", ...look, clothes })}</g>`;
}

/**
 * The result is a partial look, to be spread beside turn, tilt and mouth. Pattern and second
 * colour are undefined for plain clothes.
 */
const wear = (kind, colour, pattern, second) => ({ clothes: { kind, colour, pattern, second } });

/** A member's picture in a circle with a white edge. */
function avatar(id, x, y, radius, ground, look) {
  // The clip's id is made from the member's, so a member can appear only once in a picture that
  // uses this. The white edge adds 2 to the radius on each side.
  return `<clipPath id="a${id}"><circle cx="${x}" cy="${y}" r="${radius}"/></clipPath><circle cx="${x}" cy="${y}" r="${radius + 2}" fill="#ffffff"/>
<g clip-path="url(#a${id})"><rect x="${x - radius}" y="${y - radius}" width="${2 * radius}" height="${2 * radius}" fill="${ground}"/>${bust(id, x, y - radius * 0.05, radius / 130, look)}</g>`;
}

/** Pictures that a member may see after paying: recognisably people, but nobody in particular. */
function hidden(avatars, badge, colour) {
  // Avatars are painted in the order of the list, so the last one lies on top where they overlap.
  return ({ width, height }) => {
    const blurred = avatars
      .map(([id, x, radius, ground, look], at) => {
        // Circles with a radius above 22 sit 2 higher. Among the likers that lifts only the middle
        // one of 26; both viewers, of 23, are lifted.
        const y = height / 2 - (radius > 22 ? 2 : 0);
        // The clip is on the outer group and the blur on the inner one, so the face is soft while
        // the circle's edge stays sharp. The ground reaches 40 from the centre, well past the
        // largest radius of 26, so its own blurred border stays out of sight.
        return `<clipPath id="h${at}"><circle cx="${x}" cy="${y}" r="${radius}"/></clipPath><circle cx="${x}" cy="${y}" r="${radius + 2}" fill="#ffffff"/>
<g clip-path="url(#h${at})"><g filter="url(#soft)"><rect x="${x - 40}" y="${y - 40}" width="80" height="80" fill="${ground}"/>${bust(id, x, y - 1, radius / 125, look)}</g></g>`;
      })
      .join("");
    const size = 20;
    // The white disc has a radius of 11 around a centre 11 above the foot, so it just touches the
    // lower edge of the picture.
    const [x, y] = [width / 2 - size / 2, height - size - 1];
    // The badge's icon is 11 wide and set in by 4.5, which centres it in the 20: 4.5 + 11 + 4.5.
    // The discs' radii of 11 and 9.5 leave a white rim of 1.5.
    return `<defs><filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="2.6"/></filter></defs>${blurred}
<circle cx="${width / 2}" cy="${y + size / 2}" r="${size / 2 + 1}" fill="#ffffff"/><circle cx="${width / 2}" cy="${y + size / 2}" r="${size / 2 - 0.5}" fill="${colour}"/>${icon(badge, { x: x + 4.5, y: y + 4.5, width: 11, colour: "#ffffff", trim: true })}`;
  };
}

/**
 * The picture is square and takes only the width from its row. The eyes sit a little above the
 * middle, at 46 percent of the height.
 */
const portraitOf = (id, ground, look) => ({ width }) => ({
  svg: `<rect width="${width}" height="${width}" fill="${ground}"/>${bust(id, width / 2, width * 0.46, width / 290, look)}`,
});

/**
 * The position here fixes a person's number, place, tones, clothes and pose. Add new ones at the
 * end: inserting one changes each avatar after it.
 */
const LIVE_CAST = ["p03", "p08", "p13", "p14", "p17", "p12", "p23", "p04", "p25", "p02", "p31", "p40", "p37", "p18", "p41", "p56"];
/**
 * The count of six is written out where a place is chosen, so a place added here isn't used until
 * that number changes too.
 */
const LIVE_PLACES = ["city", "home", "studio", "cafe", "sunset", "park"];

/** People who stream live, close to the camera in the light of their lamp. */
function liveAvatar({ width, drawing }) {
  // All live avatars share this function and differ by the name in their row: liveAvatar12 gives
  // 11, which is p40. Names count from 1, the cast from 0.
  const at = Number(drawing.slice("liveAvatar".length)) - 1;
  const tones = [["#ffd9ec", "#d77fb0"], ["#d3f6f5", "#5fbfc0"], ["#fff0c9", "#e8b45d"]][at % 3];
  // Four garments and five colours repeat as a pair only after 20, so the cast of 16 has no two
  // dressed alike. Position 11 gets a jacket in the second colour, a turn of 0.6, a tilt of 4 and
  // a grin.
  const look = { ...wear(["tee", "hoodie", "vneck", "jacket"][at % 4], ["#00bdbb", "#f826a0", "#39414f", "#f2b84b", "#f4efe8"][at % 5]), turn: at % 2 ? 0.6 : -0.6, tilt: at % 2 ? 4 : -4, mouth: ["laugh", "grin"][at % 2] };
  // The view box cuts a square out of the backdrop, from 20 to 380 across and 50 to 410 down. The
  // eyes at 200, 212 are then centred and 45 percent from the top.
  return `<svg width="${width}" height="${width}" viewBox="20 50 360 360">${backdrop(LIVE_PLACES[at % 6], tones, at + 1)}<g transform="translate(200 212) scale(1.08)">${person(member(LIVE_CAST[at]), look)}</g></svg>`;
}

/** A built-in picture for members without one. */
const silhouette = (hair) => ({ width }) => {
  // Shapes are drawn around the picture's middle, 118 units across. Only "long" is told apart; the
  // other values share one figure.
  const { ground, figure } = SILHOUETTE;
  const long = `<path d="M-27,-4 C-29,-34 -14,-42 0,-42 C14,-42 29,-34 27,-4 C27,8 30,16 34,24 C20,32 -20,32 -34,24 C-30,16 -27,8 -27,-4 Z" fill="${figure}"/>`;
  // The shoulders go down to 66 while the picture ends at 59, so no ground shows beneath them.
  const shoulders = hair === "long" ? "M-46,66 C-46,40 -26,34 -11,29 L11,29 C26,34 46,40 46,66 Z" : "M-52,66 C-52,40 -30,33 -12,28 L12,28 C30,33 52,40 52,66 Z";
  const head = hair === "long" ? "" : `<ellipse cy="-9" rx="24" ry="29" fill="${figure}"/>`;
  // For long hair this paints neck, face and then the fringe, which must come last to lie over the
  // forehead. Otherwise it is a neck from 10 to 34, bridging the space between the head's end at
  // 20 and the shoulders' top at 28.
  const gap = hair === "long" ? `<path d="M-13,12 C-8,20 8,20 13,12 L13,30 C6,38 -6,38 -13,30 Z" fill="${figure}"/><ellipse cy="-8" rx="19" ry="24" fill="#cfd5d9"/><path d="M-20,-10 C-16,-26 -4,-30 6,-32 C14,-28 19,-20 20,-10 C24,-30 12,-38 0,-38 C-12,-38 -24,-30 -20,-10 Z" fill="${figure}"/>` : `<rect x="-12" y="10" width="24" height="24" fill="${figure}"/>`;
  return `<rect width="${width}" height="${width}" fill="${ground}"/><g transform="translate(${width / 2} ${width * 0.5}) scale(${width / 118})">${hair === "long" ? long : head}<path d="${shoulders}" fill="${figure}"/>${gap}</g>`;
};

// --- Stickers, cube, phones

let stickers = 0;

/** An emoji with the white edge of a cut-out sticker. */
function sticker(name, x, y, size, turn = 0) {
  // The counter runs on across pictures, so several stickers in one picture never share a filter.
  // The number depends on what was drawn before, but the look doesn't.
  const id = `sticker${++stickers}`;
  const edge = size / 22;
  // The emoji's outline is widened, filled with white and laid beneath the emoji. The filter's
  // area has a margin of 15 percent, since the edge would otherwise be cut off at the emoji's box.
  return `<defs><filter id="${id}" x="-15%" y="-15%" width="130%" height="130%"><feMorphology in="SourceAlpha" operator="dilate" radius="${edge}" result="edge"/><feFlood flood-color="#ffffff"/><feComposite in2="edge" operator="in" result="white"/><feMerge><feMergeNode in="white"/><feMergeNode in="SourceGraphic"/></feMerge></filter></defs>
<g transform="rotate(${turn} ${x + size / 2} ${y + size / 2})" filter="url(#${id})">${emoji(name, { x, y, size })}</g>`;
}

/**
 * The matrices come from the cube's edges divided by 44: 38/44 is 0.8636, 21/44 is 0.4773 and
 * 43/44 is 0.9773. On the top face the square's corner 44,0 lands on 86,27, as in the path. Moving
 * a corner of the cube means working out its matrix again.
 */
function questionCube({ width: w }) {
  const mark = (matrix) => `<g transform="matrix(${matrix})">${icon("help", { x: 7, y: 7, width: 30, colour: "#ffffff" })}</g>`;
  // Each face is a 44-point square, laid on its side of the cube.
  return `<g transform="scale(${w / 96})"><path d="M48,6 L86,27 L48,48 L10,27 Z" fill="#ffa25c"/><path d="M10,27 L48,48 L48,91 L10,70 Z" fill="#ff6600"/><path d="M86,27 L48,48 L48,91 L86,70 Z" fill="#e04f00"/>
${mark("0.8636 0.4773 -0.8636 0.4773 48 6")}${mark("0.8636 0.4773 0 0.9773 10 27")}${mark("0.8636 -0.4773 0 0.9773 48 48")}</g>`;
}

/** A phone whose screen holds `content`, drawn in the screen's own coordinates. */
function phone({ x, y, width, height, frame = "#1e2a31", bezel = width * 0.045, screen = "#ffffff", content = "", id }) {
  // The screen's corner radius is this one less the bezel, which gives both curves the same
  // centre. The bezel must therefore stay below 13 percent of the width.
  const radius = width * 0.13;
  // Callers that place things by the screen's size work it out themselves, so a change here must
  // be repeated in them.
  const [w, h] = [width - 2 * bezel, height - 2 * bezel];
  // The inner svg has no view box, so its units keep their size and only the origin moves to the
  // screen's corner. `id` must be unique within the picture.
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${frame}"/>
<svg x="${x + bezel}" y="${y + bezel}" width="${w}" height="${h}"><clipPath id="${id}"><rect width="${w}" height="${h}" rx="${radius - bezel}"/></clipPath><g clip-path="url(#${id})"><rect width="${w}" height="${h}" fill="${screen}"/>${content}</g></svg>`;
}

const circles = (list) => list.map(([x, y, r, fill, opacity = 1]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" fill-opacity="${opacity}"/>`).join("");

/** A live stream on a phone's screen: a person, the live label, hearts that fly up. */
function streamingPhone(id, at, ground, look) {
  const { x, y, width, height } = at;
  // This repeats the screen size that results from the default bezel, 4.5 percent of the width on
  // each side: a phone of 100 x 200 has a screen of 91 x 191.
  const [w, h] = [width * 0.91, height - width * 0.09];
  const content = `<rect width="${w}" height="${h}" fill="${ground}"/>${circles([[w * 0.85, h * 0.12, w * 0.4, "#ffffff", 0.25]])}${bust(id, w / 2, h * 0.42, w / 235, look)}
<rect x="${w * 0.09}" y="${w * 0.1}" width="${w * 0.36}" height="${w * 0.16}" rx="${w * 0.08}" fill="#ff3f63"/><circle cx="${w * 0.17}" cy="${w * 0.18}" r="${w * 0.03}" fill="#ffffff"/><rect x="${w * 0.23}" y="${w * 0.155}" width="${w * 0.15}" height="${w * 0.05}" rx="${w * 0.025}" fill="#ffffff"/>
${icon("heart", { x: w * 0.74, y: h * 0.7, width: w * 0.2, colour: "#ff3f63" })}${icon("heart", { x: w * 0.66, y: h * 0.55, width: w * 0.15, colour: "#ffffff" })}${icon("heart", { x: w * 0.8, y: h * 0.43, width: w * 0.11, colour: "#ffe335" })}`;
  // The id comes from the member, so each phone in a picture needs a different person.
  return phone({ x, y, width, height, content, id: `screen${id}` });
}

// --- Adverts of the sibling services

const ORNU_CAST = [
  ["p09", 46, 94, 0.32, wear("tee", ORNU_YELLOW)],
  ["p20", 274, 92, 0.32, wear("shirt", "#35c3f0")],
  ["p07", 102, 88, 0.35, wear("vneck", "#ffffff")],
  ["p18", 218, 86, 0.35, wear("jacket", ORNU_PINK)],
  ["p25", 160, 82, 0.39, { ...wear("tee", "#22c98b"), mouth: "laugh" }],
];
/**
 * Turn and tilt follow from the position in the list, and a look may replace them. Later people
 * cover earlier ones, so the lists run from the back to the front; the fifth, if there is one, has
 * no turn or tilt.
 */
const cast = (people) => people.map(([id, x, y, scale, look], at) => bust(id, x, y, scale, { turn: [0.6, -0.6, 0.5, -0.5, 0][at % 5], tilt: [-4, 4, -3, 3, 0][at % 5], ...look })).join("");

/**
 * The size in the row is not used: everything is placed around x = 160.
 */
function ornuBanner(sun, spots) {
  return () => `<circle cx="160" cy="160" r="138" fill="${sun}"/>${circles(spots)}${cast(ORNU_CAST)}`;
}

/**
 * Each key is the name of a drawing. Ids such as "shade", "back" or "poster" recur between
 * entries, so each result has to stay an SVG of its own.
 */
export const scenes = {
  vanduWordMark: wordMark("vandu"),
  ornuWordMark: wordMark("ornu"),
  qelWordMark: wordMark("qel"),
  yvraWordMark: wordMark("yvra"),
  liveWordMark: wordMark("live"),
  // The line at 75 has 7 free on its left and 6 on its right. The second logo takes what is left
  // after 82, so the picture must be wider than that.
  vanduAndQel: ({ width, height }) =>
    logo("vandu-wordmark", { y: 3, width: 68, height: height - 7 }, BRAND) + `<rect x="75" y="4" width="1" height="${height - 8}" fill="#b6bdc2"/>` + logo("qel-wordmark", { x: 82, y: 4, width: width - 82, height: height - 8 }, QEL),
  qelMark: roundMark("qel"),
  ornuMark: roundMark("ornu"),
  // The file's name is given whole, because roundMark would add another "-mark" to it.
  ornuMarkLight: (picture) => logo("ornu-mark-light", picture),
  appIcon: (picture) => ({ svg: appIcon(picture), fullColour: true }),
  favicon: roundMark("vandu"),
  appIconRounded: (picture) => appIcon(picture, 0.23),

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
  // It points down, with its tip in the middle of the lower edge. Without a fill it takes SVG's
  // default, black.
  tooltipArrow: ({ width: w, height: h }) => `<path d="M0,0 H${w} C${w * 0.78},0 ${w * 0.64},${h} ${w / 2},${h} C${w * 0.36},${h} ${w * 0.22},0 0,0 Z"/>`,
  // The lock keeps its size and place whatever the width; it is centred in a tile of 23: 6.5 + 10
  // + 6.5.
  privateTile: ({ width: w }) => `<rect width="${w}" height="${w}" fill="#000000"/>${icon("lock", { x: 6.5, y: 6.5, width: 10, colour: "#4a4f53" })}`,

  // Fixed numbers suit a picture of 18 x 12, where the bars leave 7 on either side and 4 above and
  // below. Blue is painted after red and so covers the crossing.
  dutchAntilles: ({ width, height }) => {
    const star = "M0,-1 L0.2245,-0.309 L0.9511,-0.309 L0.3633,0.118 L0.5878,0.809 L0,0.382 L-0.5878,0.809 L-0.3633,0.118 L-0.9511,-0.309 L-0.2245,-0.309 Z";
    // Scaled to 0.75, the stars reach from 4.55 to 7.55 and stay within the blue bar, which runs
    // from 4 to 8.
    const stars = [[6.6, 5.3], [9, 5.3], [11.4, 5.3], [7.8, 6.8], [10.2, 6.8]];
    return `<rect width="${width}" height="${height}" fill="#ffffff"/><rect x="7" width="4" height="${height}" fill="#dc171d"/><rect y="4" width="${width}" height="4" fill="#012a87"/>${stars.map(([x, y]) => `<path d="${star}" transform="translate(${x} ${y}) scale(0.75)" fill="#ffffff"/>`).join("")}`;
  },

  womanWithoutPicture: silhouette("long"),
  manWithoutPicture: silhouette("short"),
  personWithoutPicture: silhouette("none"),

  seeLikers: hidden([["p13", 21, 19, "#f7c9a8", wear("tee", "#e8604c")], ["p14", 85, 19, "#a9cbd6", wear("tee", "#f2b84b")], ["p17", 53, 26, "#f2b5b0", wear("tee", "#3d7a5e")]], "thumb-up", "#00c03a"),
  seeViewers: hidden([["p08", 26, 23, "#a9d3c4", wear("tee", "#2f5d8a")], ["p03", 57, 23, "#f7c9a8", wear("tee", "#f4efe8")]], "eye", "#0d81ff"),

  // The two grey cards turn about their own centres, 65,74 and 95,74, behind a white one centred
  // on 80. The emoji follows the row's width, the cards don't, so they line up at a width of 160.
  storiesFailed: ({ width, height }) =>
    `<rect x="26" y="22" width="78" height="104" rx="10" transform="rotate(-11 65 74)" fill="#dfe4e8"/><rect x="56" y="22" width="78" height="104" rx="10" transform="rotate(9 95 74)" fill="#c7ced3"/><rect x="41" y="14" width="78" height="112" rx="10" fill="#ffffff" stroke="#dfe4e8" stroke-width="2"/>${emoji("face-with-spiral-eyes", { x: width / 2 - 28, y: height / 2 - 32, size: 56 })}<rect x="57" y="104" width="46" height="6" rx="3" fill="#dfe4e8"/>`,
  // The margin of 8 percent holds the white edge, which takes about 3.8 percent of the width.
  smilingSticker: ({ width }) => sticker("grinning-face-with-smiling-eyes", width * 0.08, width * 0.08, width * 0.84),
  stickersLeft: () => sticker("sloth", 58, 24, 50, 12) + sticker("smiling-face-with-sunglasses", -12, 4, 50, -14) + sticker("avocado", 22, 30, 46, -6),
  stickersRight: () => sticker("unicorn", 14, 26, 50, -12) + sticker("face-blowing-a-kiss", 84, 4, 50, 14) + sticker("hot-beverage", 55, 32, 44, 6),
  questionCube,
  // The globe is drawn larger than the picture and moved out by half the excess: at a width of 300
  // it measures about 320 and starts at about -10.
  globeAtFoot: ({ width }) => emoji("globe-showing-europe-africa", { x: -width * 0.0333, y: -width * 0.0333, size: width * 1.0667 }),

  // The foot is painted over the people and keeps one colour while its opacity rises from 0 to
  // 0.82, darkening the picture towards its lower edge.
  inviteFriends: ({ width, height }) => ({
    svg: `<defs>${gradient("back", "#fc6a2a", "#fbc04a", { angle: "y" })}${gradient("foot", "#7a2410", "#7a2410", { angle: "y", fromOpacity: 0, toOpacity: 0.82 })}</defs><rect width="${width}" height="${height}" fill="url(#back)"/>
${circles([[60, 110, 150, "#ffffff", 0.1], [360, 260, 190, "#ffffff", 0.1], [330, 60, 60, "#ffe9b8", 0.35], [70, 300, 34, "#ffe9b8", 0.3]])}
${bust("p09", 98, 318, 0.82, { ...wear("blouse", "#f2b84b"), turn: 0.9, tilt: 7, mouth: "laugh" })}${bust("p02", 318, 306, 0.84, { ...wear("shirt", "#2f5d8a"), turn: -0.9, tilt: -6 })}${bust("p17", 207, 470, 1, { ...wear("tee", "#ffffff", "stripes", "#e8604c"), turn: 0.2, tilt: 3, mouth: "laugh" })}
<rect y="${height * 0.52}" width="${width}" height="${height * 0.48}" fill="url(#foot)"/>`,
  }),

  liveConsentCard: ({ width: w, height: h }) => ({
    svg: `<defs>${gradient("card", "#8d2de2", "#4a18b8", { angle: "xy" })}<clipPath id="round"><rect width="${w}" height="${h}" rx="14"/></clipPath></defs><g clip-path="url(#round)"><rect width="${w}" height="${h}" fill="url(#card)"/>${circles([[w * 0.95, h * 0.04, 96, "#ff5fb4", 0.28], [w * 0.02, h * 0.96, 120, "#33b6ff", 0.22], [w * 0.1, h * 0.16, 34, "#ffffff", 0.07], [w * 0.86, h * 0.78, 52, "#ffffff", 0.06]])}</g>`,
    fullColour: true,
  }),
  // There is no ground here, so the picture stays transparent between the circles.
  liveConsentPage: ({ width: w, height: h }) =>
    `${circles([[w * 0.98, h * 0.1, 120, "#f1e6ff"], [w * 0.04, h * 0.36, 74, "#ffeaf4"], [w * 0.94, h * 0.66, 56, "#e4f6ff"], [w * 0.1, h * 0.9, 130, "#f1e6ff"]])}`,
  livePhone: ({ width, height }) => {
    // The video lies over the screen: 137 x 209, 75 from the left, on the lower edge.
    const [x, y, w] = [75, height - 209, 137];
    // The body stands out 9 beside the screen and 12 above it, and runs off the lower edge. Its
    // corners and those of the fine line share a centre, with radii of 20 and 18.5.
    return `<path d="M${x - 9},${height} V${y + 8} A20,20 0 0 1 ${x + 11},${y - 12} H${x + w - 11} A20,20 0 0 1 ${x + w + 9},${y + 8} V${height} Z" fill="#12181d"/><path d="M${x - 7.5},${height} V${y + 8} A18.5,18.5 0 0 1 ${x + 11},${y - 10.5} H${x + w - 11} A18.5,18.5 0 0 1 ${x + w + 7.5},${y + 8} V${height}" fill="none" stroke="#ffffff" stroke-opacity=".22" stroke-width="1.5"/><rect x="${x + w / 2 - 14}" y="${y - 7}" width="28" height="3" rx="1.5" fill="#ffffff" fill-opacity=".3"/><path d="M${x},${height} V${y + 2} A2,2 0 0 1 ${x + 2},${y} H${x + w - 2} A2,2 0 0 1 ${x + w},${y + 2} V${height} Z" fill="#2b1b52"/>
${icon("heart", { x: 238, y: 96, width: 34, colour: "#ff5fb4" })}${icon("heart", { x: 262, y: 54, width: 22, colour: "#ffffff" })}${icon("heart", { x: 246, y: 24, width: 15, colour: "#ffe335" })}${icon("thumb-up", { x: 26, y: 70, width: 28, colour: "#35d0ff" })}${icon("star", { x: 14, y: 34, width: 20, colour: "#ffe335" })}${icon("chat", { x: 20, y: 132, width: 30, colour: "#ffffff" })}`;
  },

  // The blur spreads far beyond the circles, so the filter's area is extended by half on each side
  // to keep it from ending in a visible border.
  softWarmth: ({ width: w, height: h }) => ({
    svg: `<defs>${gradient("back", "#f2401a", "#f9a63a", { angle: "y" })}<filter id="melt" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="60"/></filter></defs><rect width="${w}" height="${h}" fill="url(#back)"/><g filter="url(#melt)">${circles([[w * 0.1, h * 0.2, 130, "#ff2f5b", 0.6], [w * 0.95, h * 0.45, 150, "#ffd25e", 0.6], [w * 0.2, h * 0.8, 150, "#ff7b2e", 0.7], [w * 0.9, h * 0.05, 90, "#e0281a", 0.5]])}</g>`,
  }),
  notificationPhone: ({ width: w, height: h }) => {
    // The 26 is twice the bezel of 13 passed to the phone below; the two must change together.
    const screen = { w: w - 26, h: h - 26 };
    // `long` is the width of the upper bar, and the lower one is 44 longer. Cards are 62 high and
    // placed 70 apart, which leaves 8 between them.
    const card = (y, id, ground, badge, colour, long) =>
      `<rect x="12" y="${y}" width="${screen.w - 24}" height="62" rx="14" fill="#ffffff" fill-opacity=".95"/>${avatar(id, 42, y + 31, 19, ground, wear("tee", "#f4efe8"))}<circle cx="57" cy="${y + 46}" r="9" fill="#ffffff"/><circle cx="57" cy="${y + 46}" r="7.5" fill="${colour}"/>${icon(badge, { x: 52.5, y: y + 41.5, width: 9, colour: "#ffffff", trim: true })}<rect x="76" y="${y + 18}" width="${long}" height="8" rx="4" fill="#283740"/><rect x="76" y="${y + 35}" width="${long + 44}" height="7" rx="3.5" fill="#b6bdc2"/>${logo("vandu-mark", { x: screen.w - 40, y: y + 10, width: 16, height: 16 })}`;
    return phone({
      x: 0,
      y: 0,
      width: w,
      height: h,
      bezel: 13,
      id: "lock",
      content: `<defs>${gradient("wall", "#3b2a6b", "#f0715a", { angle: "y" })}</defs><rect width="${screen.w}" height="${screen.h}" fill="url(#wall)"/>${circles([[40, 380, 120, "#ffb45e", 0.35], [230, 470, 130, "#ffd88a", 0.35]])}<rect x="${screen.w / 2 - 34}" y="10" width="68" height="18" rx="9" fill="#12181d"/>${logo("clock", { x: screen.w / 2 - 62, y: 62, width: 124, height: 38 })}<rect x="${screen.w / 2 - 46}" y="112" width="92" height="6" rx="3" fill="#ffffff" fill-opacity=".65"/>
${card(148, "p07", "#f7c9a8", "thumb-up", "#00c03a", 84)}${card(218, "p02", "#a9d3c4", "chat", "#0d81ff", 66)}${card(288, "p03", "#f2b5b0", "heart", "#ff4444", 96)}<rect x="${screen.w / 2 - 42}" y="${screen.h - 12}" width="84" height="4" rx="2" fill="#ffffff" fill-opacity=".8"/>`,
    });
  },

  bannerLeft: () => `${bust("p18", 86, 36, 0.25, { ...wear("jacket", "#35c3f0"), turn: 0.7, tilt: 3 })}${bust("p25", 40, 42, 0.26, { ...wear("tee", ORNU_YELLOW), turn: 0.7, tilt: -4, mouth: "laugh" })}`,
  bannerRightWoman: ({ width }) => bust("p09", width / 2, 42, 0.36, { ...wear("blouse", ORNU_PINK), turn: -0.7, tilt: -4, mouth: "laugh" }),
  bannerRightMan: ({ width }) => bust("p08", width / 2, 42, 0.34, { ...wear("shirt", ORNU_YELLOW), turn: -0.7, tilt: -3, mouth: "laugh" }),
  // The cast's order gives the outer pair opposite turns, then the inner pair, and the fifth
  // person looks straight ahead, in front and largest.
  countdownCrowd: ({ width: w, height: h }) => ({
    svg: `<rect width="${w}" height="${h}" fill="#ffffff"/><ellipse cx="${w / 2}" cy="${h + 30}" rx="${w * 0.52}" ry="150" fill="#ffe9d6"/>${circles([[60, 46, 9, ORNU_YELLOW], [340, 36, 12, QEL], [210, 16, 7, ORNU_PINK], [120, 26, 6, BRAND], [292, 62, 6, ORNU]])}${cast([
      ["p19", 52, 118, 0.42, wear("tee", "#f2b84b")],
      ["p24", 352, 116, 0.42, wear("shirt", "#35618e")],
      ["p13", 124, 106, 0.46, wear("vneck", "#3d7a5e")],
      ["p14", 280, 104, 0.46, wear("hoodie", "#8227ff")],
      ["p23", 202, 98, 0.52, { ...wear("tee", "#e8604c"), mouth: "laugh" }],
    ])}`,
  }),
  // Dashes of 0.1 with round caps show as dots as wide as the line. The airplane turns about
  // 214,18, its own centre: 198 + 16 and 2 + 16.
  flightPath: ({ width: w, height: h }) =>
    `<path d="M6,${h - 8} C50,${h - 60} 88,${h} 122,50 C146,32 168,54 198,30" fill="none" stroke="#b6bdc2" stroke-width="3" stroke-linecap="round" stroke-dasharray="0.1 9"/><circle cx="6" cy="${h - 8}" r="5" fill="${ORNU_PINK}"/><g transform="rotate(52 214 18)">${icon("airplane", { x: 198, y: 2, width: 32, colour: ORNU })}</g>`,
  girlOne: portraitOf("p07", "#ffd9b8", wear("vneck", "#b5577a")),
  girlTwo: portraitOf("p03", "#d3f0e4", wear("tee", "#f2b84b")),
  girlThree: portraitOf("p13", "#e3dcfb", wear("jacket", "#2f5d8a")),

  ornuBanner: ornuBanner("#9b4dff", [[22, 30, 13, ORNU_YELLOW], [298, 44, 10, ORNU_PINK], [246, 12, 6, ORNU_YELLOW], [84, 12, 6, "#35c3f0"]]),
  ornuBannerOnWhite: ornuBanner(ORNU_YELLOW, [[22, 34, 11, ORNU_PINK], [298, 44, 10, ORNU], [84, 14, 5, "#35c3f0"]]),
  // The middle phone is drawn last because it overlaps each of the others by 4: they end at 116
  // and begin at 204, while it spans 112 to 208.
  qelBanner: () => `<ellipse cx="160" cy="164" rx="150" ry="96" fill="${QEL}" fill-opacity=".28"/>${circles([[28, 40, 8, "#f826a0"], [292, 34, 10, QEL]])}${streamingPhone("p08", { x: 34, y: 42, width: 82, height: 170 }, "#7fd6c9", wear("hoodie", "#39414f"))}${streamingPhone("p31", { x: 204, y: 42, width: 82, height: 170 }, "#ffc27d", wear("tee", "#f826a0"))}${streamingPhone("p17", { x: 112, y: 12, width: 96, height: 200 }, "#f7a8c8", { ...wear("tee", QEL), mouth: "laugh" })}`,
  yvraBanner: () =>
    `<path d="M10,160 C10,84 76,34 160,34 C244,34 310,84 310,160 Z" fill="${YVRA}"/>${circles([[28, 52, 9, "#e3af49"], [292, 50, 12, "#e3af49", 0.7], [252, 22, 6, YVRA]])}${cast([
      ["p34", 60, 92, 0.37, wear("shirt", "#f4efe8")],
      ["p28", 260, 90, 0.37, wear("turtleneck", "#39414f")],
      ["p33", 124, 82, 0.44, wear("blazer", "#e3af49")],
      ["p16", 200, 82, 0.43, wear("hoodie", "#2f5d8a")],
    ])}`,
  ornuPoster: ({ width: w, height: h }) =>
    `<clipPath id="poster"><rect width="${w}" height="${h}" rx="12"/></clipPath><g clip-path="url(#poster)"><rect width="${w}" height="${h}" fill="${ORNU_PINK}"/><circle cx="${w / 2}" cy="${h}" r="150" fill="${ORNU_YELLOW}"/>${circles([[30, 30, 44, "#ffffff", 0.16], [268, 66, 30, "#ffffff", 0.16]])}${logo("ornu-wordmark", { x: w / 2 - 50, y: 16, width: 100, height: 26 }, "#ffffff")}${cast([
      ["p10", 52, 136, 0.44, wear("hoodie", "#35c3f0")],
      ["p31", 240, 134, 0.43, wear("blouse", ORNU)],
      ["p07", 146, 120, 0.56, { ...wear("tee", "#ffffff", "stripes", ORNU), mouth: "laugh" }],
    ])}</g>`,
  // The middle phone again comes last, here covering 12 of each neighbour.
  qelPoster: ({ width: w, height: h }) =>
    `<clipPath id="poster"><rect width="${w}" height="${h}" rx="12"/></clipPath><g clip-path="url(#poster)"><rect width="${w}" height="${h}" fill="#12d7d4"/>${circles([[20, 190, 90, "#ffffff", 0.18], [270, 40, 70, "#ffffff", 0.18]])}${logo("qel-wordmark", { x: w / 2 - 40, y: 14, width: 80, height: 28 }, "#ffffff")}${streamingPhone("p40", { x: 22, y: 82, width: 84, height: 176 }, "#ffd27d", wear("tee", "#2f5d8a"))}${streamingPhone("p03", { x: 184, y: 82, width: 84, height: 176 }, "#c9b4ff", wear("tee", "#f2b84b"))}${streamingPhone("p13", { x: 94, y: 54, width: 102, height: 210 }, "#ff9fc4", { ...wear("vneck", "#ffffff"), mouth: "laugh" })}</g>`,
  signUpHeader: ({ width: w, height: h }) => ({
    svg: `<defs>${warm("head")}</defs><rect width="${w}" height="${h}" fill="url(#head)"/>${circles([[w * 0.08, h * 0.1, 90, "#ffffff", 0.1], [w * 0.9, h * 0.95, 120, "#ffffff", 0.12], [w * 0.72, h * 0.1, 36, "#ffffff", 0.1], [w * 0.3, h * 1.02, 54, "#ffffff", 0.08]])}`,
    fullColour: true,
  }),
};

// The names come from the length of the cast, so one more person there adds a scene without a
// change here. The numbers start at 1 because liveAvatar takes 1 off.
for (let at = 1; at <= LIVE_CAST.length; at++) scenes[`liveAvatar${at}`] = liveAvatar;
