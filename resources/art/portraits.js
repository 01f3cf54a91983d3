// Draws the portraits of the demo world's members into service/portraits:
//   npm --prefix resources/art install && npm --prefix resources/art run portraits

import { mkdirSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { Resvg } from "@resvg/resvg-js";
import sharp from "sharp";
import { backdrop } from "./people/backdrops.js";
import { MEMBERS, memberLook } from "./people/members.js";
import { person } from "./people/person.js";
import { SCENERIES, scenery } from "./people/scenery.js";

const PORTRAITS = join(dirname(fileURLToPath(import.meta.url)), "../../service/portraits");
const BLURRED_WIDTH = 160;
/** The widths of smaller copies, for cards and for small avatars. Each has a folder of its name. */
const SMALLER = { small: 400, thumbnail: 80 };

/** The shape of a picture in the units in which it is drawn, and its width in pixels. */
const SHAPES = {
  phone: { width: 400, height: 711, pixels: 810 },
  upright: { width: 400, height: 500, pixels: 640 },
  wide: { width: 750, height: 500, pixels: 900 },
};
/** The shapes of a member's three photos. The first one fills the screen of a phone. */
const ALBUMS = [
  ["phone", "wide", "upright"],
  ["phone", "upright", "phone"],
  ["phone", "phone", "upright"],
];

/** The picture as SVG, with the name of where it was taken. */
function draw(member, index, picture, shape) {
  const look = memberLook(member, index, picture);
  const { width, height } = SHAPES[shape];
  const figure = (x, y, scale) =>
    `<g transform="translate(${x} ${y}) scale(${scale})">${person(member, look)}</g>`;
  if (shape === "phone") {
    const place = SCENERIES[(index * 5 + picture * 7) % SCENERIES.length];
    const isDusk = (Math.floor(index / SCENERIES.length) + picture + index) % 2 === 1;
    return { place, svg: scenery(place, look.seed, isDusk) + figure(look.x, 316, 1.16) };
  }
  const fill = width / SHAPES.upright.width;
  const behind = backdrop(look.place, look.tones, look.seed);
  const shift = (height - SHAPES.upright.height * fill) / 2;
  return {
    place: look.place,
    svg: `<g transform="translate(0 ${shift}) scale(${fill})">${behind}</g>${
      shape === "wide"
        ? figure(width * (index % 2 ? 0.42 : 0.58), 215, 1.1)
        : figure(look.x, look.y, look.scale)
    }`,
  };
}

function render(svg, { width, height, pixels }) {
  const whole = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${svg}</svg>`;
  const options = { fitTo: { mode: "width", value: pixels }, font: { loadSystemFonts: false } };
  return new Resvg(whole, options).render().asPng();
}

async function write(name, picture) {
  const save = (folder, image) =>
    image.jpeg({ quality: 62, mozjpeg: true }).toFile(join(PORTRAITS, folder, name));
  await save("", sharp(picture));
  for (const [folder, width] of Object.entries(SMALLER)) {
    await save(folder, sharp(picture).resize(width));
  }
}

for (const folder of ["", ...Object.keys(SMALLER)]) {
  mkdirSync(join(PORTRAITS, folder), { recursive: true });
}
const index = [];
for (const [at, member] of MEMBERS.entries()) {
  const photos = [];
  for (const [picture, shape] of ALBUMS[at % ALBUMS.length].entries()) {
    const name = `${member.id}-${picture + 1}.jpg`;
    const { svg, place } = draw(member, at, picture, shape);
    await write(name, render(svg, SHAPES[shape]));
    photos.push({ name, place });
  }
  const blurred = `${member.id}-blur.jpg`;
  await sharp(join(PORTRAITS, photos[0].name))
    .resize(BLURRED_WIDTH)
    .blur(9)
    .jpeg({ quality: 60, mozjpeg: true })
    .toFile(join(PORTRAITS, blurred));
  index.push({ id: member.id, gender: member.gender, photos, blurred });
}
const entry = ({ id, gender, photos, blurred }) => `  {
    "id": "${id}",
    "gender": "${gender}",
    "photos": [
${photos.map(({ name, place }) => `      { "name": "${name}", "place": "${place}" }`).join(",\n")}
    ],
    "blurred": "${blurred}"
  }`;
writeFileSync(join(PORTRAITS, "index.json"), `[\n${index.map(entry).join(",\n")}\n]\n`);
console.log(`Portraits of ${index.length} members written.`);
