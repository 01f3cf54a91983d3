import type { IncomingMessage, ServerResponse } from "node:http";
import { linkOfShared } from "../answers/stories";
import type { World } from "../world/World";
import { answerAlbumPage } from "./albumPages";
import { type PageLink, textPage } from "./htmlPage";
import { readBody, send, sendHtml, sendJson } from "./http";
import { paywallPage, paywallStep, perksPage } from "./paywallPage";
import { type PageText, pageTexts } from "./texts";

const STEP_BYTES_LIMIT = 10_000;
const PICTURES_PATH = "/pictures/";

const expired = () =>
  textPage("This page has expired", ["Please go back to the app and open it again."], []);

/**
 * A page in a tab of its own has a link back to the app. A framed one needs none: the app is around
 * it.
 */
function showText({ title, paragraphs, links = [] }: PageText, isFramed: boolean): string {
  const isQuiet = links.length > 0;
  const back: PageLink = { text: "Back to Vandu", address: "/", isQuiet, closesTab: true };
  return textPage(title, paragraphs, isFramed ? links : [...links, back]);
}

/**
 * Pages that have the same addresses here as on the public site and on the live partner's. All
 * others are under "/pages".
 */
const placedPages = new Map([
  ["/faq", "faq"],
  ["/xsell", "xsell"],
  ["/qel", "qel"],
  ["/ornu", "ornu"],
  ["/about/terms", "terms"],
  ["/protocol/terms.html", "live-terms"],
  ["/protocol/privacy.html", "live-privacy"],
]);

function textOf(path: string): PageText | undefined {
  const name = placedPages.get(path) ?? /^\/pages\/([\w-]+)$/.exec(path)?.[1];
  return name !== undefined && Object.hasOwn(pageTexts, name) ? pageTexts[name] : undefined;
}

/** Answers the pages, pictures and texts that lie outside the app; false for all other paths. */
export async function answerPage(
  world: World,
  path: string,
  query: URLSearchParams,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<boolean> {
  const step = /^\/pages\/paywall\/(order|pay|book|heard)$/.exec(path)?.[1];
  if (step && request.method === "POST") {
    const body = await readBody(request, STEP_BYTES_LIMIT);
    sendJson(response, paywallStep(world, step, JSON.parse(body.toString())));
    return true;
  }
  if (request.method !== "GET") {
    return false;
  }
  if (path === "/pages/paywall") {
    // One press pays, so no other site may lay the page under its own buttons.
    response.setHeader("Content-Security-Policy", `frame-ancestors ${world.addresses.origin}`);
    sendHtml(response, paywallPage(world, query) ?? expired());
    return true;
  }
  if (path === "/pages/perks") {
    sendHtml(response, perksPage(query));
    return true;
  }
  if (path.startsWith(PICTURES_PATH)) {
    const picture = world.photoAddresses.pictureAt(
      path.slice(PICTURES_PATH.length),
      query.get("key"),
    );
    const file = picture && (await world.pictures.read(picture.name));
    if (file) {
      const caching = picture.isPrivate ? "no-store" : "max-age=86400";
      send(response, 200, file.type, file.bytes, { "Cache-Control": caching });
    } else {
      send(response, 404, "text/plain", "Not found", { "Cache-Control": "no-store" });
    }
    return true;
  }
  // The app could load newer texts here. There are none.
  if (path === "/translations") {
    sendJson(response, {});
    return true;
  }
  if (answerAlbumPage(world, path, query, response)) {
    return true;
  }
  const stream = linkOfShared(path);
  if (stream) {
    // On a phone the app opens such a link itself; in a browser it opens behind the app's own
    // address.
    response.writeHead(302, { Location: stream.replace("vandu:/", "/#") }).end();
    return true;
  }
  const text = textOf(path);
  if (text) {
    sendHtml(response, showText(text, request.headers["sec-fetch-dest"] === "iframe"));
  }
  return text !== undefined;
}
