/*
 * Takes each HTTP request and finds the part of the service that answers it: the API, the log
 * intake, a phone check, another page or the app's own files. The choices are tried in a fixed
 * order, and the app's files come last because they answer nearly every path that a browser opens.
 * Errors thrown on the way gather in one place, which turns them into an error answer. The world
 * and the interference are read from the shared state when a request needs them.
 */
import type { IncomingMessage, ServerResponse } from "node:http";
import { handleCall } from "../api/handleCall";
import type { AnswerFailure } from "../api/Interference";
import type { ServiceState } from "../ServiceState";
import { serviceSettings } from "../settings";
import { stateOfService, withHost } from "./appPage";
import type { DevelopmentFiles } from "./DevelopmentFiles";
import { BodyTooLarge, readBody, send, sendHtml, sendJson } from "./http";
import { answerPage } from "./pages";
import { answerPhoneCheck } from "./phoneCheckPages";
import type { StaticFiles } from "./StaticFiles";

const API_PATH = "/api";
const LOGS_PATH = "/logs";
const CALL_BYTES_LIMIT = 60 * 2 ** 20;
const LOGS_BYTES_LIMIT = 2 ** 20;
const LOGGED_LETTERS = 2000;
/** An error page such as a proxy on the way may send. */
const ERROR_PAGE = "<html><body><h1>502 Bad Gateway</h1></body></html>";

/**
 * Each kind of failure spoils another layer of the answer: the JSON, the status, the time it takes
 * or the connection.
 */
async function answerSpoiled(
  response: ServerResponse,
  body: unknown,
  failure: AnswerFailure,
): Promise<void> {
  const text = JSON.stringify(body);
  // slice drops a fraction, if any. The 16 letters of {"success":true} leave 8, {"succes, which no
  // JSON parser accepts.
  const half = text.slice(0, text.length / 2);
  switch (failure.kind) {
    case "brokenJson":
      return send(response, 200, "application/json", half);
    case "errorPage":
      return send(response, 502, "text/html", ERROR_PAGE);
    case "held":
      failure.answer.keep();
      await failure.answer.isReleased;
      return sendJson(response, body);
    case "drop":
      // The length promised is that of the whole text, so the client can tell that the half it
      // gets is cut off. The connection is destroyed only in the callback, once the half has been
      // written out.
      response.writeHead(200, { "Content-Length": Buffer.byteLength(text) });
      response.write(half, () => response.destroy());
  }
}

/** Pages of this machine may call the API, such as that of a development server. */
function allowLocalPages(request: IncomingMessage, response: ServerResponse): void {
  const { origin } = request.headers;
  if (!origin || !/^http:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/.test(origin)) {
    return;
  }
  response.setHeader("Access-Control-Allow-Origin", origin);
  // Scripts of another origin can't read Date by default, and in answers to calls it carries the
  // world's clock.
  response.setHeader("Access-Control-Expose-Headers", "Date");
  const asked = request.headers["access-control-request-headers"];
  if (asked) {
    response.setHeader("Access-Control-Allow-Headers", asked);
  }
  response.setHeader("Access-Control-Max-Age", "7200");
}

/** Answers everything that comes to the main port over HTTP. */
export class FrontDoor {
  constructor(
    private readonly state: ServiceState,
    private readonly files: StaticFiles | DevelopmentFiles,
    private readonly buildType: string,
    private readonly log: (line: string) => void,
  ) {}

  static apiUrl(origin: string): string {
    return origin + API_PATH;
  }

  /** Never fails: whatever goes wrong ends in an error answer and a line in the log. */
  async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    try {
      await this.route(request, response);
    } catch (error) {
      const reason = error instanceof Error ? error.message : "unknown";
      this.log(`${request.method} request failed: ${JSON.stringify(reason)}`);
      // A status already sent can't be changed; breaking the connection at least shows the client
      // that the answer is incomplete.
      if (response.headersSent) {
        response.destroy();
      } else {
        sendJson(response, { success: false }, error instanceof BodyTooLarge ? 413 : 400);
      }
    }
  }

  private get origin(): string {
    return this.state.world.addresses.origin;
  }

  private async route(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const url = new URL(request.url ?? "/", this.origin);
    // A broken escape such as "%zz" throws here and ends as a 400 in answer.
    const path = decodeURIComponent(url.pathname);
    const { world } = this.state;
    // Headers must be set before anything is written. Set this early, they also go out with
    // preflight answers and with the errors of the handlers below.
    allowLocalPages(request, response);
    if (request.method === "OPTIONS") {
      response.writeHead(204).end();
    } else if (request.method === "POST" && path === API_PATH) {
      await this.answerCall(request, response);
    } else if (request.method === "POST" && path === LOGS_PATH) {
      await this.takeLogs(request, response);
    } else if (
      !(await answerPhoneCheck(world.phoneChecks, path, request, response, this.log)) &&
      !(await answerPage(world, path, url.searchParams, request, response))
    ) {
      if (request.method === "GET" || request.method === "HEAD") {
        await this.serveApp(path, request, response);
      } else {
        sendJson(response, { success: false }, 405);
      }
    }
  }

  private async answerCall(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const body = await readBody(request, CALL_BYTES_LIMIT);
    const { world, interference } = this.state;
    const answer = await handleCall(world, interference, request.headers, body);
    if (answer.note) {
      this.log(answer.note);
    }
    // The clock counts seconds, Date milliseconds. Set by hand, the header replaces the one that
    // Node would add with the machine's time; set ahead of the branch, it goes out with spoiled
    // answers too.
    response.setHeader("Date", new Date(world.clock.now() * 1000).toUTCString());
    if (answer.failure) {
      await answerSpoiled(response, answer.body, answer.failure);
    } else {
      sendJson(response, answer.body);
    }
  }

  private async takeLogs(request: IncomingMessage, response: ServerResponse): Promise<void> {
    // Text that isn't JSON, also an empty body, throws here, so no batch is logged and the client
    // gets a 400.
    const batch: unknown = JSON.parse((await readBody(request, LOGS_BYTES_LIMIT)).toString());
    // As JSON on one line, so that nothing in it can pass for a line of our own.
    this.log(`the app logs ${JSON.stringify(batch).slice(0, LOGGED_LETTERS)}`);
    sendJson(response, { success: true });
  }

  /** A file of the build, or the app's page for every path that a browser opens. */
  private async serveApp(
    path: string,
    request: IncomingMessage,
    response: ServerResponse,
  ): Promise<void> {
    // These two paths skip the plain files, since the page would then lack the host data that
    // withHost puts in.
    const isPage = path === "/" || path === "/index.html";
    if (path.startsWith("/fonts/")) {
      // Browsers give fonts to a page of another site, such as the framed paywall, only with this
      // header.
      response.setHeader("Access-Control-Allow-Origin", "*");
    }
    if (!isPage && (await this.files.serve(path, request, response))) {
      return;
    }
    // A script or picture that is missing gets a 404 rather than the page's HTML; a browser that
    // opens an address accepts text/html and goes on to the page.
    if (!isPage && !request.headers.accept?.includes("text/html")) {
      send(response, 404, "text/plain", "Not found");
      return;
    }
    // Everybody uses the same host name: signed in at "localhost", a member wouldn't be signed in
    // at "127.0.0.1".
    if (/^localhost(:|$)/.test(request.headers.host ?? "")) {
      response.writeHead(302, { Location: this.origin + request.url }).end();
      return;
    }
    const page =
      (await this.files.text("index.html")) ?? stateOfService({ ...this.state.world.addresses });
    sendHtml(response, withHost(page, this.host()));
  }

  private host(): Record<string, string> {
    return {
      apiUrl: FrontDoor.apiUrl(this.origin),
      appId: serviceSettings.appId,
      appSecret: serviceSettings.appSecret,
      buildType: this.buildType,
      logBatchUrl: this.origin + LOGS_PATH,
      webOrigin: this.origin,
      livePartnerOrigin: this.origin,
      facebookUrl: `${this.origin}/facebook`,
      phoneCheckUrl: `${this.origin}/phone-check`,
      instagramUrl: `${this.origin}/instagram`,
      instagramClientId: serviceSettings.instagramClientId,
    };
  }
}
