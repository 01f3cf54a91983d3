// Makes a browser build start sooner, in two ways:
// - Its page names only the first scripts. These ask for the next ones only when they run, which
//   costs another round trip on a slow line. So the page is made to ask for them at once.
// - Browsers compile most functions only when they are first called, which holds up whatever is
//   being drawn. The start calls about half of what its scripts hold, so these ask to be compiled
//   while they arrive.
const fs = require("node:fs");
const path = require("node:path");

const SCRIPTS = "/_expo/static/js/web";
/** Has to be the first line of a script. Browsers that don't know it take it for a comment. */
const COMPILE_AT_ONCE = "//# allFunctionsCalledOnLoad\n";

/**
 * Runs in the page. Where somebody has signed in
 * before, it also fetches the members' screens at once.
 */
function askAhead(start, catalogues, members) {
  const ask = (file, rel = "preload") => {
    const link = document.createElement("link");
    // With a higher priority, these would delay the first scripts, which have to run before them.
    Object.assign(link, { rel, as: "script", href: file, fetchPriority: "low" });
    document.head.append(link);
  };
  ask(start);
  const language = navigator.language.split("-", 1)[0].toLowerCase();
  for (const catalogue of catalogues[language] || catalogues.en) {
    ask(catalogue);
  }
  let hasSignedInBefore = false;
  try {
    hasSignedInBefore = localStorage.getItem("vandu.session") !== null;
  } catch {
    // The browser doesn't let this site store anything, so nobody can have stayed signed in.
  }
  // Browsers ignore a link of the kind "later". `laterScripts.web.ts` turns it into one that loads.
  ask(members, hasSignedInBefore ? "preload" : "later");
}

function compileAtOnce(script) {
  fs.writeFileSync(script, COMPILE_AT_ONCE + fs.readFileSync(script, "utf8"));
}

function speedUpStart(build) {
  const files = fs.readdirSync(path.join(build, SCRIPTS));
  /** Finds a script by the name of its first module. */
  const find = (name) => {
    const file = files.find((other) => other.replace(/-[0-9a-f]+\.js$/, "") === name);
    if (!file) {
      throw new Error(`The build has no script "${name}"`);
    }
    return `${SCRIPTS}/${file}`;
  };
  const catalogues = {};
  for (const file of files) {
    // Some languages have a second catalogue for women, which the start needs as well.
    const [, language] = /^([a-z]{2})(?:_f)?-[0-9a-f]+\.js$/.exec(file) ?? [];
    if (language) {
      catalogues[language] = [...(catalogues[language] ?? []), `${SCRIPTS}/${file}`];
    }
  }
  const start = find("getAppRoot");
  const values = [start, catalogues, find("browserScreens")];
  const script = `(${askAhead})(${values.map((value) => JSON.stringify(value)).join()})`;
  const page = path.join(build, "index.html");
  const html = fs.readFileSync(page, "utf8");
  const firstScripts = [...html.matchAll(/<script src="([^"]+)"/g)].map(([, file]) => file);
  for (const file of [...firstScripts, start]) {
    compileAtOnce(path.join(build, file));
  }
  fs.writeFileSync(
    page,
    html.replace("</body>", () => `<script>${script}</script></body>`),
  );
}

module.exports = { speedUpStart };
