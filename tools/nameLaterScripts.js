// The page of a browser build names only its first scripts. These ask for the next ones only when
// they run, which costs another round trip on a slow line. So the page is made to ask for them at
// once.
const fs = require("node:fs");
const path = require("node:path");

const SCRIPTS = "/_expo/static/js/web";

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

/** Makes the page of a browser build fetch ahead what every start needs. */
function nameLaterScripts(build) {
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
  const values = [find("getAppRoot"), catalogues, find("browserScreens")];
  const script = `(${askAhead})(${values.map((value) => JSON.stringify(value)).join()})`;
  const page = path.join(build, "index.html");
  const html = fs.readFileSync(page, "utf8");
  fs.writeFileSync(
    page,
    html.replace("</body>", () => `<script>${script}</script></body>`),
  );
}

module.exports = { nameLaterScripts };
