/*
 * Turns one posted form into an envelope to send back and a line for the log. `handleCall` lets
 * `readRequest` check and unpack the form, looks up the session, asks `interference` whether to
 * delay or spoil the call, and has `run` hand the parameters to the method. The steps refuse by
 * throwing a `Refusal`, which the catch block turns into an ordinary answer, so their order
 * decides which refusal a doubly wrong call gets.
 */
import { createHash } from "node:crypto";
import type { IncomingHttpHeaders } from "node:http";
import { notDone } from "../answers/results";
import { methodNamed } from "../methods";
import { serviceSettings } from "../settings";
import type { Session } from "../world/Sessions";
import type { World } from "../world/World";
import type { AnswerFailure, Interference } from "./Interference";
import type { Method } from "./method";
import { isMap, readParameters } from "./parameters";
import { Refusal, refuse, refuseAsBroken, refuseAsSignedOut } from "./refusal";

interface SignedRequest {
  method: string;
  params: Record<string, unknown>;
  token: string | null;
  file: Buffer | null;
}

interface Answer {
  body: unknown;
  /** One line for the log, when something is worth telling. */
  note: string | null;
  failure: AnswerFailure | null;
}

/**
 * A field that holds a file instead of text counts as missing.
 */
const textOf = (form: FormData, name: string): string | null => {
  const value = form.get(name);
  return typeof value === "string" ? value : null;
};

async function readForm(body: Buffer, contentType: string): Promise<FormData> {
  if (!contentType.startsWith("multipart/form-data")) {
    refuseAsBroken("Not a form");
  }
  try {
    // `Response` is used for its form parser, which takes the boundary between the parts from the
    // content type; without that header the body could not be split.
    return await new Response(new Uint8Array(body), {
      headers: { "content-type": contentType },
    }).formData();
  } catch {
    return refuseAsBroken("The form can't be read");
  }
}

function readEntry(text: string): { method: string; params: Record<string, unknown> } {
  let entries: unknown;
  try {
    entries = JSON.parse(text);
  } catch {
    refuseAsBroken("The request is not JSON");
  }
  // A call comes in a list of one: `[{...}]` passes, while `[]`, two calls at once or a bare map
  // become null and are refused.
  const entry: unknown = Array.isArray(entries) && entries.length === 1 ? entries[0] : null;
  if (!isMap(entry) || typeof entry.method !== "string" || entry.key !== "clb") {
    refuseAsBroken("The request is not one call");
  }
  // An empty map may arrive as an empty list.
  const params = Array.isArray(entry.params) && entry.params.length === 0 ? {} : entry.params;
  if (!isMap(params)) {
    refuseAsBroken("The parameters are not a map");
  }
  return { method: entry.method, params };
}

/** Checks who signed the request before anything in it is believed. */
async function readRequest(body: Buffer, contentType: string): Promise<SignedRequest> {
  const form = await readForm(body, contentType);
  const request = textOf(form, "request");
  const requestId = textOf(form, "requestid");
  if (request === null || requestId === null) {
    refuseAsBroken("A field is missing");
  }
  // The hash covers the text of `request` as it arrived, so it is taken before parsing: writing
  // the parsed JSON out again could change the spacing and with it the hash.
  const signed = request + requestId + serviceSettings.appSecret;
  const signature = createHash("md5").update(signed, "utf8").digest("hex");
  if (textOf(form, "appid") !== serviceSettings.appId || textOf(form, "sig") !== signature) {
    refuseAsBroken("Wrong signature");
  }
  const file = form.get("file");
  return {
    ...readEntry(request),
    token: textOf(form, "token"),
    file: file instanceof Blob ? Buffer.from(await file.arrayBuffer()) : null,
  };
}

function run(
  world: World,
  method: Method,
  { params, file }: SignedRequest,
  session: Session | null,
  { deviceId, mail }: Pick<Parameters<Method["handle"]>[0], "deviceId" | "mail">,
): unknown {
  // Parameters come before access: a signed-out caller who also sends a wrong parameter gets 400,
  // not 401.
  const call = { params: readParameters(method.shape, params), world, deviceId, mail };
  if (method.access === "open") {
    return method.handle({ ...call, session, me: session?.isSignedIn ? session.account : null });
  }
  if (!session?.isSignedIn) {
    refuseAsSignedOut();
  }
  session.account.devices.add(deviceId);
  const memberCall = { ...call, session, me: session.account };
  if (method.access === "member") {
    return method.handle(memberCall);
  }
  // Just uploads get this far. A file of zero bytes is still a Buffer and passes; null means that
  // the form had none.
  if (!file) {
    refuseAsBroken("The file is missing");
  }
  return method.handle({ ...memberCall, file });
}

/**
 * Without a delay this gives false, and awaiting that goes on without a timer.
 */
const sleep = (milliseconds = 0) =>
  milliseconds > 0 && new Promise((resolve) => setTimeout(resolve, milliseconds));

/** Answers one call of the app; nothing that arrives here can end in an error outside. */
export async function handleCall(
  world: World,
  interference: Interference,
  headers: IncomingHttpHeaders,
  body: Buffer,
): Promise<Answer> {
  // Stays in the log line when the form is refused before its method is known.
  let name = "?";
  try {
    const request = await readRequest(body, headers["content-type"] ?? "");
    // Quoted and cut to 60 characters, so that a line break or a very long name from outside can't
    // spoil the log line.
    name = JSON.stringify(request.method.slice(0, 60));
    const session = request.token ? world.sessions.withToken(request.token) : null;
    const deviceId = String(headers["x-device-id"] ?? "");
    interference.note({
      method: request.method,
      params: request.params,
      memberId: session?.account.id ?? null,
      deviceId,
    });
    const luck = interference.luckOf(session?.account.id ?? null, request.method);
    await sleep(luck?.callMs);
    // A failure from `takeFailure` wins over one that came with `luck`.
    const failure =
      interference.takeFailure(request.method, request.params) ?? luck?.failure ?? null;
    if (failure?.kind === "signedOut") {
      refuseAsSignedOut();
    }
    // Returns before `run`, so the method does nothing; a failure that reaches the last return of
    // the `try` leaves the work done.
    if (failure?.kind === "lost") {
      return { body: {}, note: `${name} got lost`, failure: { kind: "drop" } };
    }
    if (failure?.kind === "code") {
      refuse(failure.code, failure.reason ?? "", failure.data);
    }
    if (failure?.kind === "notDone") {
      const response = notDone("The test control refuses it");
      return { body: { clb: { code: 200, response } }, note: `${name} not done`, failure: null };
    }
    world.agenda.catchUp();
    // Every other failure spoils only the answer: the call itself is done.
    const method = methodNamed(request.method) ?? refuseAsBroken("No such method");
    // A handler that mails twice leaves just its last text here.
    let note: string | null = null;
    const mail = (text: string) => {
      note = text;
    };
    // `undefined` would vanish when the body is written as JSON; null keeps `response` in the
    // envelope.
    const response = (await run(world, method, request, session, { deviceId, mail })) ?? null;
    await sleep(luck?.answerMs);
    return { body: { clb: { code: 200, response } }, note, failure };
  } catch (error) {
    if (error instanceof Refusal) {
      const note = error.isNoted ? `${name} refused: ${error.message}` : null;
      return { body: error.body, note, failure: null };
    }
    // The stack goes into the note alone; the client gets a general reason.
    const what = error instanceof Error ? (error.stack ?? error.message) : "unknown error";
    const response = { code: 0, reason: "The service has a problem" };
    return {
      body: { clb: { code: 500, response } },
      note: `${name} failed: ${what}`,
      failure: null,
    };
  }
}
