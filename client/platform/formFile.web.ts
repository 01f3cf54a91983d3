import type { FormFile } from "./formFile";

/** A browser names itself, and refuses scripts that try to. */
export const SYSTEM_HEADERS: readonly string[] = ["content-type", "user-agent"];

/** Files are blob addresses here; callers made for phones put "file://" in front of them. */
export async function appendFile(form: FormData, field: string, file: FormFile): Promise<void> {
  const contents = await (await fetch(file.path.replace(/^file:\/\//, ""))).blob();
  form.append(field, contents.slice(0, contents.size, file.type), file.name);
}
