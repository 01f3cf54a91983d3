// Puts a person together: hair behind, neck, clothes, head, face, hair in front.

import { clothes } from "./clothes.js";
import { BUILDS, features, headPath, SKINS } from "./face.js";
import { HAIR, HAIR_COLOURS } from "./hair.js";

/**
 * Counts the calls of person() while the module stays loaded. The number becomes the prefix of the
 * gradient and clip path ids, so that several people in one SVG document don't pick up each
 * other's colours or outlines. Two calls with equal input therefore return markup that differs in
 * its ids.
 */
let people = 0;

const strands = (path, { light, dark }, strong) =>
  `<path d="${path}" fill="none" stroke="${strong ? dark : light}" stroke-opacity="${strong ? 0.9 : 0.55}" stroke-width="${strong ? 4 : 3}" stroke-linecap="round"/>`;

/**
 * Measured from the point between the eyes, with negative y upwards. The marks are drawn inside
 * the group that stretches the hair, so they follow the width of the face.
 */
const CURL_SPOTS = [
  [-66, -62],
  [-44, -92],
  [-14, -104],
  [18, -104],
  [48, -90],
  [68, -60],
  [-30, -80],
  [4, -86],
  [36, -76],
];

/** Small arcs that make a mass of hair look curly. */
function curlMarks(size, { light }) {
  // Each arc starts `size` left of its spot and ends 1.7 sizes further right and 0.7 higher. With
  // size 10 that is a step of 17 and -7, about 18.4 long, which still fits a circle of radius 10;
  // sweep flag 1 makes it bulge upwards.
  return `<path d="${CURL_SPOTS.map(([x, y]) => `M${x - size},${y} a${size},${size} 0 0 1 ${size * 1.7},${-size * 0.7}`).join(" ")}" fill="none" stroke="${light}" stroke-opacity=".75" stroke-width="2.6" stroke-linecap="round"/>`;
}

/**
 * Splits the headwear in two because person() paints `back` before the neck and `front` after the
 * face. Folds and brims are shaded with translucent black over the plain shape, so one drawing
 * works for different colours. A kind without a case yields two empty strings, which can be joined
 * into the markup as they are.
 */
function headwear(kind, colour) {
  const dark = "#000";
  switch (kind) {
    case "hijab":
      // The second outline in `front` is the opening for the face, from y -76 to 118, which the
      // even-odd rule leaves unpainted.
      return {
        back: `<path d="M-92,20 C-104,-92 -54,-130 0,-130 C54,-130 104,-92 92,20 C96,90 128,140 134,230 L-134,230 C-128,140 -96,90 -92,20 Z" fill="${colour}"/>`,
        front: `<path fill-rule="evenodd" d="M-88,10 C-98,-90 -52,-128 0,-128 C52,-128 98,-90 88,10 C90,60 96,110 120,176 C70,214 -40,220 -112,184 C-96,110 -90,60 -88,10 Z M0,-76 C-44,-76 -66,-46 -66,-6 C-66,52 -42,112 0,118 C42,112 66,52 66,-6 C66,-46 44,-76 0,-76 Z" fill="${colour}"/>
<path d="M-70,40 C-56,110 -10,138 30,132 C64,126 92,104 96,96 M-84,60 C-70,130 -10,166 50,154 M-60,-80 C-30,-104 30,-104 60,-80 M-74,-56 C-46,-116 46,-116 74,-56" fill="none" stroke="${dark}" stroke-opacity=".13" stroke-width="5" stroke-linecap="round"/>`,
      };
    case "turban":
      return {
        back: "",
        front: `<path d="M-80,-22 C-98,-82 -62,-136 0,-138 C62,-136 98,-82 80,-22 C64,-50 34,-70 0,-84 C-34,-70 -64,-50 -80,-22 Z" fill="${colour}"/>
<path d="M0,-84 C-30,-96 -66,-92 -84,-64 M0,-84 C30,-96 66,-92 84,-64 M0,-84 C-26,-112 -56,-116 -74,-100 M0,-84 C26,-112 56,-116 74,-100 M0,-84 C-8,-112 -20,-128 -34,-132 M0,-84 C8,-112 20,-128 34,-132" fill="none" stroke="${dark}" stroke-opacity=".16" stroke-width="4" stroke-linecap="round"/>`,
      };
    case "beanie":
      return {
        back: "",
        front: `<path d="M-80,-48 C-84,-110 -46,-142 0,-142 C46,-142 84,-110 80,-48 Z" fill="${colour}"/><path d="M-50,-60 L-40,-126 M-20,-62 L-16,-138 M10,-62 L10,-139 M40,-60 L34,-130 M64,-58 L56,-110" stroke="${dark}" stroke-opacity=".12" stroke-width="5"/>
<path d="M-83,-72 C-40,-86 40,-86 83,-72 C86,-60 86,-50 83,-40 C40,-54 -40,-54 -83,-40 C-86,-50 -86,-60 -83,-72 Z" fill="${colour}"/><path d="M-83,-72 C-40,-86 40,-86 83,-72 C86,-60 86,-50 83,-40 C40,-54 -40,-54 -83,-40 C-86,-50 -86,-60 -83,-72 Z" fill="${dark}" fill-opacity=".14"/>`,
      };
    case "cap":
      return {
        back: "",
        front: `<path d="M-78,-44 C-84,-104 -46,-134 0,-134 C46,-134 84,-104 78,-44 C40,-62 -40,-62 -78,-44 Z" fill="${colour}"/><path d="M0,-134 L0,-58 M-42,-122 C-50,-100 -52,-74 -50,-56 M42,-122 C50,-100 52,-74 50,-56" fill="none" stroke="${dark}" stroke-opacity=".14" stroke-width="2.5"/>
<path d="M-80,-44 C-50,-72 50,-72 80,-44 C94,-34 96,-28 92,-24 C50,-48 -50,-48 -92,-24 C-96,-28 -94,-34 -80,-44 Z" fill="${colour}"/><path d="M-80,-44 C-50,-72 50,-72 80,-44 C94,-34 96,-28 92,-24 C50,-48 -50,-48 -92,-24 C-96,-28 -94,-34 -80,-44 Z" fill="${dark}" fill-opacity=".24"/>`,
      };
    default:
      return { back: "", front: "" };
  }
}

function braid({ base, dark }) {
  // Seven links run down from y 84 to 204 while their half width shrinks from 17 to 9.8. Odd and
  // even links shift and lean to opposite sides, which gives the woven look.
  const links = Array.from({ length: 7 }, (_, i) => {
    const y = 84 + i * 20;
    const width = 17 - i * 1.2;
    return `<ellipse cx="${-72 + i * 2 + (i % 2 ? 5 : -5)}" cy="${y}" rx="${width}" ry="14" transform="rotate(${i % 2 ? 28 : -28} ${-72 + i * 2} ${y})" fill="${base}" stroke="${dark}" stroke-opacity=".55" stroke-width="1.6"/>`;
  });
  return links.join("");
}

/**
 * A person around the point between the eyes, about 300 wide and as deep as the picture.
 * `look`: clothes, turn of the head (-1 to 1), tilt in degrees, mouth, glasses of this one picture.
 */
export function person(who, look) {
  const id = `p${++people}`;
  const skin = SKINS[who.skin];
  const build = BUILDS[who.build];
  // Only the exact value "FEMALE" selects the narrower neck and shoulders; other values get the
  // broad ones. `n` and `s` are half widths, used with both signs around x 0.
  const soft = who.gender === "FEMALE";
  const hair = HAIR[who.hair];
  const tone = HAIR_COLOURS[who.hairColour];
  // The hair paths fit a face of half width 72. A build with face 81 stretches them sideways by
  // 1.125 and leaves their height alone.
  const wide = build.face / 72;
  const n = soft ? 31 : 41;
  const s = soft ? 122 : 148;
  const turn = (look.turn ?? 0) * 7;
  const wear = clothes(look.clothes, s, n, `${id}c`);
  // The hair name doubles as the kind of headwear, and a hat colour in `look` wins over the
  // person's own.
  const hat = hair.covers
    ? headwear(who.hair, look.hatColour ?? who.hatColour)
    : { back: "", front: "" };
  const head = headPath(build);
  const scaled = (content) => `<g transform="scale(${wide} 1)">${content}</g>`;
  // The pivot lies on the neck, below the eyes, so the head swings from there while the neck and
  // clothes stay upright.
  const tilt = `rotate(${look.tilt ?? 0} 0 110)`;
  const hairFill = `url(#${id}h)`;
  const browColour = who.browColour ?? tone.dark;

  // Ears are painted before the face, which covers their inner half. Multiplying by `side` mirrors
  // one drawing. "hoops" gives open rings; other truthy earrings give small filled studs.
  const ears =
    who.hair === "hijab"
      ? ""
      : [-1, 1]
          .map(
            (side) =>
              `<g transform="translate(${side * (build.face - 1)} 6) rotate(${side * 8})"><ellipse rx="11" ry="18" fill="${skin.base}"/><path d="M${side * 3},-9 C${side * 8},-4 ${side * 6},6 ${side * 1},9" fill="none" stroke="${skin.shade}" stroke-width="2.4" stroke-linecap="round"/>${who.earrings ? `<circle cx="${side}" cy="22" r="${who.earrings === "hoops" ? 7 : 3.6}" fill="${who.earrings === "hoops" ? "none" : "#f2d58a"}" stroke="#e3b94f" stroke-width="2.4"/>` : ""}</g>`,
          )
          .join("");

  // A tank top shows skin beyond the neck, so this outline widens into shoulders and arms down to
  // y 640. For other clothes a short piece ending at y 300 is enough.
  const bare = look.clothes.kind === "tank";
  const neck = bare
    ? `M${-n + 2},50 C${-n},110 ${-n - 2},136 ${-n - 26},152 L${12 - s},180 C${-s - 12},196 ${-s - 22},260 ${-s - 24},640 L${s + 24},640 C${s + 22},260 ${s + 12},196 ${s - 12},180 L${n + 26},152 C${n + 2},136 ${n},110 ${n - 2},50 Z`
    : `M${-n + 2},50 C${-n},110 ${-n},136 ${-n - 8},152 L-70,190 L-40,300 L40,300 L70,190 L${n + 8},152 C${n},136 ${n},110 ${n - 2},50 Z`;

  // Under a beanie or cap some hair shows beside the ears.
  const sides =
    who.hair === "beanie" || who.hair === "cap"
      ? `<path d="${HAIR.buzz.front}" fill="${tone.base}"/>`
      : "";
  // Short hair is a flat, slightly transparent tone that lets the skin show through; longer hair
  // gets the gradient.
  const frontHair = hair.front
    ? `${scaled(`<path d="${hair.front}" fill="${hair.short ? tone.base : hairFill}" ${hair.short ? 'fill-opacity=".82"' : ""}/>${hair.lines ? strands(hair.lines, tone, hair.strong) : ""}${hair.curls ? curlMarks(hair.curls, tone) : ""}`)}`
    : "";

  // Later markup covers earlier, so the order matters. The head outline, moved by 4 and 36 and
  // clipped to the neck, is the shadow under the chin; the front hair, moved down 7 and clipped to
  // the face, shades the forehead. In the features call, keys written after the two spreads win.
  // The braid comes last, outside the tilted group, so it lies over the clothes and hangs
  // straight.
  return `<defs>
<linearGradient id="${id}h" x1="0" y1="-120" x2="0" y2="150" gradientUnits="userSpaceOnUse"><stop stop-color="${tone.light}"/><stop offset=".32" stop-color="${tone.base}"/><stop offset="1" stop-color="${tone.dark}"/></linearGradient>
<linearGradient id="${id}s" x1="-70" y1="0" x2="78" y2="20" gradientUnits="userSpaceOnUse"><stop stop-color="${skin.light}" stop-opacity=".55"/><stop offset=".4" stop-color="${skin.light}" stop-opacity="0"/><stop offset=".62" stop-color="${skin.shade}" stop-opacity="0"/><stop offset="1" stop-color="${skin.shade}" stop-opacity=".75"/></linearGradient>
<clipPath id="${id}f"><path d="${head}"/></clipPath><clipPath id="${id}n"><path d="${neck}"/></clipPath>
</defs>
<g transform="${tilt}">${hair.back ? scaled(`<path d="${hair.back}" fill="${tone.dark}"/>`) : ""}${hat.back}</g>
<g transform="translate(0 -14)">${wear.behind}
<path d="${neck}" fill="${skin.base}"/>
<g clip-path="url(#${id}n)"><path d="${head}" transform="translate(4 36)" fill="${skin.shade}" fill-opacity=".85"/><path d="M-34,164 C-20,172 -10,174 -4,170 M34,164 C20,172 10,174 4,170" fill="none" stroke="${skin.shade}" stroke-width="3" stroke-linecap="round"/></g>
${wear.front}</g>
<g transform="${tilt}">
${ears}
<path d="${head}" fill="${skin.base}"/><path d="${head}" fill="url(#${id}s)"/>
<g clip-path="url(#${id}f)">${hair.front && !hair.short ? `<g transform="translate(0 7)">${scaled(`<path d="${hair.front}" fill="${skin.shade}" fill-opacity=".6"/>`)}</g>` : ""}</g>
${features({ ...who, ...look, skin, soft, browColour, hairColour: who.beardColour ?? tone.base, beardKind: who.beard, glassesKind: look.glasses ?? who.glasses, mouth: look.mouth ?? who.mouth }, turn, id)}
${frontHair}${sides}${hat.front}
</g>
${hair.braid ? braid(tone) : ""}`;
}
