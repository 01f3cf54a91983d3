import { getLandingPath, pathMapping } from "../client/app/navigation/pathTable";
import { Path } from "../client/core/Path";

/** Pages that complain if they are opened by a link, since they need more than a link can hold. */
const NOT_FOR_LINKS = [
  Path.PATH_LIVEME_CONFIRM,
  Path.PATH_UPLOAD_SERVICE_LOGIN,
  getLandingPath(Path.PATH_UPLOAD_SERVICE_LOGIN),
];

/** The ids of a member and of a question that every account knows. */
const MEMBER = "105";
const QUESTION = "501";

function linkTo(path: string): string {
  return path.replace(/\{\??(\w+):\w+\}/g, (_, name) =>
    name === "questionId" ? QUESTION : MEMBER,
  );
}

/** A link to each page for visitors ("Landing") or for members ("LoggedIn"). */
export function linksTo(section: "Landing" | "LoggedIn"): string[] {
  const paths = Object.keys(pathMapping).filter((path) => pathMapping[path]?.startsWith(section));
  return paths.filter((path) => !NOT_FOR_LINKS.includes(path)).map(linkTo);
}
