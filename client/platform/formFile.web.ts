import type { FormFile } from "./formFile";

/** Browsers set the user agent themselves, and refuse one from a script. */
export const SYSTEM_HEADERS: readonly string[] = ["content-type", "user-agent"];

/**
 * In a browser, a file has a "blob:" address. Callers
 * that are made for phones put "file://" in front.
 */
export async function appendFile(form: FormData, field: string, file: FormFile): Promise<void> {
  const contents = await (await fetch(file.path.replace(/^file:\/\//, ""))).blob();
  form.append(field, contents.slice(0, contents.size, file.type), file.name);
}
