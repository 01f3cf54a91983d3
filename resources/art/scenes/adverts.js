// Adverts of the sibling services: people on a field in the brand's colour.

import { icon } from "../glyphs.js";
import { logo } from "./logos.js";
import { bust, wear } from "./portraits.js";
import { BRAND, circles, ORNU, ORNU_PINK, ORNU_YELLOW, phone, QEL, YVRA } from "./shapes.js";

/** A live stream on a phone's screen: a person, the live label, hearts that fly up. */
function streamingPhone(id, at, ground, look) {
  // The screen's size must match what phone leaves inside its default bezel of 0.045 of the width
  // on each side. A phone 82 wide and 170 high gives 74.62 by 162.62, and the content below is
  // placed in those coordinates, from the screen's own top left corner.
  const { x, y, width, height } = at;
  const [w, h] = [width * 0.91, height - width * 0.09];
  // Sizes are shares of w, so the label and hearts keep their shape on phones of other widths. The
  // person comes before them and so lies behind them.
  const content = `<rect width="${w}" height="${h}" fill="${ground}"/>${circles([[w * 0.85, h * 0.12, w * 0.4, "#ffffff", 0.25]])}${bust(id, w / 2, h * 0.42, w / 235, look)}
<rect x="${w * 0.09}" y="${w * 0.1}" width="${w * 0.36}" height="${w * 0.16}" rx="${w * 0.08}" fill="#ff3f63"/><circle cx="${w * 0.17}" cy="${w * 0.18}" r="${w * 0.03}" fill="#ffffff"/><rect x="${w * 0.23}" y="${w * 0.155}" width="${w * 0.15}" height="${w * 0.05}" rx="${w * 0.025}" fill="#ffffff"/>
${icon("heart", { x: w * 0.74, y: h * 0.7, width: w * 0.2, colour: "#ff3f63" })}${icon("heart", { x: w * 0.66, y: h * 0.55, width: w * 0.15, colour: "#ffffff" })}${icon("heart", { x: w * 0.8, y: h * 0.43, width: w * 0.11, colour: "#ffe335" })}`;
  return phone({ x, y, width, height, content, id: `screen${id}` });
}

/**
 * Rows are id, x, y, scale and look, in the order of painting: the outer pair comes first, and the
 * largest person, in the middle, last and in front. The order also picks each one's turn and tilt
 * in cast.
 */
const ORNU_CAST = [
  ["p09", 46, 94, 0.32, wear("tee", ORNU_YELLOW)],
  ["p20", 274, 92, 0.32, wear("shirt", "#35c3f0")],
  ["p07", 102, 88, 0.35, wear("vneck", "#ffffff")],
  ["p18", 218, 86, 0.35, wear("jacket", ORNU_PINK)],
  ["p25", 160, 82, 0.39, { ...wear("tee", "#22c98b"), mouth: "laugh" }],
];
/**
 * The place in the list chooses the pose: lists alternate between left and right, so these pairs
 * get opposite turns, and a fifth person gets 0 and 0. The look is spread last, so a turn or tilt
 * of its own wins.
 */
const cast = (people) =>
  people
    .map(([id, x, y, scale, look], at) =>
      bust(id, x, y, scale, {
        turn: [0.6, -0.6, 0.5, -0.5, 0][at % 5],
        tilt: [-4, 4, -3, 3, 0][at % 5],
        ...look,
      }),
    )
    .join("");

function ornuBanner(sun, spots) {
  return () =>
    `<circle cx="160" cy="160" r="138" fill="${sun}"/>${circles(spots)}${cast(ORNU_CAST)}`;
}

export const adverts = {
  bannerLeft: () =>
    `${bust("p18", 86, 36, 0.25, { ...wear("jacket", "#35c3f0"), turn: 0.7, tilt: 3 })}${bust("p25", 40, 42, 0.26, { ...wear("tee", ORNU_YELLOW), turn: 0.7, tilt: -4, mouth: "laugh" })}`,
  bannerRightWoman: ({ width }) =>
    bust("p09", width / 2, 50, 0.34, {
      ...wear("blouse", ORNU_PINK),
      turn: -0.7,
      tilt: -4,
      mouth: "laugh",
    }),
  bannerRightMan: ({ width }) =>
    bust("p08", width / 2, 52, 0.33, {
      ...wear("shirt", ORNU_YELLOW),
      turn: -0.7,
      tilt: -3,
      mouth: "laugh",
    }),
  // The ellipse's top lies 120 above the lower edge. Being 1.04 times as wide as the picture, it
  // still stands about 11 high at the sides. It follows the picture's size, whereas the circles
  // and people have fixed places.
  countdownCrowd: ({ width: w, height: h }) => ({
    svg: `<rect width="${w}" height="${h}" fill="#ffffff"/><ellipse cx="${w / 2}" cy="${h + 30}" rx="${w * 0.52}" ry="150" fill="#ffe9d6"/>${circles(
      [
        [60, 46, 9, ORNU_YELLOW],
        [340, 36, 12, QEL],
        [210, 16, 7, ORNU_PINK],
        [120, 26, 6, BRAND],
        [292, 62, 6, ORNU],
      ],
    )}${cast([
      ["p19", 52, 118, 0.42, wear("tee", "#f2b84b")],
      ["p24", 352, 116, 0.42, wear("shirt", "#35618e")],
      ["p13", 124, 106, 0.46, wear("vneck", "#3d7a5e")],
      ["p14", 280, 104, 0.46, wear("hoodie", "#8227ff")],
      ["p23", 202, 98, 0.52, { ...wear("tee", "#e8604c"), mouth: "laugh" }],
    ])}`,
  }),
  ornuBanner: ornuBanner("#9b4dff", [
    [22, 30, 13, ORNU_YELLOW],
    [298, 44, 10, ORNU_PINK],
    [246, 12, 6, ORNU_YELLOW],
    [84, 12, 6, "#35c3f0"],
  ]),
  ornuBannerOnWhite: ornuBanner(ORNU_YELLOW, [
    [22, 34, 11, ORNU_PINK],
    [298, 44, 10, ORNU],
    [84, 14, 5, "#35c3f0"],
  ]),
  // The middle phone is painted last because it covers 4 points of each neighbour: they span 34 to
  // 116 and 204 to 286, it spans 112 to 208. All three end at 212. Each needs a different member,
  // as the id also names the clip path of the screen.
  qelBanner: () =>
    `<ellipse cx="160" cy="164" rx="150" ry="96" fill="${QEL}" fill-opacity=".28"/>${circles([
      [28, 40, 8, "#f826a0"],
      [292, 34, 10, QEL],
    ])}${streamingPhone("p08", { x: 34, y: 42, width: 82, height: 170 }, "#7fd6c9", wear("hoodie", "#39414f"))}${streamingPhone("p31", { x: 204, y: 42, width: 82, height: 170 }, "#ffc27d", wear("tee", "#f826a0"))}${streamingPhone("p17", { x: 112, y: 12, width: 96, height: 200 }, "#f7a8c8", { ...wear("tee", QEL), mouth: "laugh" })}`,
  yvraBanner: () =>
    `<path d="M10,160 C10,84 76,34 160,34 C244,34 310,84 310,160 Z" fill="${YVRA}"/>${circles([
      [28, 52, 9, "#e3af49"],
      [292, 50, 12, "#e3af49", 0.7],
      [252, 22, 6, YVRA],
    ])}${cast([
      ["p34", 60, 92, 0.37, wear("shirt", "#f4efe8")],
      ["p28", 260, 90, 0.37, wear("turtleneck", "#39414f")],
      ["p33", 124, 82, 0.44, wear("blazer", "#e3af49")],
      ["p16", 200, 82, 0.43, wear("hoodie", "#2f5d8a")],
    ])}`,
  // The clip rounds the corners and cuts off what reaches past the poster, such as the lower half
  // of the yellow circle, whose centre lies on the lower edge.
  ornuPoster: ({ width: w, height: h }) =>
    `<clipPath id="poster"><rect width="${w}" height="${h}" rx="12"/></clipPath><g clip-path="url(#poster)"><rect width="${w}" height="${h}" fill="${ORNU_PINK}"/><circle cx="${w / 2}" cy="${h}" r="150" fill="${ORNU_YELLOW}"/>${circles(
      [
        [30, 30, 44, "#ffffff", 0.16],
        [268, 66, 30, "#ffffff", 0.16],
      ],
    )}${logo("ornu-wordmark", { x: w / 2 - 50, y: 16, width: 100, height: 26 }, "#ffffff")}${cast([
      ["p10", 52, 136, 0.44, wear("hoodie", "#35c3f0")],
      ["p31", 240, 134, 0.43, wear("blouse", ORNU)],
      ["p07", 146, 120, 0.56, { ...wear("tee", "#ffffff", "stripes", ORNU), mouth: "laugh" }],
    ])}</g>`,
  // The phones spread evenly about x = 145, so they sit under the centred word mark when the
  // picture is 290 wide. The middle one, from 94 to 196, is painted last and covers 12 points of
  // each neighbour.
  qelPoster: ({ width: w, height: h }) =>
    `<clipPath id="poster"><rect width="${w}" height="${h}" rx="12"/></clipPath><g clip-path="url(#poster)"><rect width="${w}" height="${h}" fill="#12d7d4"/>${circles(
      [
        [20, 190, 90, "#ffffff", 0.18],
        [270, 40, 70, "#ffffff", 0.18],
      ],
    )}${logo("qel-wordmark", { x: w / 2 - 40, y: 14, width: 80, height: 28 }, "#ffffff")}${streamingPhone("p40", { x: 22, y: 82, width: 84, height: 176 }, "#ffd27d", wear("tee", "#2f5d8a"))}${streamingPhone("p03", { x: 184, y: 82, width: 84, height: 176 }, "#c9b4ff", wear("tee", "#f2b84b"))}${streamingPhone("p13", { x: 94, y: 54, width: 102, height: 210 }, "#ff9fc4", { ...wear("vneck", "#ffffff"), mouth: "laugh" })}</g>`,
};
