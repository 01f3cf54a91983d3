/** A browser records small videos from the start. */
export async function compressVideo(path: string): Promise<string> {
  return path;
}
