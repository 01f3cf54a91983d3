// `node tools/compressScripts.js BUILD` writes a compressed `x.js.br` beside each script of a
// browser build. A build has time for the best compression; a service that compresses at each visit
// hasn't.
const fs = require("node:fs/promises");
const path = require("node:path");
const { promisify } = require("node:util");
const { brotliCompress } = require("node:zlib");

/** `brotliCompress` runs on threads of its own, so several scripts are compressed at a time. */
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
