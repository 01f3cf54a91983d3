// The members of the demo world, as their faces are made up.
// gender, skin, build, hair, hair colour, eyes, lids, mouth, and what else there is to see.

const F = "FEMALE";
/**
 * memberLook only compares with "FEMALE", so everybody else chooses from the men's clothes.
 */
const M = "MALE";

/**
 * The columns are read by position, so their order must match the destructuring in MEMBERS. The
 * order of the rows counts too: the id comes from it, so a row put in the middle renames all
 * members after it. New ones belong at the end. The last column holds only what a member has
 * beyond the eight fixed traits.
 */
const ROWS = [
  [F, "fair", "oval", "wavy", "chestnut", "green", "open", "grin", { earrings: "studs" }],
  [M, "beige", "strong", "quiff", "brown", "hazel", "open", "grin", { beard: "stubble" }],
  [F, "brown", "heart", "curly", "black", "dark", "round", "laugh", { earrings: "hoops" }],
  [M, "ebony", "oval", "shortAfro", "black", "dark", "open", "grin", { beard: "short" }],
  [F, "porcelain", "round", "bob", "auburn", "blue", "round", "smile", { freckles: true }],
  [M, "fair", "square", "part", "blond", "blue", "open", "grin", {}],
  [F, "beige", "oval", "straight", "black", "dark", "narrow", "grin", {}],
  [M, "olive", "long", "tousled", "espresso", "brown", "open", "laugh", { beard: "stubble" }],
  [F, "deep", "oval", "locs", "black", "dark", "open", "grin", { earrings: "hoops" }],
  [M, "porcelain", "oval", "fringe", "ginger", "green", "round", "grin", { freckles: true }],
  [F, "tan", "heart", "ponytail", "espresso", "brown", "open", "laugh", { earrings: "studs" }],
  [M, "tan", "square", "crop", "black", "dark", "narrow", "grin", {}],
  [F, "fair", "long", "lob", "blond", "blue", "open", "grin", {}],
  [M, "deep", "strong", "buzz", "black", "dark", "open", "grin", { beard: "goatee" }],
  [F, "olive", "round", "hijab", "espresso", "brown", "round", "smile", { hatColour: "#4f7f8f" }],
  [M, "fair", "long", "swept", "chestnut", "grey", "open", "smile", { beard: "full" }],
  [F, "porcelain", "heart", "straight", "ginger", "green", "open", "laugh", { freckles: true }],
  [M, "brown", "oval", "turban", "black", "brown", "open", "grin", { beard: "full", hatColour: "#d9772f" }],
  [F, "ebony", "oval", "bun", "black", "dark", "open", "laugh", { earrings: "hoops" }],
  [M, "beige", "round", "crop", "espresso", "brown", "round", "laugh", { glasses: "round" }],
  [F, "beige", "square", "pixie", "platinum", "grey", "open", "grin", { earrings: "studs" }],
  [M, "fair", "strong", "receding", "grey", "blue", "open", "grin", { aged: true, beard: "short" }],
  [F, "tan", "oval", "wavy", "espresso", "hazel", "open", "grin", { earrings: "hoops" }],
  [M, "ebony", "square", "bald", "black", "dark", "open", "laugh", { beard: "short", glasses: "square" }],
  [F, "fair", "round", "curly", "ginger", "blue", "round", "grin", { glasses: "gold", freckles: true }],
  [M, "olive", "strong", "part", "black", "dark", "open", "grin", { beard: "moustache" }],
  [F, "brown", "round", "straight", "black", "dark", "open", "smile", { earrings: "studs" }],
  [M, "porcelain", "long", "quiff", "sand", "blue", "open", "grin", { glasses: "clear" }],
  [F, "fair", "oval", "lob", "silver", "blue", "open", "grin", { aged: true, earrings: "studs" }],
  [M, "tan", "oval", "topknot", "espresso", "brown", "open", "grin", { beard: "full" }],
  [F, "deep", "heart", "afro", "black", "brown", "round", "grin", { earrings: "hoops" }],
  [M, "beige", "square", "fringe", "black", "dark", "narrow", "smile", { glasses: "round" }],
  [F, "beige", "long", "bun", "chestnut", "green", "open", "grin", { glasses: "round" }],
  [M, "brown", "strong", "crop", "black", "brown", "open", "grin", { beard: "stubble" }],
  [F, "porcelain", "oval", "bob", "black", "grey", "open", "grin", { earrings: "studs" }],
  [M, "fair", "round", "beanie", "brown", "hazel", "open", "grin", { beard: "short", hatColour: "#c9573f" }],
  [F, "olive", "heart", "wavy", "black", "dark", "open", "laugh", {}],
  [M, "deep", "long", "shortAfro", "black", "dark", "round", "laugh", {}],
  [F, "fair", "square", "ponytail", "blond", "blue", "open", "grin", { earrings: "studs" }],
  [M, "fair", "oval", "tousled", "blond", "green", "open", "grin", {}],
  [F, "tan", "round", "bob", "espresso", "brown", "narrow", "laugh", {}],
  [M, "olive", "square", "receding", "black", "brown", "open", "grin", { aged: true, glasses: "square" }],
  [F, "ebony", "heart", "curly", "black", "dark", "open", "grin", { earrings: "hoops" }],
  [M, "beige", "oval", "swept", "espresso", "brown", "open", "grin", { beard: "goatee" }],
  [F, "porcelain", "long", "wavy", "blond", "green", "open", "grin", { earrings: "hoops" }],
  [M, "porcelain", "strong", "buzz", "sand", "blue", "open", "grin", { beard: "short", beardColour: "#b98a55" }],
  [F, "brown", "oval", "braid", "black", "brown", "open", "grin", { earrings: "studs" }],
  [M, "tan", "long", "quiff", "black", "dark", "narrow", "grin", {}],
  [F, "beige", "heart", "straight", "brown", "hazel", "round", "laugh", {}],
  [M, "ebony", "strong", "cap", "black", "dark", "open", "grin", { beard: "goatee", hatColour: "#35618e" }],
  [F, "fair", "round", "pixie", "auburn", "green", "round", "grin", { glasses: "square", earrings: "studs" }],
  [M, "fair", "square", "part", "silver", "grey", "open", "smile", { aged: true }],
  [F, "olive", "oval", "curly", "espresso", "hazel", "open", "laugh", { earrings: "hoops" }],
  [M, "brown", "round", "tousled", "black", "dark", "round", "grin", { beard: "stubble" }],
  [F, "tan", "oval", "hijab", "espresso", "dark", "open", "grin", { hatColour: "#b5657d" }],
  [M, "fair", "strong", "crop", "chestnut", "blue", "open", "laugh", { beard: "stubble" }],
  [F, "deep", "round", "bob", "black", "dark", "open", "grin", { earrings: "studs", glasses: "gold" }],
  [M, "deep", "oval", "bald", "black", "brown", "open", "grin", { beard: "full" }],
  [F, "porcelain", "heart", "lob", "rose", "blue", "round", "grin", { earrings: "hoops", browColour: "#7d5a4a" }],
  [M, "olive", "oval", "fringe", "espresso", "green", "open", "grin", {}],
  [F, "beige", "oval", "ponytail", "auburn", "hazel", "open", "grin", { freckles: true, earrings: "studs" }],
  [M, "porcelain", "round", "quiff", "auburn", "hazel", "open", "laugh", { beard: "full" }],
  [F, "fair", "long", "straight", "platinum", "blue", "open", "smile", { earrings: "studs", browColour: "#a58a5c" }],
  [M, "tan", "strong", "part", "espresso", "brown", "open", "laugh", { glasses: "clear", beard: "stubble" }],
  [F, "brown", "heart", "wavy", "espresso", "dark", "open", "grin", { earrings: "studs" }],
  [M, "beige", "long", "topknot", "black", "dark", "narrow", "smile", { beard: "moustache" }],
  [F, "beige", "round", "lob", "grey", "brown", "open", "laugh", { aged: true, glasses: "round", earrings: "studs" }],
  [M, "ebony", "long", "crop", "black", "dark", "open", "smile", { glasses: "round", beard: "short" }],
  [F, "tan", "heart", "pixie", "black", "dark", "narrow", "grin", { earrings: "hoops" }],
  [M, "fair", "oval", "swept", "sand", "green", "open", "grin", { beard: "short" }],
];

/**
 * Ids start at p01, for index 0. The optional traits are spread last, so one of them would win
 * over a fixed trait of the same name. What a row does not mention stays undefined, which counts
 * as absent.
 */
export const MEMBERS = ROWS.map(([gender, skin, build, hair, hairColour, eyes, lids, mouth, more], index) => ({
  id: `p${String(index + 1).padStart(2, "0")}`,
  ...{ gender, skin, build, hair, hairColour, eyes, lids, mouth, ...more },
}));

/**
 * The names have to be keys of the table in clothes.js. With 8 garments and a step of 3 per member
 * in memberLook, eight members in a row get eight different ones; a length divisible by 3 would
 * leave some garments out.
 */
const WOMEN_WEAR = ["blouse", "tee", "tank", "blazer", "turtleneck", "vneck", "jacket", "shirt"];
/**
 * Seven garments, again not divisible by the step of 3.
 */
const MEN_WEAR = ["tee", "shirt", "jacket", "hoodie", "blazer", "turtleneck", "vneck"];
/**
 * Twelve colours, used for clothes in steps of 5 and for hats in steps of 7. Neither shares a
 * divisor with 12, so both walks reach every colour.
 */
const CLOTH = ["#e8604c", "#2f5d8a", "#f4efe8", "#3d7a5e", "#f2b84b", "#39414f", "#b5577a", "#7fa8c9", "#8c5a3c", "#5c8f97", "#e59a86", "#5d4a7a"];
/**
 * The gaps are intended: undefined means plain cloth, and four of the seven places are plain.
 */
const PRINTS = ["stripes", undefined, undefined, "checks", undefined, "dots", undefined];
/**
 * Pairs of a light and a dark tone, in the order in which backdrops.js takes them apart.
 */
const TONES = [
  ["#ffe0c2", "#f0a37c"],
  ["#fbd3cd", "#dc8585"],
  ["#f9e7bd", "#e3b15f"],
  ["#d5ebe4", "#7fb3aa"],
  ["#dfe5f6", "#93a3cf"],
  ["#f2ddea", "#c78db0"],
];
/**
 * Keys of the table in backdrops.js. The studio stands here twice and so comes up twice as often
 * as any other place.
 */
const PLACES = ["studio", "beach", "cafe", "park", "home", "sunset", "flowers", "studio", "mountains", "city", "snow"];
/**
 * Used for the second and third picture only; the first shows the member's own mouth. The names
 * are keys of the table in face.js.
 */
const MOUTHS = ["grin", "smile", "laugh", "grin", "half"];

/** One of the three pictures of a member: the same face on another day. */
export function memberLook(member, index, picture) {
  const wears = member.gender === "FEMALE" ? WOMEN_WEAR : MEN_WEAR;
  // With a hijab the garment depends on the picture alone, which keeps tank tops and other open
  // necklines out.
  const covered = member.hair === "hijab";
  // Picks from a list without chance, so the same member and picture give the same result on every
  // run. The step moves on from member to member, the shift from picture to picture; a shift left
  // out counts as 1. For at(MOUTHS, 2) with index 3 and picture 1 this is (6 + 1) % 5 = 2, a
  // laugh.
  const at = (list, step, shift = 0) => list[(index * step + picture * (shift || 1)) % list.length];
  // A man with index 1 wears entries 3, 5 and 7 % 7 = 0 in his three pictures: hoodie, turtleneck
  // and tee.
  const kind = covered ? ["blouse", "shirt", "jacket"][picture] : at(wears, 3, 2);
  // After 11 members the steps of 7 would repeat, so each further round of the list is shifted by
  // 3 more. Index 12 with picture 1 gives (84 + 3 + 4) % 11 = 3, the park.
  const place = PLACES[(index * 7 + Math.floor(index / PLACES.length) * 3 + picture * 4) % PLACES.length];
  // The three pictures lie 4 apart in a list of 12, so a member never wears the same colour twice.
  // Trimmings are cream, except on cream cloth, where they turn blue to stay visible.
  const colour = at(CLOTH, 5, 4);
  // The picture must be 0, 1 or 2, as several values come from lists of three. Picture 0 keeps the
  // member's own mouth and hat colour. The seed is different for each pair of index and picture,
  // so no two backdrops share one. Sunglasses replace the member's own glasses in picture 1 of
  // every fifth member, from index 2 on, but not in the city. Turn and sideways shift change sign
  // with every second member, the tilt with every third, so neighbours do not pose alike. An x of
  // 200 is the middle of the picture.
  return {
    place,
    tones: at(TONES, 1, 2),
    seed: index * 3 + picture + 1,
    clothes: { kind, colour, second: colour === "#f4efe8" ? "#2f5d8a" : "#f4efe8", pattern: ["tee", "blouse", "shirt"].includes(kind) ? at(PRINTS, 2, 3) : undefined },
    hatColour: picture ? at(CLOTH, 7, 5) : member.hatColour,
    mouth: picture ? at(MOUTHS, 2) : member.mouth,
    glasses: picture === 1 && index % 5 === 2 && place !== "city" ? "sun" : member.glasses,
    turn: [0.4, -0.9, 0.8][picture] * (index % 2 ? 1 : -1),
    tilt: [2, -4, 5][picture] * (index % 3 === 1 ? -1 : 1),
    scale: [1.3, 1.12, 1.46][picture],
    x: 200 + [0, 14, -10][picture] * (index % 2 ? 1 : -1),
    y: [226, 232, 236][picture],
  };
}
