// A page names only the scripts that its first ones are made of. Those ask for the next ones once they
// run, which costs a whole round on a slow line.
const fs = require("node:fs");
const path = require("node:path");

const SCRIPTS = "/_expo/static/js/web";

/** Runs in the page. Whoever has signed in here before is about to need the members' screens. */
function askAhead(start, catalogues, members) {
  const ask = (file, rel = "preload") => {
    const link = document.createElement("link");
    // Else they would overtake the first scripts, which have to run before them.
    Object.assign(link, { rel, as: "script", href: file, fetchPriority: "low" });
    document.head.append(link);
  };
  ask(start);
  const language = navigator.language.split("-", 1)[0].toLowerCase();
  for (const catalogue of catalogues[language] || catalogues.en) {
    ask(catalogue);
  }
  let isSignedIn = false;
  try {
    isSignedIn = localStorage.getItem("vandu.session") !== null;
  } catch {
    // This site may store nothing, so nobody stays signed in.
  }
  // A browser passes over what it doesn't know, until the app wants it: `laterScripts.web.ts`.
  ask(members, isSignedIn ? "preload" : "later");
}

/** Has the page of a browser build fetch ahead what every start needs. */
function nameLaterScripts(build) {
  const files = fs.readdirSync(path.join(build, SCRIPTS));
  /** By the name of the module with which a script begins. */
  const find = (name) => {
    const file = files.find((other) => other.replace(/-[0-9a-f]+\.js$/, "") === name);
    if (!file) {
      throw new Error(`The build has no script "${name}"`);
    }
    return `${SCRIPTS}/${file}`;
  };
  const catalogues = {};
  for (const file of files) {
    // Some languages address women in other words, and need both from the start.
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
