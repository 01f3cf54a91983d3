import { appendFile, type FormFile, SYSTEM_HEADERS } from "./formFile";
import { ANSWER_LIMIT_MS, UPLOAD_LIMIT_MS } from "./httpLimits";
import { NetworkError } from "./networkError";
import { isIos } from "./system";

export type FormField =
  | { readonly name: string; readonly value: string }
  | { readonly name: string; readonly file: FormFile };

export interface FormCall {
  readonly url: string;
  readonly headers?: Readonly<Record<string, string>>;
  /** Sent in this order. */
  readonly fields: readonly FormField[];
  readonly timeoutMs?: number;
}

export interface HttpAnswer {
  readonly status: number;
  readonly text: string;
  /** The server's time, unless it hides that from pages of another site. */
  readonly date: string | null;
}

/**
 * `getResponseHeader` would make a browser log an error each time that the server hides the header.
 */
const dateOf = (request: XMLHttpRequest): string | null =>
  /^date: *(.*)$/im.exec(request.getAllResponseHeaders())?.[1] ?? null;

interface Call {
  readonly method: "GET" | "POST";
  readonly url: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: FormData | string;
  readonly limitMs: number;
}

function send({ method, url, headers = {}, body, limitMs }: Call): Promise<HttpAnswer> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const fail = (message: string) => () => {
      clearTimeout(timer);
      reject(new NetworkError(message));
    };
    const waitOn = () => {
      clearTimeout(timer);
      timer = setTimeout(() => {
        fail("No answer in time")();
        request.abort();
      }, limitMs);
    };
    request.open(method, url);
    for (const [name, value] of Object.entries(headers)) {
      request.setRequestHeader(name, value);
    }
    request.onload = () => {
      clearTimeout(timer);
      resolve({ status: request.status, text: request.responseText, date: dateOf(request) });
    };
    request.onerror = fail("The connection failed");
    request.onabort = fail("The connection was given up");
    request.ontimeout = fail("No answer in time");
    // By itself, an iPhone gives up after a minute of silence, even during an upload.
    // Elsewhere `timeout` would limit the whole call, however steadily its answer arrives.
    if (isIos()) {
      request.timeout = limitMs;
    }
    // An answer that still arrives, however slowly, hasn't failed.
    request.onprogress = waitOn;
    if (body) {
      // The upload of a long video may take longer than the limit. Calls without a body don't get
      // this listener: with it, a browser would first ask another site's server for permission.
      request.upload.onprogress = waitOn;
    }
    waitOn();
    request.send(body);
  });
}

/**
 * POST as multipart form. Any status is an answer; only a missing answer fails (`NetworkError`).
 */
export async function postForm({ url, headers = {}, fields, timeoutMs }: FormCall) {
  const form = new FormData();
  let limitMs = ANSWER_LIMIT_MS;
  for (const field of fields) {
    if ("file" in field) {
      limitMs = UPLOAD_LIMIT_MS;
      await appendFile(form, field.name, field.file);
    } else {
      form.append(field.name, field.value);
    }
  }
  const own = Object.entries(headers).filter(
    ([name]) => !SYSTEM_HEADERS.includes(name.toLowerCase()),
  );
  return send({
    method: "POST",
    url,
    headers: Object.fromEntries(own),
    body: form,
    limitMs: timeoutMs ?? limitMs,
  });
}

export function getText(url: string): Promise<HttpAnswer> {
  return send({ method: "GET", url, limitMs: ANSWER_LIMIT_MS });
}

export function postJson(url: string, body: unknown): Promise<HttpAnswer> {
  return send({
    method: "POST",
    url,
    headers: { "Content-Type": "application/json;charset=utf-8" },
    body: JSON.stringify(body),
    limitMs: ANSWER_LIMIT_MS,
  });
}
