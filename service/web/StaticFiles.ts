import { readFile, stat } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, resolve, sep } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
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
const compressible = /^(text\/|application\/json|image\/svg|font\/(ttf|otf))/;

/**
 * What a browser may keep for ever: the long hash in a name changes with the content, and a typeface
 * never changes under its name.
 */
const unchanging = /[.-][0-9a-f]{16,}(@\dx)?\.|^\/fonts\//;

interface Prepared {
  changedAt: number;
  type: string;
  plain: Buffer;
  gzip: Buffer | null;
  brotli: Buffer | null;
}

const withGzip = promisify(gzip);
const withBrotli = promisify(brotliCompress);

async function prepare(path: string, changedAt: number): Promise<Prepared> {
  const type = types[extname(path).toLowerCase()] ?? "application/octet-stream";
  const plain = await readFile(path);
  if (!compressible.test(type)) {
    return { changedAt, type, plain, gzip: null, brotli: null };
  }
  const [zipped, brotli] = await Promise.all([
    withGzip(plain, { level: 9 }),
    withBrotli(plain, {
      params: {
        [constants.BROTLI_PARAM_QUALITY]: 9,
        [constants.BROTLI_PARAM_SIZE_HINT]: plain.length,
      },
    }),
  ]);
  return { changedAt, type, plain, gzip: zipped, brotli };
}

/** Serves the browser build. Each file is compressed once and then kept in memory. */
export class StaticFiles {
  private readonly prepared = new Map<string, Promise<Prepared>>();
  private readonly folder: string;

  constructor(folder: string) {
    this.folder = resolve(folder);
  }

  /** Compresses the scripts that the app's page names, so that the first visitor doesn't wait for it. */
  async warmUp(): Promise<void> {
    const page = (await this.text("index.html")) ?? "";
    const scripts = [...page.matchAll(/"(\/[^"]+\.js)"/g)];
    await Promise.all(scripts.map(([, path]) => this.text(path as string)));
  }

  /** The text of a file, or null when there is none. */
  async text(path: string): Promise<string | null> {
    const file = await this.find(path);
    return file ? file.plain.toString("utf8") : null;
  }

  /** Answers with the file behind a path; false when there is none. */
  async serve(path: string, request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const file = await this.find(path);
    if (!file) {
      return false;
    }
    const accepted = String(request.headers["accept-encoding"] ?? "");
    const [encoding, body] =
      file.brotli && /\bbr\b/.test(accepted)
        ? (["br", file.brotli] as const)
        : file.gzip && /\bgzip\b/.test(accepted)
          ? (["gzip", file.gzip] as const)
          : ([null, file.plain] as const);
    send(response, 200, file.type, request.method === "HEAD" ? "" : body, {
      "Cache-Control": unchanging.test(path) ? "public, max-age=31536000, immutable" : "no-cache",
      Vary: "Accept-Encoding",
      ...(encoding ? { "Content-Encoding": encoding } : {}),
    });
    return true;
  }

  private async find(path: string): Promise<Prepared | null> {
    const full = join(this.folder, path);
    if (!full.startsWith(this.folder + sep) || path.includes("\0")) {
      return null;
    }
    const facts = await stat(full).catch(() => null);
    if (!facts?.isFile()) {
      this.prepared.delete(full);
      return null;
    }
    const known = this.prepared.get(full);
    if (known && (await known).changedAt === facts.mtimeMs) {
      return known;
    }
    const fresh = prepare(full, facts.mtimeMs);
    this.prepared.set(full, fresh);
    // A failed read must not be remembered.
    fresh.catch(() => this.prepared.delete(full));
    return fresh;
  }
}
