import { readFile } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, resolve, sep } from "node:path";
import { send } from "./http";

const types: Record<string, string> = {
  ".css": "text/css; charset=utf-8",
  ".gif": "image/gif",
  ".html": "text/html; charset=utf-8",
  ".ico": "image/x-icon",
  ".jpg": "image/jpeg",
  ".js": "text/javascript; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".map": "application/json; charset=utf-8",
  ".mp4": "video/mp4",
  ".otf": "font/otf",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".ttf": "font/ttf",
  ".txt": "text/plain; charset=utf-8",
  ".webp": "image/webp",
  ".woff": "font/woff",
  ".woff2": "font/woff2",
};

/**
 * What a browser may keep for ever: the long hash in a name changes with the content, and a
 * typeface never changes under its name.
 */
const unchanging = /[.-][0-9a-f]{16,}(@\dx)?\.|^\/fonts\//;

/** Serves the browser build, in which a compressed form lies beside each script. */
export class StaticFiles {
  private readonly folder: string;

  constructor(folder: string) {
    this.folder = resolve(folder);
  }

  /** The text of a file, or null when there is none. */
  async text(path: string): Promise<string | null> {
    return (await this.read(path))?.toString("utf8") ?? null;
  }

  /** Answers with the file behind a path; false when there is none. */
  async serve(path: string, request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const takesBrotli = /\bbr\b/.test(String(request.headers["accept-encoding"]));
    const compressed = takesBrotli ? await this.read(`${path}.br`) : null;
    const body = compressed ?? (await this.read(path));
    if (!body) {
      return false;
    }
    const type = types[extname(path).toLowerCase()] ?? "application/octet-stream";
    send(response, 200, type, request.method === "HEAD" ? "" : body, {
      "Cache-Control": unchanging.test(path) ? "public, max-age=31536000, immutable" : "no-cache",
      Vary: "Accept-Encoding",
      ...(compressed ? { "Content-Encoding": "br" } : {}),
    });
    return true;
  }

  private async read(path: string): Promise<Buffer | null> {
    const full = join(this.folder, path);
    const isInside = full.startsWith(this.folder + sep) && !path.includes("\0");
    return isInside ? readFile(full).catch(() => null) : null;
  }
}
