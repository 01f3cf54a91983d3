// What lies behind people in upright pictures, 400 x 711: lively at the top and the sides, since
// the person stands in the middle.

import { randomFromNumber } from "../random.js";

/**
 * The helpers and the background use these two constants, but the scenes also write 400 and 711
 * straight into their paths, so changing the constants alone would not resize a picture.
 */
const WIDTH = 400;
const HEIGHT = 711;

/**
 * Calls `draw` in rising order of index, which matters where it takes random numbers. It may
 * return an empty string to leave an item out.
 */
const repeat = (count, draw) => Array.from({ length: count }, (_, index) => draw(index)).join("");

/**
 * The point (x, y) is the centre of the left puff, not of the cloud, which reaches from 20 left to
 * 71 right of it before scaling. A cloud at x 40 with size 0.9 thus covers about 22 to 104.
 */
const cloud = (x, y, size, opacity = 0.85) =>
  `<g transform="translate(${x} ${y}) scale(${size})" fill="#ffffff" fill-opacity="${opacity}"><circle r="20"/><circle cx="24" cy="-9" r="25"/><circle cx="52" cy="0" r="19"/><rect x="-20" width="91" height="19" rx="9.5"/></g>`;

/**
 * The two pale rings come first so that the disc lies on top. The glow reaches 2.1 radii, so a sun
 * of radius 30 needs 63 of room on each side.
 */
const sun = (x, y, radius, colour) =>
  `<circle cx="${x}" cy="${y}" r="${radius * 2.1}" fill="${colour}" fill-opacity=".16"/><circle cx="${x}" cy="${y}" r="${radius * 1.5}" fill="${colour}" fill-opacity=".28"/><circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`;

/**
 * Each star takes four random numbers, in the order x, y, radius, opacity. `bottom` limits how far
 * down they go, which keeps them in the upper sky.
 */
const stars = (next, count, bottom) =>
  repeat(
    count,
    () =>
      `<circle cx="${(next() * WIDTH).toFixed()}" cy="${(next() * bottom).toFixed()}" r="${(0.8 + next() * 1.4).toFixed(1)}" fill="#fff" fill-opacity="${(0.4 + next() * 0.6).toFixed(1)}"/>`,
  );

/** A chain of lights that hangs from edge to edge. */
const lights = (y, sag, colours, size = 7) => {
  // Gives the point of the wire at a part of the width. The control point of the curve hangs twice
  // the sag below the ends, so the curve itself drops by exactly `sag` in the middle, as this
  // formula does. If one is changed without the other, the bulbs leave the wire.
  const at = (part) => [part * WIDTH, y + sag * 4 * part * (1 - part)];
  const line = `<path d="M0,${y} Q200,${y + sag * 2} 400,${y}" fill="none" stroke="#1b1f33" stroke-opacity=".55" stroke-width="2"/>`;
  // The half step keeps bulbs off the edges: the first of nine sits at x 22. With y 96 and sag 46
  // the wire is there at about 105.7, and the bulb hangs 8 lower, at 114. Colours repeat, so a
  // list with a single entry works too, but an empty one would not.
  const bulbs = repeat(9, (index) => {
    const [x, top] = at((index + 0.5) / 9);
    const colour = colours[index % colours.length];
    return `<circle cx="${x.toFixed()}" cy="${(top + 8).toFixed()}" r="${size * 2.3}" fill="${colour}" fill-opacity=".25"/><circle cx="${x.toFixed()}" cy="${(top + 8).toFixed()}" r="${size}" fill="${colour}"/>`;
  });
  return line + bulbs;
};

/**
 * `y` is the foot of the upper triangle; the lower one reaches 0.22 of the height below it. A pine
 * of height 100 at y 470 runs from 370 to 492.
 */
const pine = (x, y, height, colour) =>
  `<path d="M${x},${y - height} L${x + height * 0.3},${y} L${x - height * 0.3},${y} Z M${x},${y - height * 0.66} L${x + height * 0.36},${y + height * 0.22} L${x - height * 0.36},${y + height * 0.22} Z" fill="${colour}"/>`;

/**
 * `y` is the top edge of the hull, so the sails rise above it and the hull reaches 14 times the
 * size below.
 */
const sailboat = (x, y, size, sail) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-3,-4 L-3,-62 L-34,-4 Z" fill="#fff"/><path d="M3,-4 L3,-54 L26,-4 Z" fill="${sail}"/><path d="M-36,0 L32,0 L22,14 L-26,14 Z" fill="#fdf8f0"/></g>`;

/**
 * The first colour fills the whole envelope and the second a stripe over its middle. The point (x,
 * y) lies inside the envelope: at y 110 and size 1.25 the balloon runs from 52.5 down to 195 at
 * the foot of the basket.
 */
const balloon = (x, y, size, [one, two]) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path d="M-17,38 L-8,56 M17,38 L8,56" stroke="#6b4a3a" stroke-width="2"/><path d="M0,-46 C36,-46 46,-14 34,12 C28,26 18,38 14,42 L-14,42 C-18,38 -28,26 -34,12 C-46,-14 -36,-46 0,-46 Z" fill="${one}"/><path d="M0,-46 C16,-40 18,-8 14,14 C12,28 8,38 6,42 L-6,42 C-8,38 -12,28 -14,14 C-18,-8 -16,-40 0,-46 Z" fill="${two}"/><rect x="-9" y="55" width="18" height="13" rx="3" fill="#8a5a3c"/></g>`;

/** One of the narrow houses that stand along a canal. */
function house(x, width, top, colour, next) {
  const middle = x + width / 2;
  // The first random number picks a stepped or a curved gable; the windows then take one number
  // each. Both gables end at `top` + 46, one unit below the start of the wall, so no seam shows
  // between them.
  const steps = next() < 0.5;
  const gable = steps
    ? `M${x},${top + 46} V${top + 30} H${x + width * 0.18} V${top + 14} H${x + width * 0.34} V${top} H${x + width * 0.66} V${top + 14} H${x + width * 0.82} V${top + 30} H${x + width} V${top + 46} Z`
    : `M${x},${top + 46} C${x + 2},${top + 24} ${middle - 18},${top + 26} ${middle - 14},${top} H${middle + 14} C${middle + 18},${top + 26} ${x + width - 2},${top + 24} ${x + width},${top + 46} Z`;
  // Houses wider than 70 get three columns of windows: a width of 78 gives 18 panes, a width of 70
  // gives 12.
  const columns = width > 70 ? 3 : 2;
  const panes = repeat(6 * columns, (index) => {
    const column = index % columns;
    const row = Math.floor(index / columns);
    // Centres a pane of width 18 in its column. For a house at x 60 with width 62 and two columns,
    // the panes start at 66.5 and 97.5.
    const left = x + ((column + 0.5) * width) / columns - 9;
    const lit = next() < 0.45 ? "#ffe6a3" : "#34506b";
    return `<rect x="${left.toFixed(1)}" y="${top + 60 + row * 50}" width="18" height="30" rx="2" fill="${lit}" stroke="#fff" stroke-width="2.5"/>`;
  });
  return `<path d="${gable}" fill="${colour}"/><rect x="${x}" y="${top + 45}" width="${width}" height="440" fill="${colour}"/><path d="M${middle - 7},${top + 20} h14 v16 h-14 Z" fill="#fff" fill-opacity=".85"/>${panes}`;
}

/**
 * The leaf grows from its base at (x, y) and turns around it: 0 degrees points right and -90
 * straight up.
 */
const leaf = (x, y, length, turn, colour) =>
  `<path transform="translate(${x} ${y}) rotate(${turn})" d="M0,0 C${length * 0.3},${-length * 0.26} ${length * 0.8},${-length * 0.2} ${length},0 C${length * 0.8},${length * 0.2} ${length * 0.3},${length * 0.26} 0,0 Z" fill="${colour}"/>`;

/**
 * `x` is the foot of the trunk and `lean` moves the crown sideways, to the left when negative. The
 * trunk runs to the lower edge of the picture, and seven fronds fan out from the crown.
 */
const palm = (x, top, lean, colour) =>
  `<path d="M${x + lean},${top} C${x + lean * 0.2},${top + 180} ${x},${top + 320} ${x - 4},${HEIGHT} h20 C${x + 12},${top + 320} ${x + lean * 0.3 + 10},${top + 180} ${x + lean + 7},${top} Z" fill="${colour}"/>${[-172, -140, -100, -64, -30, 4, 30].map((turn) => `<path transform="translate(${x + lean + 3} ${top}) rotate(${turn})" d="M0,0 C34,-26 84,-22 118,16 C82,0 36,4 0,8 Z" fill="${colour}"/>`).join("")}`;

/**
 * Each entry returns two sky colours, upper and lower, and the markup painted over them from back
 * to front. All random numbers of a picture come from one `next`, so adding, removing or moving a
 * call changes everything drawn after it. Where only dusk draws stars, the same seed also gives
 * different details by day and at dusk.
 */
const SCENES = {
  // The first six pines stand from x 4 to 108 and the others from 300 to 404, which leaves the
  // middle free. The last ground shape comes after them and hides the feet of those that reach
  // into it.
  mountains: ({ next, dusk }) => ({
    sky: dusk ? ["#5f5c9e", "#f6a98f"] : ["#58a8dc", "#d9f0f5"],
    things: `${sun(310, 92, 30, dusk ? "#ffe3c0" : "#fffbe6")}${dusk ? "" : cloud(40, 74, 0.9) + cloud(190, 40, 0.6)}
<path d="M-30,470 L70,170 L118,262 L150,222 L230,430 L310,190 L352,270 L390,226 L450,470 Z" fill="${dusk ? "#6d6ba8" : "#7fa6c4"}"/><path d="M42,254 L70,170 L98,224 L82,238 L66,222 Z M282,274 L310,190 L334,236 L320,254 L302,238 Z" fill="#fff" fill-opacity=".92"/>
<path d="M-10,470 C60,380 110,400 170,430 C240,462 300,380 410,390 V711 H-10 Z" fill="${dusk ? "#4b4c86" : "#4f8a74"}"/>${repeat(12, (index) => pine((index < 6 ? 4 : 300) + next() * 104, 470 + next() * 70, 66 + next() * 54, dusk ? "#30345f" : "#2f6553"))}<path d="M0,540 C120,510 280,520 400,536 V711 H0 Z" fill="${dusk ? "#3a3c6c" : "#3f7a5f"}"/>`,
  }),
  // At dusk the sun drops to y 250, where its glow ends just above the horizon at 330. The streaks
  // on the water may reach y 540; the beach, painted later, covers the lowest.
  sea: ({ next, dusk }) => ({
    sky: dusk ? ["#6a4f9c", "#ffb27d"] : ["#4aa9de", "#cfeff6"],
    things: `${sun(dusk ? 322 : 84, dusk ? 250 : 92, 36, dusk ? "#fff0bf" : "#fffbe6")}${cloud(210, 60, 0.9, dusk ? 0.35 : 0.85)}${cloud(24, 150, 0.6, dusk ? 0.3 : 0.7)}
<rect y="330" width="400" height="381" fill="${dusk ? "#7a4f8c" : "#2d8db8"}"/>${repeat(34, () => `<rect x="${(next() * 400).toFixed()}" y="${(340 + next() * 200).toFixed()}" width="${(20 + next() * 50).toFixed()}" height="3" rx="1.5" fill="#fff" fill-opacity="${dusk ? 0.28 : 0.4}"/>`)}
${sailboat(52, 352, 1.05, "#e8604c")}${sailboat(352, 340, 0.6, "#f2b84b")}<path d="M0,560 C110,520 260,566 400,530 V711 H0 Z" fill="${dusk ? "#d99a86" : "#f3dcae"}"/>`,
  }),
  // Each house starts where the one before it ends, from -16 to 416, so no sky shows between them.
  // Their walls reach below y 560, where the water covers them.
  canal: ({ next, dusk }) => ({
    sky: dusk ? ["#283163", "#e79a8b"] : ["#6fbbe6", "#f4ead4"],
    things: `${dusk ? stars(next, 26, 130) : cloud(150, 62, 0.9) + cloud(262, 96, 0.5)}${house(-16, 76, 120, "#a4503f", next)}${house(60, 62, 176, "#d9a05b", next)}${house(122, 78, 226, "#5f7f8d", next)}${house(200, 70, 214, "#c26a4d", next)}${house(270, 62, 160, "#e6cfa4", next)}${house(332, 84, 104, "#75493f", next)}
${dusk ? lights(96, 46, ["#ffe08a", "#ffb36b"], 5) : ""}<rect y="560" width="400" height="151" fill="${dusk ? "#2a3760" : "#5a8f9c"}"/>`,
  }),
  // The towers overlap by a few units to avoid gaps. Each has up to 27 windows in three columns
  // and nine rows; a window that isn't lit takes one random number and a lit one two, so the
  // chance of light also affects all later windows.
  skyline: ({ next, dusk }) => ({
    sky: dusk ? ["#141b3d", "#7b4d86"] : ["#f29a7e", "#ffe2b0"],
    things: `${dusk ? stars(next, 40, 230) : ""}${sun(dusk ? 84 : 320, 88, 28, dusk ? "#fdf3d0" : "#fff7d8")}${[
      [-10, 250, 62],
      [48, 170, 54],
      [100, 300, 60],
      [156, 350, 50],
      [204, 330, 56],
      [256, 220, 50],
      [304, 140, 56],
      [356, 260, 60],
    ]
      .map(
        ([x, top, width], at) =>
          `<rect x="${x}" y="${top}" width="${width}" height="480" fill="${(dusk ? ["#232c58", "#2c3768", "#1d2549"] : ["#b8605f", "#c9766a", "#a35462"])[at % 3]}"/>${repeat(27, (index) => (next() < 0.62 ? `<rect x="${x + 9 + (index % 3) * 15}" y="${top + 16 + Math.floor(index / 3) * 27}" width="9" height="14" fill="${next() < 0.7 ? "#ffd98a" : "#9fd4ea"}" fill-opacity="${dusk ? 0.95 : 0.8}"/>` : ""))}`,
      )
      .join("")}<rect y="560" width="400" height="151" fill="${dusk ? "#12183a" : "#7d4560"}"/>`,
  }),
  // The balloons have fixed places and only the bushes on the hill are random, so the seed changes
  // nothing else here.
  balloons: ({ next, dusk }) => ({
    sky: dusk ? ["#ef8e85", "#ffe4b4"] : ["#62b5e8", "#eaf7f2"],
    things: `${cloud(150, 54, 0.7)}${cloud(296, 210, 0.8)}${cloud(-4, 250, 0.6)}${balloon(74, 110, 1.25, ["#e8604c", "#f8cf62"])}${balloon(336, 92, 0.85, ["#3d7a9e", "#f4efe8"])}${balloon(376, 280, 0.5, ["#8a5aa8", "#f7b7c6"])}${balloon(26, 306, 0.45, ["#3f9a7c", "#fdf0c4"])}
<path d="M0,440 C90,380 180,410 250,430 C310,446 360,400 400,404 V711 H0 Z" fill="${dusk ? "#c07a5c" : "#8cc07a"}"/><path d="M0,500 C130,450 270,500 400,466 V711 H0 Z" fill="${dusk ? "#9d5f55" : "#62a566"}"/>${repeat(16, () => `<circle cx="${(next() * 400).toFixed()}" cy="${(500 + next() * 60).toFixed()}" r="${(7 + next() * 12).toFixed()}" fill="${dusk ? "#84504d" : "#4b8f56"}"/>`)}`,
  }),
  // Blossoms alternate between left and right, 75 on each side. `reach` is the distance from the
  // edge, and the lowest allowed y rises with it, so each crown tapers towards the middle. On the
  // left, a reach of 0.5 gives x 85 and y up to 171; on the right, x 330 and y up to 151. The
  // colour also follows the index, so each side gets two of the four shades.
  blossoms: ({ next, dusk }) => ({
    sky: dusk ? ["#8fb4e0", "#fbdfe6"] : ["#a9dcef", "#fff4ec"],
    things: `<path d="M0,470 C120,430 280,440 400,462 V711 H0 Z" fill="#8fc08a"/><path d="M-10,60 C70,64 120,40 190,14 M-10,130 C50,118 90,104 128,74 M410,90 C340,84 300,60 262,20 M410,190 C370,176 344,140 330,98 M-10,250 C24,236 46,200 54,150" fill="none" stroke="#6b4636" stroke-width="9" stroke-linecap="round"/>${repeat(
      150,
      (index) => {
        const isLeft = index % 2 === 0;
        const reach = next();
        const x = isLeft ? reach * 190 - 10 : 410 - reach * 160;
        const y = next() * (isLeft ? 270 - reach * 210 : 240 - reach * 190) + 6;
        return `<circle cx="${x.toFixed()}" cy="${y.toFixed()}" r="${(7 + next() * 9).toFixed()}" fill="${["#f7a8bd", "#fbc9d5", "#ffe6ec", "#ef8da8"][index % 4]}"/>`;
      },
    )}${repeat(18, () => `<ellipse cx="${(next() * 400).toFixed()}" cy="${(150 + next() * 400).toFixed()}" rx="5" ry="3" fill="#f7b3c5"/>`)}`,
  }),
  // The palms come last so that they stand as silhouettes in front of the sun and the water.
  palms: ({ next, dusk }) => ({
    sky: dusk ? ["#5b3b8c", "#ff9d76"] : ["#f3876b", "#ffe0a3"],
    things: `${dusk ? stars(next, 24, 160) : ""}${sun(200, 210, 92, dusk ? "#ffcf8f" : "#fff2c0")}<rect y="430" width="400" height="281" fill="${dusk ? "#7c3f78" : "#c65f6a"}"/>${repeat(20, () => `<rect x="${(next() * 400).toFixed()}" y="${(438 + next() * 130).toFixed()}" width="${(24 + next() * 60).toFixed()}" height="3" rx="1.5" fill="#ffe2b0" fill-opacity=".5"/>`)}${palm(30, 150, 34, dusk ? "#2f2450" : "#5a2f4f")}${palm(372, 206, -30, dusk ? "#2f2450" : "#5a2f4f")}`,
  }),
  // The wheel is drawn around its own hub. Six full lines, 30 degrees apart, make twelve spokes,
  // and a cabin sits at each end: number 1 at (126, 73) from the hub. Cabins are moved but not
  // rotated, so they hang upright all round the wheel.
  fair: ({ next, dusk }) => ({
    sky: dusk ? ["#1b1f4d", "#8a4a86"] : ["#7db9e8", "#fde3cf"],
    things: `${dusk ? stars(next, 30, 260) : cloud(20, 70, 0.7)}<g transform="translate(300 230)"><path d="M0,0 L-74,300 M0,0 L74,300" stroke="${dusk ? "#46407a" : "#d96f63"}" stroke-width="9"/><g fill="none" stroke="${dusk ? "#f3b1c8" : "#e8604c"}" stroke-width="5"><circle r="146"/><circle r="128" stroke-width="2.5"/>${repeat(6, (index) => `<path d="M-146,0 H146" transform="rotate(${index * 30})" stroke-width="2.5"/>`)}</g>${repeat(
      12,
      (index) => {
        const turn = (index * Math.PI) / 6;
        const [x, y] = [Math.cos(turn) * 146, Math.sin(turn) * 146];
        return `<path transform="translate(${x.toFixed()} ${y.toFixed()})" d="M-15,4 H15 V15 C15,24 -15,24 -15,15 Z M-17,4 C-14,-12 14,-12 17,4 Z" fill="${["#f8cf62", "#5fbfc0", "#f28aa5", "#f4efe8"][index % 4]}"/>`;
      },
    )}<circle r="16" fill="#f8cf62"/></g>${lights(30, 40, ["#ffe08a", "#ff9f80", "#9fe0e6"])}<path d="M-20,420 L50,350 L120,420 V711 H-20 Z" fill="#f4efe8"/><path d="M-20,420 L50,350 L4,420 Z M28,420 L50,350 L74,420 V560 H28 Z M98,420 L50,350 L120,420 V560 H98 Z M-20,420 H4 V560 H-20 Z" fill="#e8604c"/><rect y="556" width="400" height="155" fill="${dusk ? "#2b2750" : "#9cb98a"}"/>`,
  }),
  // The flower rows are 75 apart at the lower edge but only 16 apart at y 420, which gives depth.
  // The loose flowers follow the same idea: their radius grows from about 2.2 at y 424 to 8.1 near
  // y 554.
  tulips: ({ next, dusk }) => ({
    sky: dusk ? ["#f0907f", "#ffe9bd"] : ["#58afe6", "#e8f6fa"],
    things: `${cloud(170, 66, 0.9, 0.9)}${cloud(10, 130, 0.6, 0.8)}<g transform="translate(334 250)"><path d="M-26,170 L-15,0 H15 L26,170 Z" fill="#8a5a44"/><path d="M-18,2 C-14,-22 14,-22 18,2 Z" fill="#5f3c30"/><rect x="-6" y="110" width="12" height="26" fill="#f4efe8"/>${repeat(4, (index) => `<g transform="translate(0 -8) rotate(${24 + index * 90})"><path d="M0,0 V-112" stroke="#f4efe8" stroke-width="5"/><path d="M3,-24 H22 V-110 H3 Z M3,-46 H22 M3,-68 H22 M3,-90 H22" fill="#f4efe8" fill-opacity=".55" stroke="#f4efe8" stroke-width="2.5"/></g>`)}</g>
<path d="M0,420 H400 V711 H0 Z" fill="#5d9f58"/>${repeat(7, (row) => `<path d="M${-60 + row * 75},711 L${150 + row * 16},420 h12 L${-10 + row * 75 + 6},711 Z" fill="${["#e8504c", "#f8cf62", "#f28aa5", "#8a5aa8", "#f4efe8", "#f08a3c", "#d8457a"][row]}"/>`)}${repeat(
      70,
      (index) => {
        const y = 424 + next() * 130;
        return `<circle cx="${(next() * 400).toFixed()}" cy="${y.toFixed()}" r="${(2 + (y - 420) / 22).toFixed(1)}" fill="${["#e8504c", "#f8cf62", "#f28aa5", "#ffffff"][index % 4]}"/>`;
      },
    )}`,
  }),
  // Leaves may hang down to y 150 in the middle and to 290 at the edges, which leaves an arch of
  // open space. `x` is kept in a variable because both the position and this limit need the same
  // value.
  forest: ({ next, dusk }) => ({
    sky: dusk ? ["#f6cf86", "#e08a4d"] : ["#e4f3b8", "#7fb56a"],
    things: `<path d="M230,0 L60,711 H190 L300,0 Z M330,0 L260,711 H360 L380,0 Z" fill="#fff" fill-opacity=".28"/>${[
      [10, 44],
      [74, 26],
      [118, 16],
      [272, 18],
      [310, 30],
      [362, 48],
    ]
      .map(
        ([x, width]) =>
          `<path d="M${x},0 H${x + width} L${x + width + 8},711 H${x - 8} Z" fill="${dusk ? "#6b3d2a" : "#54543a"}"/><path d="M${x + 4},0 H${x + width * 0.34} L${x + width * 0.34},711 H${x - 4} Z" fill="#fff" fill-opacity=".1"/>`,
      )
      .join("")}${repeat(120, (index) => {
      const x = next() * 400;
      return `<ellipse cx="${x.toFixed()}" cy="${(next() * (150 + Math.abs(x - 200) * 0.7)).toFixed()}" rx="${(10 + next() * 14).toFixed()}" ry="${(7 + next() * 9).toFixed()}" fill="${(dusk ? ["#f2a541", "#e2703a", "#f8cf62", "#c9502f"] : ["#5f9f4c", "#8fc667", "#b9dc82", "#3f7d46"])[index % 4]}" fill-opacity=".9"/>`;
    })}<path d="M0,560 C130,530 270,540 400,560 V711 H0 Z" fill="${dusk ? "#a8572f" : "#4c8247"}"/>`,
  }),
  // Both sky colours are the wall colour, so the gradient comes out as a flat wall. Books start
  // lower by as much as they are shorter, so all stand on the shelf at y 236: the third starts at
  // 202 and is 34 high. Random numbers only set the lengths of the plant's leaves, and the pot is
  // painted after them to cover their bases.
  room: ({ next, dusk }) => {
    const [wall, floor, frame] = dusk
      ? ["#2f6f73", "#c98d5b", "#f2b84b"]
      : ["#f3c7a6", "#b5744e", "#e8604c"];
    return {
      sky: [wall, wall],
      things: `<g fill="#fff8ec"><rect x="24" y="52" width="92" height="116" rx="3"/><rect x="288" y="88" width="80" height="62" rx="3"/></g><path d="M34,62 h72 v96 h-72 Z" fill="#8fc3c9"/><path d="M34,158 L62,108 L84,136 L94,122 L106,140 V158 Z" fill="${frame}"/><circle cx="88" cy="86" r="10" fill="#fff3c4"/><path d="M298,98 h60 v42 h-60 Z" fill="${frame}"/><circle cx="328" cy="119" r="13" fill="#fff8ec"/>
<path d="M200,0 V44" stroke="#3a3030" stroke-width="3"/><path d="M154,92 C158,54 242,54 246,92 Z" fill="${frame}"/><ellipse cx="200" cy="92" rx="30" ry="7" fill="#fff3c4"/><path d="M154,92 L60,340 H340 L246,92 Z" fill="#fff3c4" fill-opacity=".14"/>
<rect x="0" y="236" width="86" height="8" fill="#7c4a34"/>${repeat(5, (index) => `<rect x="${6 + index * 14}" y="${186 + (index % 3) * 8}" width="11" height="${50 - (index % 3) * 8}" fill="${["#e8604c", "#2f5d8a", "#f2b84b", "#f4efe8", "#3d7a5e"][index]}"/>`)}
${[-158, -130, -104, -76, -48, -20].map((turn, index) => leaf(356, 450, 92 + next() * 50, turn, index % 2 ? "#3f8f62" : "#2f744f")).join("")}<path d="M326,448 h62 l-9,78 h-44 Z" fill="#f4efe8"/><rect y="520" width="400" height="191" fill="${floor}"/>`,
    };
  },
  // Eight awning strips of 50 fill the width. Of the 26 flowers and leaves, the first 13 stay
  // within 110 of the left edge and the rest within 110 of the right. The floor starts at y 548
  // and covers the feet of the railing posts, which end at 550.
  terrace: ({ next, dusk }) => ({
    sky: dusk ? ["#3a3566", "#f09a7a"] : ["#7cc4ea", "#fdf0d6"],
    things: `${dusk ? stars(next, 20, 200) : cloud(220, 150, 0.7)}${repeat(8, (index) => `<path d="M${index * 50},0 h50 v58 c0,24 -50,24 -50,0 Z" fill="${index % 2 ? "#f9f3ea" : "#d8504c"}"/>`)}${lights(104, 50, ["#ffe08a"], 6)}
<path d="M0,330 C70,300 120,330 200,316 C280,302 330,330 400,306 V711 H0 Z" fill="${dusk ? "#6c5585" : "#8fbfa0"}"/>${repeat(9, (index) => `<rect x="${index * 50 - 6}" y="430" width="9" height="120" fill="${dusk ? "#3b2f4f" : "#f9f3ea"}"/>`)}<rect y="420" width="400" height="14" rx="5" fill="${dusk ? "#3b2f4f" : "#f9f3ea"}"/>${repeat(26, (index) => `<circle cx="${(index < 13 ? next() * 110 : 290 + next() * 110).toFixed()}" cy="${(402 + next() * 34).toFixed()}" r="${(8 + next() * 8).toFixed()}" fill="${["#f28aa5", "#4f9a5e", "#e8504c", "#6fb573"][index % 4]}"/>`)}<rect y="548" width="400" height="163" fill="${dusk ? "#7c4f52" : "#d9a77c"}"/>`,
  }),
};

/**
 * Taken from the keys of SCENES, so a new scene is listed here without further work. These are the
 * names that scenery() accepts as `place`.
 */
export const SCENERIES = Object.keys(SCENES);

/** A scenery by day or at dusk. */
export function scenery(place, seed, dusk) {
  // Every call starts its own generator from the seed, so pictures don't disturb each other's
  // numbers. A place that isn't in SCENES throws here, because there is no function to call.
  const { sky, things } = SCENES[place]({ next: randomFromNumber(seed), dusk });
  // The ids "sky" and "far" are fixed, so nothing else in the same document may use them. The
  // second sky colour is reached at 72 percent of the height, about y 512, and stays the same
  // below. The blur applies to the things but not to the sky.
  return `<defs><linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${sky[0]}"/><stop offset=".72" stop-color="${sky[1]}"/></linearGradient>
<filter id="far" x="-5%" y="-5%" width="110%" height="110%"><feGaussianBlur stdDeviation="1.1"/></filter></defs>
<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#sky)"/><g filter="url(#far)">${things}</g>`;
}
