/*
 * Makes the calls with Node's `fetch`. `postForm`, `getText` and `postJson` prepare the request
 * and its limit, then hand both to `send`, which reads the answer to its end. Any status counts as
 * an answer; a failed or silent connection becomes a `NetworkError`.
 */
import { readFile } from "node:fs/promises";
import type { FormCall, HttpAnswer } from "./http";
import { ANSWER_LIMIT_MS, UPLOAD_LIMIT_MS } from "./httpLimits";
import { NetworkError } from "./networkError";

async function send(url: string, init: RequestInit, limitMs: number): Promise<HttpAnswer> {
  const end = new AbortController();
  const timer = setTimeout(() => end.abort(), limitMs);
  try {
    const answer = await fetch(url, { ...init, signal: end.signal });
    const chunks: Uint8Array[] = [];
    const reader = answer.body?.getReader();
    for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
      chunks.push(part.value);
      // The limit measures silence, not the whole call: each chunk starts it again. Progress of an
      // upload doesn't.
      timer.refresh();
    }
    // Joined before decoding, since a chunk may end in the middle of a character.
    const text = Buffer.concat(chunks).toString();
    return { status: answer.status, text, date: answer.headers.get("Date") };
  } catch {
    // Only the timer aborts, so the signal tells a timeout from other failures.
    throw new NetworkError(end.signal.aborted ? "No answer in time" : "The connection failed");
  } finally {
    clearTimeout(timer);
  }
}

export async function postForm({ url, headers = {}, fields, timeoutMs }: FormCall) {
  const form = new FormData();
  let limitMs = ANSWER_LIMIT_MS;
  for (const field of fields) {
    if ("file" in field) {
      limitMs = UPLOAD_LIMIT_MS;
      const contents = await readFile(field.file.path.replace(/^file:\/\//, ""));
      form.append(
        field.name,
        new Blob([new Uint8Array(contents)], { type: field.file.type }),
        field.file.name,
      );
    } else {
      form.append(field.name, field.value);
    }
  }
  // `fetch` writes this header itself, with the boundary that separates the form's parts.
  const own = Object.entries(headers).filter(([name]) => name.toLowerCase() !== "content-type");
  const init = { method: "POST", headers: Object.fromEntries(own), body: form };
  return send(url, init, timeoutMs ?? limitMs);
}

export function getText(url: string): Promise<HttpAnswer> {
  return send(url, {}, ANSWER_LIMIT_MS);
}

export function postJson(url: string, body: unknown): Promise<HttpAnswer> {
  const headers = { "Content-Type": "application/json;charset=utf-8" };
  return send(url, { method: "POST", headers, body: JSON.stringify(body) }, ANSWER_LIMIT_MS);
}
