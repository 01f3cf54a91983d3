// Faces, drawn around the point between the eyes: x to the right, y down. They have the proportions
// of adults: the eyes lie half way between crown and chin.

export const SKINS = {
  porcelain: {
    base: "#f9dcc8",
    shade: "#e9b79b",
    light: "#fff0e4",
    lip: "#d9837a",
    blush: "#f0907f",
  },
  fair: { base: "#f5cdb0", shade: "#dfa381", light: "#ffe4cf", lip: "#cf776c", blush: "#ec8a72" },
  beige: { base: "#ebb993", shade: "#cf9066", light: "#fbd5b5", lip: "#bf6a5c", blush: "#e07f62" },
  tan: { base: "#d9a277", shade: "#b87b50", light: "#efc19b", lip: "#ad5e4e", blush: "#cf7051" },
  olive: { base: "#c68d60", shade: "#a36a40", light: "#dfab80", lip: "#9c5243", blush: "#bd6244" },
  brown: { base: "#a66c45", shade: "#824e2e", light: "#c28a61", lip: "#8a4537", blush: "#a9573a" },
  deep: { base: "#7f4f35", shade: "#5f3723", light: "#9b684a", lip: "#7c3f39", blush: "#8d4431" },
  ebony: { base: "#5f3a2a", shade: "#43271b", light: "#7a4f3c", lip: "#703a38", blush: "#74372a" },
};

/**
 * The colour of the iris for each name that a member's eyes can have.
 */
const EYES = {
  brown: "#5a3720",
  dark: "#3a2418",
  hazel: "#8a6a35",
  green: "#5f8a5c",
  blue: "#5b8fb9",
  grey: "#7d95a3",
};

/** How wide face, jaw and chin are, from the middle, and how low the chin lies. */
export const BUILDS = {
  oval: { face: 70, jaw: 53, chin: 17, chinY: 110 },
  round: { face: 74, jaw: 60, chin: 26, chinY: 106 },
  heart: { face: 72, jaw: 49, chin: 13, chinY: 109 },
  long: { face: 68, jaw: 53, chin: 19, chinY: 117 },
  square: { face: 72, jaw: 62, chin: 30, chinY: 112 },
  strong: { face: 74, jaw: 64, chin: 27, chinY: 117 },
};

/**
 * The outline starts at the crown, y = -104, is widest at y = -12, passes the jaw 32 units above
 * the chin and returns mirrored. For the oval build the right side goes from (70, -12) to (50, 78)
 * and ends at the chin (0, 110). Hence face, jaw and chinY can be changed separately, but the
 * crown is the same for all.
 */
export const headPath = ({ face, jaw, chin, chinY: y }) =>
  `M0,-104 C44,-104 ${face},-68 ${face},-12 C${face},22 ${jaw + 9},54 ${jaw - 3},${y - 32} C${jaw - 17},${y - 8} ${chin + 5},${y} 0,${y} C${-chin - 5},${y} ${17 - jaw},${y - 8} ${3 - jaw},${y - 32} C${-jaw - 9},54 ${-face},22 ${-face},-12 C${-face},-68 -44,-104 0,-104 Z`;

/**
 * Draws one eye around its own middle and then moves it to x. The side is -1 or 1 and multiplies
 * the x of the lids, so 14 is the outer corner of either eye and lies a little higher than the
 * inner one. The id names the clip path and must differ between all eyes in a picture.
 */
function eye(side, x, { eyes, lids = "open", soft }, skin, id) {
  const s = side;
  const shapes = {
    open: `M${-14 * s},2 C${-9 * s},-8 ${6 * s},-10 ${14 * s},-1.5 C${8 * s},6.5 ${-7 * s},7.5 ${-14 * s},2 Z`,
    narrow: `M${-14 * s},2.5 C${-8 * s},-5 ${6 * s},-7.5 ${15 * s},-2.5 C${8 * s},5 ${-7 * s},6 ${-14 * s},2.5 Z`,
    round: `M${-13 * s},2 C${-9 * s},-10 ${6 * s},-11.5 ${13 * s},-1 C${8 * s},8 ${-7 * s},8.5 ${-13 * s},2 Z`,
  };
  // The upper edge alone, left open so that it can be stroked as lashes. Its numbers repeat the
  // first curve of the shape above; if they drift apart, the lashes leave the edge of the eye.
  const upper = {
    open: `M${-14 * s},2 C${-9 * s},-8 ${6 * s},-10 ${14 * s},-1.5`,
    narrow: `M${-14 * s},2.5 C${-8 * s},-5 ${6 * s},-7.5 ${15 * s},-2.5`,
    round: `M${-13 * s},2 C${-9 * s},-10 ${6 * s},-11.5 ${13 * s},-1`,
  }[lids];
  const shape = shapes[lids];
  const colour = EYES[eyes];
  const lash = soft ? "#2a1a16" : "#3b2820";
  // Iris, pupil and the shadow of the lid are clipped to the eye: the iris reaches up to y = -8.6,
  // while the open lid is at about -7, so its top is hidden. The lashes come after the clipped
  // group, or half of their stroke would be cut off. The glint is not mirrored, so the light falls
  // from the same side in both eyes. Narrow eyes have no crease above the lid.
  return `<g transform="translate(${x} 0) scale(1.17)">
<clipPath id="${id}"><path d="${shape}"/></clipPath>
<path d="${shape}" fill="#fdfaf6"/>
<g clip-path="url(#${id})">
<circle cx="0" cy="-1" r="7.6" fill="${colour}"/><circle cx="0" cy="-1" r="7.6" fill="none" stroke="#000" stroke-opacity=".25" stroke-width="1.4"/>
<circle cx="0" cy="-1" r="3.6" fill="#17100d"/><circle cx="2.8" cy="-4" r="1.9" fill="#fff"/>
<path d="${upper}" fill="none" stroke="#000" stroke-opacity=".16" stroke-width="6"/>
</g>
<path d="${upper}" fill="none" stroke="${lash}" stroke-width="${soft ? 3 : 2.2}" stroke-linecap="round"/>
${soft ? `<path d="M${11 * s},-3.5 C${14 * s},-4.5 ${16.5 * s},-6 ${18.5 * s},-8.5" fill="none" stroke="${lash}" stroke-width="2" stroke-linecap="round"/>` : ""}
${lids === "narrow" ? "" : `<path d="M${-11 * s},-7 C${-6 * s},-13.5 ${6 * s},-14.5 ${14 * s},-7" fill="none" stroke="${skin.shade}" stroke-width="1.7" stroke-linecap="round"/>`}
<path d="M${-9 * s},7.5 C${-3 * s},10.5 ${5 * s},10 ${10 * s},6.5" fill="none" stroke="${skin.shade}" stroke-opacity=".7" stroke-width="1.4" stroke-linecap="round"/>
</g>`;
}

/**
 * The lower edge is the upper one moved down by the thickness, 4.2 or 6.5 units, while the outer
 * end at x = 21 is a single point, so the brow tapers towards the temple. A soft brow also sits
 * one unit higher.
 */
function brow(side, x, colour, soft) {
  const s = side;
  const thick = soft ? 4.2 : 6.5;
  return `<path transform="translate(${x} ${soft ? -1 : 0})" d="M${-16 * s},-20 C${-7 * s},-26 ${8 * s},-27 ${21 * s},-16 C${9 * s},${-26 + thick} ${-6 * s},${-25 + thick} ${-15.5 * s},${-20 + thick} Z" fill="${colour}" fill-opacity=".92"/>`;
}

/**
 * Each mouth needs nothing but the lip colour, so a whole skin can be passed or an object with
 * just that field. They are drawn in the coordinates of the head and are not mirrored.
 */
const MOUTHS = {
  smile: ({ lip }) => `
<path d="M-22,71 C-14,67.5 -6,64.5 0,67.2 C6,64.5 14,67.5 22,71 C10,75 -10,75 -22,71 Z" fill="${lip}"/>
<path d="M-21,71.5 C-10,75.5 10,75.5 21,71.5 C14,85 -14,85 -21,71.5 Z" fill="${lip}" fill-opacity=".78"/>
<path d="M-24,69.5 C-20,72.5 -10,75.8 0,75.8 C10,75.8 20,72.5 24,69.5" fill="none" stroke="#5c2522" stroke-opacity=".75" stroke-width="1.8" stroke-linecap="round"/>`,
  // The teeth lie on top of one shape in the lip colour, and the rim that they leave free forms
  // the lips.
  grin: ({ lip }) => `
<path d="M-27,65 C-16,63 -6,62 0,64 C6,62 16,63 27,65 C23,90 -23,90 -27,65 Z" fill="${lip}"/>
<path d="M-24,66.8 C-12,69 12,69 24,66.8 C19,84 -19,84 -24,66.8 Z" fill="#fffdfa"/>
<path d="M-24,66.8 C-12,69 12,69 24,66.8" fill="none" stroke="#5c2522" stroke-opacity=".5" stroke-width="1.3"/>`,
  // Order matters here: lips, the dark inside, the upper teeth and last the tongue, each covering
  // part of the one before.
  laugh: ({ lip }) => `
<path d="M-28,63 C-16,61 -6,60.5 0,62 C6,60.5 16,61 28,63 C26,96 -26,96 -28,63 Z" fill="${lip}"/>
<path d="M-25,65 C-12,67 12,67 25,65 C22,91 -22,91 -25,65 Z" fill="#6e2324"/>
<path d="M-24.5,65 C-12,67 12,67 24.5,65 C23,74 19,77 0,77.5 C-19,77 -23,74 -24.5,65 Z" fill="#fffdfa"/>
<path d="M-13,84 C-6,79.5 6,79.5 13,84 C8,88.5 -8,88.5 -13,84 Z" fill="#d9756d"/>`,
  // Deliberately uneven: the line between the lips ends at y = 71.5 on the left and at 66.5 on the
  // right, which lifts one corner.
  half: ({ lip }) => `
<path d="M-20,72 C-13,68.5 -6,65.5 0,68 C6,65.5 14,67 22,69 C12,75 -8,76 -20,72 Z" fill="${lip}"/>
<path d="M-19,72.5 C-8,76.5 12,75.5 21,69.5 C15,85 -11,85.5 -19,72.5 Z" fill="${lip}" fill-opacity=".78"/>
<path d="M-21,71.5 C-9,77 12,75.8 25,66.5" fill="none" stroke="#5c2522" stroke-opacity=".75" stroke-width="1.8" stroke-linecap="round"/>`,
};

/** A beard. The mouth is drawn over it. */
function beard(kind, colour, { face, jaw, chin, chinY }) {
  // The lower edge of the beard, from the left temple round the chin to the right temple. It uses
  // the measures of the head, half a unit wider so that no skin shows beside it. The beard hangs
  // below the chin by grow: a full one on an oval face ends at 110 + 17 = 127.
  const outer = (grow) =>
    `M${-face - 0.5},-4 C${-face},22 ${-jaw - 10},54 ${2 - jaw},${chinY - 30} C${15 - jaw},${chinY - 4 + grow} ${-chin - 6},${chinY + grow} 0,${chinY + grow} C${chin + 6},${chinY + grow} ${jaw - 15},${chinY - 4 + grow} ${jaw - 2},${chinY - 30} C${jaw + 10},54 ${face},22 ${face + 0.5},-4`;
  // Continues from the right temple back over the cheeks and above the upper lip, and closes the
  // path. It has no starting point of its own, so it only works directly after outer.
  const cheeks = `C${face - 4},26 ${jaw - 4},42 33,57 C22,52 8,54 0,57 C-8,54 -22,52 -33,57 C${4 - jaw},42 ${4 - face},26 ${-face - 0.5},-4 Z`;
  const moustache =
    "M0,58 C7,53.5 20,55.5 31,67 C22,68.5 9,67 0,64.5 C-9,67 -22,68.5 -31,67 C-20,55.5 -7,53.5 0,58 Z";
  // Stubble and short beards let the skin shine through by their opacity, whereas the full one is
  // solid. No kind, or an unknown one, gives an empty string, so a shaven face needs no special
  // case in the caller.
  switch (kind) {
    case "stubble":
      return `<path d="${outer(0)} ${cheeks}" fill="${colour}" fill-opacity=".2"/>`;
    case "short":
      return `<path d="${outer(3)} ${cheeks}" fill="${colour}" fill-opacity=".78"/>`;
    case "full":
      return `<path d="${outer(17)} ${cheeks}" fill="${colour}"/>`;
    case "moustache":
      return `<path d="${moustache}" fill="${colour}"/>`;
    // Two outlines in one path: the moustache, and a band that runs down beside the mouth and ends
    // 5 units below the chin.
    case "goatee":
      return `<path d="${moustache} M-31,66 C-30,90 -22,${chinY + 5} 0,${chinY + 5} C22,${chinY + 5} 30,90 31,66 C27,74 25,86 14,88 C6,90 -6,90 -14,88 C-25,86 -27,74 -31,66 Z" fill="${colour}" fill-opacity=".9"/>`;
    default:
      return "";
  }
}

/**
 * The lenses are centred on the eyes at -30 and 30. The kinds round and gold get circles, the
 * others a wider shape with a flat top.
 */
function glasses(kind, turn) {
  const colour = {
    round: "#3a2b24",
    square: "#1f2328",
    gold: "#b98a3c",
    sun: "#1f2328",
    clear: "#d98f6a",
  }[kind];
  const lens = (x) =>
    kind === "round" || kind === "gold"
      ? `<circle cx="${x}" cy="2" r="21"/>`
      : `<path d="M${x - 22},-13 C${x - 10},-16 ${x + 10},-16 ${x + 22},-13 C${x + 24},8 ${x + 15},20 ${x},20 C${x - 15},20 ${x - 24},8 ${x - 22},-13 Z"/>`;
  const fill =
    kind === "sun" ? 'fill="#2a2f36" fill-opacity=".93"' : 'fill="#ffffff" fill-opacity=".12"';
  // The whole frame moves with the turn, but the ends of the arms take it off again, so they stay
  // at the ears: with a turn of 6 the left arm is drawn to -76 and lands at -70. Fill and stroke
  // are inherited from the group, which is why the bridge has to switch off the fill and the glare
  // the stroke.
  return `<g transform="translate(${turn} 0)" ${fill} stroke="${colour}" stroke-width="${kind === "gold" ? 2.2 : 3.6}">
${lens(-30)}${lens(30)}<path d="M-9,-3 C-4,-7 4,-7 9,-3 M-52,-5 L${-70 - turn},-9 M52,-5 L${70 - turn},-9" fill="none"/>
${kind === "sun" ? '<path d="M-42,-8 L-30,-8 L-40,8 Z M18,-8 L30,-8 L20,8 Z" fill="#fff" fill-opacity=".18" stroke="none"/>' : ""}</g>`;
}

/** All that lies on the skin of the head. `turn` moves it to the side to which the head looks. */
export function features(
  {
    skin,
    build,
    eyes,
    lids,
    mouth,
    soft,
    browColour,
    hairColour,
    beardKind,
    glassesKind,
    aged,
    freckles,
  },
  turn,
  id,
) {
  // The parts shift by different amounts, which makes a flat face seem to turn. With a turn of 10
  // the eyes, brows and cheeks move by 10, the nose by 13.5 and the mouth by 9, while the beard
  // stays with the outline of the head.
  const t = turn;
  // The bridge leans against the turn by a fraction of it, while the tip keeps its shape.
  const nose = `
<path d="M${-3 - t * 0.2},2 C${-5 - t * 0.3},22 -9,34 -13,43 C-14,51 -6,53 0,54 C-3,40 -1,20 3,2 Z" fill="${skin.shade}" fill-opacity=".28"/>
<path d="M-14,45 C-13,51 -8,51.5 -5,50.5 C-2,53.5 2,53.5 5,50.5 C8,51.5 13,51 14,45" fill="none" stroke="${skin.shade}" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round"/>
<ellipse cx="1.5" cy="39" rx="5.5" ry="6.5" fill="${skin.light}" fill-opacity=".55"/>`;
  // Aged faces get deep folds beside the mouth, lines at the corners of the eyes and on the
  // forehead; the others keep only a short fold on each side.
  const lines = aged
    ? `<path d="M-21,49 C-27,55 -31,62 -32,70 M21,49 C27,55 31,62 32,70 M-51,6 L-58,3 M-51,10 L-57,12 M51,6 L58,3 M51,10 L57,12 M-22,-46 C-8,-49 8,-49 22,-46 M-18,-55 C-6,-58 6,-58 18,-55" fill="none" stroke="${skin.shade}" stroke-width="1.8" stroke-linecap="round" stroke-opacity=".8"/>`
    : `<path d="M-32,62 C-34,65 -34.5,68 -34,71 M32,62 C34,65 34.5,68 34,71" fill="none" stroke="${skin.shade}" stroke-width="1.8" stroke-linecap="round" stroke-opacity=".65"/>`;
  // Five spots on each cheek, mirrored, and two on the nose. The list is fixed, so all freckled
  // members have the same ones.
  const spots = [
    [-38, 28],
    [-30, 33],
    [-24, 27],
    [-44, 35],
    [-34, 40],
    [38, 28],
    [30, 33],
    [24, 27],
    [44, 35],
    [34, 40],
    [-6, 27],
    [7, 30],
  ];
  // Later parts cover earlier ones: the blush lies under freckles and eyes, the beard under the
  // mouth, and the glasses over everything. The suffixes b, l and r make three ids out of one, so
  // id needs to be unique per head only. The beard takes its measures from BUILDS, so the head has
  // to be drawn with the same build, or the two outlines will not meet.
  return `<g transform="translate(${t} 0)">
<radialGradient id="${id}b"><stop stop-color="${skin.blush}" stop-opacity="${soft ? 0.5 : 0.3}"/><stop offset="1" stop-color="${skin.blush}" stop-opacity="0"/></radialGradient>
<ellipse cx="-42" cy="37" rx="23" ry="17" fill="url(#${id}b)"/><ellipse cx="42" cy="37" rx="23" ry="17" fill="url(#${id}b)"/>
${freckles ? spots.map(([x, y]) => `<circle cx="${x}" cy="${y}" r="1.3" fill="${skin.shade}"/>`).join("") : ""}
${lines}${eye(-1, -30, { eyes, lids, soft }, skin, `${id}l`)}${eye(1, 30, { eyes, lids, soft }, skin, `${id}r`)}
${brow(-1, -30, browColour, soft)}${brow(1, 30, browColour, soft)}
<g transform="translate(${t * 0.35} 0)">${nose}</g></g>
${beard(beardKind, hairColour, BUILDS[build])}
<g transform="translate(${t * 0.9} ${aged ? 1 : 0})">${MOUTHS[mouth](soft ? skin : { lip: lipOfMan(skin) })}</g>
${glassesKind ? glasses(glassesKind, t) : ""}`;
}

/** Closer to the colour of the skin than a woman's lips. */
function lipOfMan({ lip, shade }) {
  // Reads one channel from a colour written as #rrggbb; a short form such as #abc would give wrong
  // channels.
  const part = (hex, at) => Number.parseInt(hex.slice(at, at + 2), 16);
  // Takes the mean of lip and shade, channel by channel, starting at 1 to skip the hash sign. For
  // fair skin #cf776c and #dfa381 give #d78d77: (207 + 223) / 2 = 215, which is d7. The padding
  // keeps channels below 16 at two digits, without which the colour would be malformed.
  return `#${[1, 3, 5]
    .map((at) =>
      Math.round((part(lip, at) + part(shade, at)) / 2)
        .toString(16)
        .padStart(2, "0"),
    )
    .join("")}`;
}
