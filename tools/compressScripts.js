// `node tools/compressScripts.js BUILD` leaves a compressed `x.js.br` beside each script of a browser
// build. What is done once may take its time: they get smaller than a service could make them at a visit.
const fs = require("node:fs/promises");
const path = require("node:path");
const { promisify } = require("node:util");
const { brotliCompress } = require("node:zlib");

/** Uses all processors, each for a script at a time. */
async function compressScripts(build) {
  const names = await fs.readdir(build, { recursive: true });
  const scripts = names
    .filter((name) => name.endsWith(".js"))
    .map((name) => path.join(build, name));
  await Promise.all(
    scripts.map(async (script) => {
      const compressed = await promisify(brotliCompress)(await fs.readFile(script));
      await fs.writeFile(`${script}.br`, compressed);
    }),
  );
}

compressScripts(process.argv[2]);
