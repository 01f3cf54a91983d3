/** The segments of a path below the documents folder; a path that leads out of it is refused. */
export function pathSegments(path: string): string[] {
  const segments = path.split("/").filter((segment) => segment !== "");
  if (segments.length === 0 || segments.some((segment) => segment === "." || segment === "..")) {
    throw new Error("Not a path below the documents folder");
  }
  return segments;
}
