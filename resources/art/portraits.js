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

const PORTRAITS = join(dirname(fileURLToPath(import.meta.url)), "../../service/portraits");
const WIDTH = 640;
const BLURRED_WIDTH = 160;
const PICTURES = 3;

function portrait(member, index, picture) {
  const look = memberLook(member, index, picture);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="500" viewBox="0 0 400 500">${backdrop(look.place, look.tones, look.seed)}
<g transform="translate(${look.x} ${look.y}) scale(${look.scale})">${person(member, look)}</g></svg>`;
  return new Resvg(svg, {
    fitTo: { mode: "width", value: WIDTH },
    font: { loadSystemFonts: false },
  })
    .render()
    .asPng();
}

mkdirSync(PORTRAITS, { recursive: true });
const index = await Promise.all(
  MEMBERS.map(async (member, at) => {
    const photos = [];
    for (let picture = 0; picture < PICTURES; picture++) {
      const name = `${member.id}-${picture + 1}.jpg`;
      await sharp(portrait(member, at, picture))
        .jpeg({ quality: 62, mozjpeg: true })
        .toFile(join(PORTRAITS, name));
      photos.push(name);
    }
    const blurred = `${member.id}-blur.jpg`;
    await sharp(join(PORTRAITS, photos[0]))
      .resize(BLURRED_WIDTH)
      .blur(9)
      .jpeg({ quality: 60, mozjpeg: true })
      .toFile(join(PORTRAITS, blurred));
    return { id: member.id, gender: member.gender, photos, blurred };
  }),
);
const entry = ({ id, gender, photos, blurred }) => `  {
    "id": "${id}",
    "gender": "${gender}",
    "photos": [${photos.map((name) => `"${name}"`).join(", ")}],
    "blurred": "${blurred}"
  }`;
writeFileSync(join(PORTRAITS, "index.json"), `[\n${index.map(entry).join(",\n")}\n]\n`);
console.log(`Portraits of ${index.length} members written.`);
