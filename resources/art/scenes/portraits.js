// People in circles and squares, and the figures that stand for members without a picture.

import { icon } from "../glyphs.js";
import { backdrop } from "../people/backdrops.js";
import { MEMBERS } from "../people/members.js";
import { person } from "../people/person.js";

const SILHOUETTE = { ground: "#dfe4e8", figure: "#b6bdc2" };

const member = (id) => MEMBERS.find((one) => one.id === id);

/** One of the demo members, with the point between the eyes at x, y. */
export function bust(id, x, y, scale, look = {}) {
  // Defaults fill in key by key, so clothes with a kind alone keep the pale colour. In the call
  // below, clothes come after look, whose own clothes would otherwise replace this merged object;
  // mouth comes before it, so that a look can change the grin.
  const clothes = { kind: "tee", colour: "#f4efe8", ...look.clothes };
  return `<g transform="translate(${x} ${y}) scale(${scale})">${person(member(id), { mouth: "grin", ...look, clothes })}</g>`;
}

export const wear = (kind, colour, pattern, second) => ({
  clothes: { kind, colour, pattern, second },
});

/** A member's picture in a circle with a white edge. */
export function avatar(id, x, y, radius, ground, look) {
  // The clip path is named after the member, so one picture can hold each member's avatar once.
  // The white disc is 2 larger than the clipped circle, and that rim is what shows as the edge.
  return `<clipPath id="a${id}"><circle cx="${x}" cy="${y}" r="${radius}"/></clipPath><circle cx="${x}" cy="${y}" r="${radius + 2}" fill="#ffffff"/>
<g clip-path="url(#a${id})"><rect x="${x - radius}" y="${y - radius}" width="${2 * radius}" height="${2 * radius}" fill="${ground}"/>${bust(id, x, y - radius * 0.05, radius / 130, look)}</g>`;
}

/** Blurred faces, for pictures that members see only after paying: nobody can be recognised. */
function hidden(avatars, badge, colour) {
  return ({ width, height }) => {
    const blurred = avatars
      .map(([id, x, radius, ground, look], at) => {
        const y = height / 2 - (radius > 22 ? 2 : 0);
        // The clip lies outside the blur, so that the circle keeps a sharp edge around a blurred
        // face. The ground reaches 40 from the centre, past the largest radius used, 26, so its
        // own softened border stays out of sight. Ids use the place in the list: h0, h1 and so on.
        return `<clipPath id="h${at}"><circle cx="${x}" cy="${y}" r="${radius}"/></clipPath><circle cx="${x}" cy="${y}" r="${radius + 2}" fill="#ffffff"/>
<g clip-path="url(#h${at})"><g filter="url(#soft)"><rect x="${x - 40}" y="${y - 40}" width="80" height="80" fill="${ground}"/>${bust(id, x, y - 1, radius / 125, look)}</g></g>`;
      })
      .join("");
    const size = 20;
    const [x, y] = [width / 2 - size / 2, height - size - 1];
    return `<defs><filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="2.6"/></filter></defs>${blurred}
<circle cx="${width / 2}" cy="${y + size / 2}" r="${size / 2 + 1}" fill="#ffffff"/><circle cx="${width / 2}" cy="${y + size / 2}" r="${size / 2 - 0.5}" fill="${colour}"/>${icon(badge, { x: x + 4.5, y: y + 4.5, width: 11, colour: "#ffffff", trim: true })}`;
  };
}

const portraitOf =
  (id, ground, look) =>
  ({ width }) => ({
    svg: `<rect width="${width}" height="${width}" fill="${ground}"/>${bust(id, width / 2, width * 0.46, width / 290, look)}`,
  });

/**
 * The order is the numbering: liveAvatar1 shows the first id. Moving an id gives it another name,
 * with that name's clothes and place; adding one adds a name through the loop at the end of the
 * module.
 */
const LIVE_CAST = [
  "p03",
  "p08",
  "p13",
  "p14",
  "p17",
  "p12",
  "p23",
  "p04",
  "p25",
  "p02",
  "p31",
  "p40",
  "p37",
  "p18",
  "p41",
  "p56",
];
const LIVE_PLACES = ["city", "home", "studio", "cafe", "sunset", "park"];

/** People who stream live, close to the camera in the light of their lamp. */
function liveAvatar({ width, drawing }) {
  // The row's drawing carries the number: liveAvatar7 gives at = 6, so p23 in the city, in a vneck
  // (6 % 4 = 2) of #f826a0 (6 % 5 = 1), turned by -0.6 and laughing.
  const at = Number(drawing.slice("liveAvatar".length)) - 1;
  // Garments cycle by 4 and colours by 5, so a pair returns only after 20 people and the 16 here
  // all differ. Tones cycle by 3 and places by 6, so a place keeps its tones. Each divisor must
  // equal its list's length.
  const tones = [
    ["#ffd9ec", "#d77fb0"],
    ["#d3f6f5", "#5fbfc0"],
    ["#fff0c9", "#e8b45d"],
  ][at % 3];
  const look = {
    ...wear(
      ["tee", "hoodie", "vneck", "jacket"][at % 4],
      ["#00bdbb", "#f826a0", "#39414f", "#f2b84b", "#f4efe8"][at % 5],
    ),
    turn: at % 2 ? 0.6 : -0.6,
    tilt: at % 2 ? 4 : -4,
    mouth: ["laugh", "grin"][at % 2],
  };
  return `<svg width="${width}" height="${width}" viewBox="20 50 360 360">${backdrop(LIVE_PLACES[at % 6], tones, at + 1)}<g transform="translate(200 212) scale(1.08)">${person(member(LIVE_CAST[at]), look)}</g></svg>`;
}

/** The picture that stands for a member who has none. */
const silhouette =
  (hair) =>
  ({ width }) => {
    const { ground, figure } = SILHOUETTE;
    const long = `<path d="M-27,-4 C-29,-34 -14,-42 0,-42 C14,-42 29,-34 27,-4 C27,8 30,16 34,24 C20,32 -20,32 -34,24 C-30,16 -27,8 -27,-4 Z" fill="${figure}"/>`;
    const shoulders =
      hair === "long"
        ? "M-46,66 C-46,40 -26,34 -11,29 L11,29 C26,34 46,40 46,66 Z"
        : "M-52,66 C-52,40 -30,33 -12,28 L12,28 C30,33 52,40 52,66 Z";
    const head = hair === "long" ? "" : `<ellipse cy="-9" rx="24" ry="29" fill="${figure}"/>`;
    // For long hair this paints the neck, the paler face and the front hair, in that order, over
    // the hair behind. Otherwise it is a neck that closes the space between the head, which ends
    // at 20, and the shoulders, which start at 28.
    const gap =
      hair === "long"
        ? `<path d="M-13,12 C-8,20 8,20 13,12 L13,30 C6,38 -6,38 -13,30 Z" fill="${figure}"/><ellipse cy="-8" rx="19" ry="24" fill="#cfd5d9"/><path d="M-20,-10 C-16,-26 -4,-30 6,-32 C14,-28 19,-20 20,-10 C24,-30 12,-38 0,-38 C-12,-38 -24,-30 -20,-10 Z" fill="${figure}"/>`
        : `<rect x="-12" y="10" width="24" height="24" fill="${figure}"/>`;
    return `<rect width="${width}" height="${width}" fill="${ground}"/><g transform="translate(${width / 2} ${width * 0.5}) scale(${width / 118})">${hair === "long" ? long : head}<path d="${shoulders}" fill="${figure}"/>${gap}</g>`;
  };

export const portraits = {
  womanWithoutPicture: silhouette("long"),
  manWithoutPicture: silhouette("short"),
  personWithoutPicture: silhouette("none"),
  seeLikers: hidden(
    [
      ["p13", 21, 19, "#f7c9a8", wear("tee", "#e8604c")],
      ["p14", 85, 19, "#a9cbd6", wear("tee", "#f2b84b")],
      ["p17", 53, 26, "#f2b5b0", wear("tee", "#3d7a5e")],
    ],
    "thumb-up",
    "#00c03a",
  ),
  seeViewers: hidden(
    [
      ["p08", 26, 23, "#a9d3c4", wear("tee", "#2f5d8a")],
      ["p03", 57, 23, "#f7c9a8", wear("tee", "#f4efe8")],
    ],
    "eye",
    "#0d81ff",
  ),
  girlOne: portraitOf("p07", "#ffd9b8", wear("vneck", "#b5577a")),
  girlTwo: portraitOf("p03", "#d3f0e4", wear("tee", "#f2b84b")),
  girlThree: portraitOf("p13", "#e3dcfb", wear("jacket", "#2f5d8a")),
};

// Each name gets the same function, which tells them apart by the row's drawing. The count starts
// at 1 because liveAvatar subtracts 1.
for (let at = 1; at <= LIVE_CAST.length; at++) {
  portraits[`liveAvatar${at}`] = liveAvatar;
}
