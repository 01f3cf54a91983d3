// Clothes, in the coordinates of face.js. They begin where the neck ends, at about y = 150, and go
// on below the edge of the picture.

/** The garment's outline: shoulders `s` from the middle, neck hole `n` wide and `deep`. */
function body(s, n, deep) {
  // The right side from the hem up to the shoulder. The left side below is its mirror image with
  // the signs turned round and the points in reverse order, so both have to be changed together.
  const side = `C${s + 34},240 ${s + 12},190 ${s - 22},176`;
  // The path runs from the right hem over the neck hole to the left hem. Here deep is the height
  // of the control points and not of the cloth: the curve covers three quarters of the way from
  // 151, so 190 gives a lowest point of about 180.
  return `M${s + 44},640 ${side} L${n},151 C${n - 3},${deep} ${3 - n},${deep} ${-n},151 L${22 - s},176 C${-s - 12},190 ${-s - 34},240 ${-s - 44},640 Z`;
}

/**
 * Unlike in the round neck, the outline passes through the point (0, deep), so deep is the real
 * tip of the neckline.
 */
const vNeck = (s, n, deep) =>
  `M${s + 44},640 C${s + 34},240 ${s + 12},190 ${s - 22},176 L${n},151 C${n - 4},165 12,${deep - 16} 0,${deep} C-12,${deep - 16} ${4 - n},165 ${-n},151 L${22 - s},176 C${-s - 12},190 ${-s - 34},240 ${-s - 44},640 Z`;

/**
 * Black at low opacity darkens whatever colour lies below, so shadows need no colour of their own.
 */
const shade = (path) => `<path d="${path}" fill="#000" fill-opacity=".12"/>`;
const seam = (path, width = 2) =>
  `<path d="${path}" fill="none" stroke="#000" stroke-opacity=".16" stroke-width="${width}" stroke-linecap="round"/>`;
/**
 * One crease on either side, 34 units inside the shoulder, so they move outwards with broader
 * shoulders.
 */
const folds = (s) =>
  seam(
    `M${s - 34},250 C${s - 28},300 ${s - 30},340 ${s - 24},400 M${34 - s},250 C${28 - s},300 ${30 - s},340 ${24 - s},400`,
    3,
  );

/** Patterns tile a garment; `id` keeps those of several people in one picture apart. */
const PATTERNS = {
  // Only 10 of the 26 units are painted; the rest is transparent and shows the cloth. The tile is
  // measured in the units of the drawing, so stripes stay equally wide on any garment.
  stripes: (id, colour) =>
    `<pattern id="${id}" width="40" height="26" patternUnits="userSpaceOnUse"><rect width="40" height="10" fill="${colour}"/></pattern>`,
  // The second dot is shifted by half a tile, 13 units, in both directions, which staggers the
  // rows. Both lie wholly inside the tile, since 20 + 3.4 is less than 26, so none is cut.
  dots: (id, colour) =>
    `<pattern id="${id}" width="26" height="26" patternUnits="userSpaceOnUse"><circle cx="7" cy="7" r="3.4" fill="${colour}"/><circle cx="20" cy="20" r="3.4" fill="${colour}"/></pattern>`,
  // The bands are half transparent, so where two of them cross the colour covers three quarters
  // and the check appears.
  checks: (id, colour) =>
    `<pattern id="${id}" width="34" height="34" patternUnits="userSpaceOnUse"><rect width="11" height="34" fill="${colour}" fill-opacity=".5"/><rect width="34" height="11" fill="${colour}" fill-opacity=".5"/><rect x="21" width="2" height="34" fill="#fff" fill-opacity=".35"/><rect y="21" width="34" height="2" fill="#fff" fill-opacity=".35"/></pattern>`,
};

/** `s`: half the shoulders, `n`: half the neck, `colour` and `second`: of cloth and trimmings. */
const CLOTHES = {
  // The seam repeats the curve of the neck hole, with n + 12 and 190 worked into its numbers. If
  // one changes, the other has to follow, and the same goes for the V-neck below.
  tee: ({ s, n }) => ({
    shape: body(s, n + 12, 190),
    over: seam(`M${-n - 12},151 C${-n - 9},190 ${n + 9},190 ${n + 12},151`, 5) + folds(s),
  }),
  vneck: ({ s, n }) => ({
    shape: vNeck(s, n + 12, 218),
    over:
      seam(`M${-n - 12},151 C${-n - 8},165 -12,202 0,218 C12,202 ${n + 8},165 ${n + 12},151`, 5) +
      folds(s),
  }),
  // The collar rises to y = 112, far above the 151 where the other necklines start.
  turtleneck: ({ s, n }) => ({
    shape: `M${s + 44},640 C${s + 34},240 ${s + 12},190 ${s - 22},176 L${n + 8},150 L${n + 4},112 C${n - 8},122 ${8 - n},122 ${-n - 4},112 L${-n - 8},150 L${22 - s},176 C${-s - 12},190 ${-s - 34},240 ${-s - 44},640 Z`,
    over: seam(`M${-n - 10},152 C${-n},166 ${n},166 ${n + 10},152`, 4) + folds(s),
  }),
  // The collar is painted in the plain colour as part of the top layer, so it covers a pattern and
  // stays free of it.
  shirt: ({ s, n, colour }) => ({
    shape: vNeck(s, n + 10, 208),
    over: `${seam("M3,208 L3,640", 2)}${[236, 272, 308].map((y) => `<circle cx="10" cy="${y}" r="3" fill="#000" fill-opacity=".25"/>`).join("")}${folds(s)}
<path d="M${-n - 2},136 L${-n - 20},158 L-26,206 L0,200 C-14,184 ${-n + 2},164 ${-n - 2},136 Z M${n + 2},136 L${n + 20},158 L26,206 L0,200 C14,184 ${n - 2},164 ${n + 2},136 Z" fill="${colour}" stroke="#000" stroke-opacity=".14" stroke-width="1.6" stroke-linejoin="round"/>`,
  }),
  // The two fronts are separate outlines that leave a gap, 12 units wide from y = 330 down and
  // wider above, through which the garment underneath is seen. The white default applies when
  // second is undefined.
  blazer: ({ s, n, second = "#ffffff" }) => ({
    under: `<path d="${vNeck(s, n + 10, 214)}" fill="${second}"/>`,
    shape: `M${s + 50},640 C${s + 38},236 ${s + 16},186 ${s - 18},172 L${n + 18},148 C${n + 10},190 34,250 6,330 L6,640 Z M${-s - 50},640 C${-s - 38},236 ${-s - 16},186 ${18 - s},172 L${-n - 18},148 C${-n - 10},190 -34,250 -6,330 L-6,640 Z`,
    over: `<path d="M${n + 18},148 C${n + 10},190 34,250 6,330 L30,296 L62,236 L46,226 L66,212 C64,190 ${n + 34},166 ${n + 18},148 Z M${-n - 18},148 C${-n - 10},190 -34,250 -6,330 L-30,296 L-62,236 L-46,226 L-66,212 C-64,190 ${-n - 34},166 ${-n - 18},148 Z" fill="#000" fill-opacity=".16"/>${folds(s)}`,
  }),
  // The hood is a layer of its own, to be drawn before the head. It is painted once in the colour
  // and once more as a shadow, so it looks darker than the front.
  hoodie: ({ s, n, colour }) => ({
    behind: `<path d="M${-n - 40},172 C${-n - 46},120 ${-n - 10},104 0,104 C${n + 10},104 ${n + 46},120 ${n + 40},172 Z" fill="${colour}"/>${shade(`M${-n - 40},172 C${-n - 46},120 ${-n - 10},104 0,104 C${n + 10},104 ${n + 46},120 ${n + 40},172 Z`)}`,
    shape: vNeck(s, n + 16, 204),
    over: `${shade(`M${-n - 16},149 C${-n - 40},150 ${-n - 44},176 ${-n - 24},196 C-30,214 -10,220 0,206 C-12,190 ${-n - 10},170 ${-n - 16},149 Z M${n + 16},149 C${n + 40},150 ${n + 44},176 ${n + 24},196 C30,214 10,220 0,206 C12,190 ${n + 10},170 ${n + 16},149 Z`)}<path d="M-20,208 L-23,268 M20,208 L23,262" stroke="#fff" stroke-opacity=".85" stroke-width="4" stroke-linecap="round"/>${folds(s)}`,
  }),
  // Neckline and straps have fixed places, from 48 to 74 on each side, and ignore the width of the
  // neck; only the sides follow the shoulders.
  tank: ({ s }) => ({
    shape: `M${s - 4},640 C${s - 8},320 ${s - 14},262 ${s - 32},236 C82,222 74,196 74,170 L48,160 C48,196 30,214 0,214 C-30,214 -48,196 -48,160 L-74,170 C-74,196 -82,222 ${32 - s},236 C${14 - s},262 ${8 - s},320 ${4 - s},640 Z`,
    over: seam("M-48,161 C-48,196 -30,214 0,214 C30,214 48,196 48,161", 4) + folds(s),
  }),
  blouse: ({ s, n }) => ({
    shape: vNeck(s, n + 26, 236),
    over: `${seam(`M${-n - 26},155 C${-n - 20},180 -12,220 0,236 C12,220 ${n + 20},180 ${n + 26},155`, 4)}${seam("M0,236 L0,640", 2)}${folds(s)}`,
  }),
  // The front edges run at about 40 units from the middle, so a wide strip of the shirt below
  // stays visible. The collar is drawn last in the colour of the jacket.
  jacket: ({ s, n, colour, second = "#ffffff" }) => ({
    under: `<path d="${body(s, n + 12, 190)}" fill="${second}"/>`,
    shape: `M${s + 50},640 C${s + 38},236 ${s + 16},186 ${s - 18},172 L${n + 20},148 C44,200 46,300 40,640 Z M${-s - 50},640 C${-s - 38},236 ${-s - 16},186 ${18 - s},172 L${-n - 20},148 C-44,200 -46,300 -40,640 Z`,
    over: `<path d="M${n + 10},138 L${n + 36},160 L70,222 L36,212 C40,186 ${n + 12},164 ${n + 10},138 Z M${-n - 10},138 L${-n - 36},160 L-70,222 L-36,212 C-40,186 ${-n - 12},164 ${-n - 10},138 Z" fill="${colour}" stroke="#000" stroke-opacity=".2" stroke-width="2" stroke-linejoin="round"/>${seam("M56,226 C58,290 58,350 54,640 M-56,226 C-58,290 -58,350 -54,640", 1.6)}${folds(s)}`,
  }),
};

/**
 * Returns two pieces of markup, because the head has to go between them: behind is drawn before
 * it, front after the neck. An unknown kind or pattern throws. The id must be unique within the
 * picture, as the cloth finds its pattern by it.
 */
export function clothes({ kind, colour, second, pattern }, s, n, id) {
  const made = CLOTHES[kind]({ s, n, colour, second });
  const cloth = `<path d="${made.shape}" fill="${colour}"/>`;
  // The pattern lies over the plain cloth, because its tiles are partly transparent, and it
  // follows the shape only, not what is worn underneath.
  const tiled = pattern
    ? `<defs>${PATTERNS[pattern](id, second ?? "#ffffff")}</defs><path d="${made.shape}" fill="url(#${id})"/>`
    : "";
  // From bottom to top: what is worn underneath, cloth, pattern, seams and folds. A garment may
  // leave out behind and under, but it must give over, or the word "undefined" would end up in the
  // markup.
  return { behind: made.behind ?? "", front: (made.under ?? "") + cloth + tiled + made.over };
}
