export interface FormFile {
  /**
   * An address as the camera, the picker or the file system gives it, with or without "file://".
   */
  readonly path: string;
  readonly name: string;
  readonly type: string;
}

/** Headers that the system writes itself. */
export const SYSTEM_HEADERS: readonly string[] = ["content-type"];

/** Puts a file on the phone into a form. */
export async function appendFile(form: FormData, field: string, file: FormFile): Promise<void> {
  const uri = /^[a-z]+:/i.test(file.path) ? file.path : `file://${file.path}`;
  // The phone reads the file while it sends the form.
  // The standard type knows only contents in memory.
  const part: unknown = { uri, name: file.name, type: file.type };
  form.append(field, part as Blob);
}
