import type { IncomingMessage, ServerResponse } from "node:http";
import { gzipSync } from "node:zlib";

/** A shorter text fits into one packet anyway. */
const WORTH_ZIPPING_BYTES = 1400;
const UNCACHED = { "Cache-Control": "no-store" };

export class BodyTooLarge extends Error {}

/** Reads a whole request body, up to a limit in bytes. */
export async function readBody(request: IncomingMessage, limit: number): Promise<Buffer> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    size += part.length;
    if (size > limit) {
      throw new BodyTooLarge("The request is too large");
    }
    parts.push(part);
  }
  return Buffer.concat(parts);
}

export function send(
  response: ServerResponse,
  status: number,
  type: string,
  body: string | Buffer,
  headers: Record<string, string> = {},
): void {
  response.writeHead(status, {
    "Content-Type": type,
    "Content-Length": Buffer.byteLength(body),
    "X-Content-Type-Options": "nosniff",
    ...headers,
  });
  response.end(body);
}

/**
 * Sends a text, zipped if the client can read that: twenty stories would keep a slow line busy for
 * long.
 */
function sendText(response: ServerResponse, status: number, type: string, text: string): void {
  const plain = Buffer.from(text);
  const accepted = String(response.req.headers["accept-encoding"]);
  const isZipped = plain.length > WORTH_ZIPPING_BYTES && /\bgzip\b/.test(accepted);
  send(
    response,
    status,
    `${type}; charset=utf-8`,
    isZipped ? gzipSync(plain) : plain,
    isZipped ? { ...UNCACHED, "Content-Encoding": "gzip" } : UNCACHED,
  );
}

export const sendJson = (response: ServerResponse, value: unknown, status = 200): void =>
  sendText(response, status, "application/json", JSON.stringify(value));

export const sendHtml = (response: ServerResponse, html: string): void =>
  sendText(response, 200, "text/html", html);

const entities: Record<string, string> = {
  "&": "&amp;",
  "<": "&lt;",
  ">": "&gt;",
  '"': "&quot;",
  "'": "&#39;",
};

export const escapeHtml = (text: string): string =>
  text.replace(/[&<>"']/g, (sign) => entities[sign] ?? sign);

/** JSON that can stand in a script element without ending it. */
export const scriptJson = (value: unknown): string =>
  JSON.stringify(value).replace(
    /[<>&\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, "0")}`,
  );

/** The whole number that a text holds; 0 if it holds anything else. */
export const wholeNumber = (text: string | null | undefined): number =>
  /^\d+$/.test(text ?? "") ? Number(text) : 0;
