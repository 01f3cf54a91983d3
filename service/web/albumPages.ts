// Stands in for Facebook and Instagram as far as the import of photos reaches: the log-in pages, the
// page of ours that they lead back to, and the albums.

import type { ServerResponse } from "node:http";
import { facebookIdentities, type Identity, instagramIdentities } from "../catalogue/identities";
import { albumOf, facebookPicture } from "../world/albums";
import { Pictures } from "../world/Pictures";
import type { World } from "../world/World";
import { escapeHtml, htmlPage, scriptJson, sendHtml, sendJson } from "./http";

const FACEBOOK_PAGE = 25;
const INSTAGRAM_PAGE = 20;

interface LogIn {
  name: string;
  /** Where members come back to with their token. */
  back: string;
  clientId: RegExp;
  /** What the app may ask to read. */
  scopes: string[];
  identities: Record<string, Identity>;
}

const logIns: Record<string, LogIn> = {
  "/facebook/dialog/oauth": {
    name: "Facebook",
    back: "/external/app/facebook",
    clientId: /^\w+$/,
    scopes: ["user_photos", "user_birthday", "user_gender", "email", "public_profile"],
    identities: facebookIdentities,
  },
  "/instagram/oauth/authorize/": {
    name: "Instagram",
    back: "/external/app/instagram",
    clientId: /^[0-9a-f]{32}$/,
    scopes: ["basic"],
    identities: instagramIdentities,
  },
};

const style =
  "body{margin:0 auto;max-width:22rem;padding:32px 20px;font:16px/1.5 system-ui,sans-serif;color:#2b2b36;text-align:center}a{display:block;margin:12px 0;padding:12px;border-radius:8px;background:#2f6fde;color:#fff;text-decoration:none}a:last-child{background:none;color:#555}small{display:block;opacity:.85}";

const page = (title: string, body: string) => htmlPage(title, style, `<h1>${title}</h1>${body}`);

/** Null for what the real page refuses: above all, it sends tokens only to where they belong. */
function logInPage({ addresses }: World, logIn: LogIn, query: URLSearchParams): string | null {
  const back = addresses.origin + logIn.back;
  const isExpected =
    query.get("redirect_uri") === back &&
    query.get("response_type") === "token" &&
    logIn.clientId.test(query.get("client_id") ?? "") &&
    (query.get("scope") ?? "").split(/[ ,]/).every((scope) => logIn.scopes.includes(scope));
  if (!isExpected) {
    return null;
  }
  const people = Object.entries(logIn.identities).map(
    ([token, { firstName, note }]) =>
      `<a href="${escapeHtml(`${back}#access_token=${token}`)}">Continue as ${firstName}${note ? `<small>who ${note}</small>` : ""}</a>`,
  );
  const cancel = `<a href="${escapeHtml(`${back}?error=access_denied`)}">Cancel</a>`;
  const note = `<p>This page stands in for the one of ${logIn.name}.</p>`;
  return page(`Log in to ${logIn.name}`, note + people.join("") + cancel);
}

/** In a browser the app can't read the address of another page, so this one tells it. */
function backPage({ addresses }: World): string {
  const tell = `(window.opener??parent).postMessage({address:location.href},${scriptJson(addresses.origin)})`;
  return page("Back to Vandu", `<p>You can go on in the app.</p><script>${tell}</script>`);
}

const sizesOf = (world: World, picture: string) => {
  const { width, height } = Pictures.sizeOfPortrait(picture);
  const small = world.pictures.smallerUrl("small", picture);
  const thumbnail = world.pictures.smallerUrl("thumbnail", picture);
  return { width, height, full: world.pictures.url(picture), small, thumbnail };
};

function facebookPhotos(world: World, owner: Identity, query: URLSearchParams) {
  const album = albumOf(owner);
  const start = album.findIndex(({ id }) => id === query.get("after")) + 1;
  const limit = Number(query.get("limit") ?? FACEBOOK_PAGE);
  const photos = album.slice(start, start + limit);
  const fields = (query.get("fields") ?? "").split(",");
  return {
    data: photos.map(({ id, picture, description }) => {
      const { width, height, full, small, thumbnail } = sizesOf(world, picture);
      const images = [
        { width, height, source: full },
        { width: 400, height: 500, source: small },
        { width: 80, height: 100, source: thumbnail },
      ];
      return {
        id,
        ...(fields.includes("name") && description ? { name: description } : {}),
        ...(fields.includes("images") ? { images } : {}),
      };
    }),
    ...(photos.length > 0
      ? { paging: { cursors: { before: photos[0]?.id, after: photos.at(-1)?.id } } }
      : {}),
  };
}

function instagramPhotos(world: World, owner: Identity, query: URLSearchParams) {
  const album = albumOf(owner);
  const userId = owner.id.replace(/\D/g, "");
  const mediaId = (id: string) => `${id}_${userId}`;
  const start = album.findIndex(({ id }) => mediaId(id) === query.get("max_id")) + 1;
  const photos = album.slice(start, start + INSTAGRAM_PAGE);
  const last = photos.at(-1);
  return {
    data: photos.map(({ id, picture, description }) => {
      const { width, height, full, small } = sizesOf(world, picture);
      return {
        id: mediaId(id),
        user: { id: userId },
        caption: description ? { text: description } : null,
        images: {
          standard_resolution: { width, height, url: full },
          low_resolution: { width: 400, height: 500, url: small },
        },
      };
    }),
    pagination: last && last !== album.at(-1) ? { next_max_id: mediaId(last.id) } : {},
  };
}

const facebookAvatar = (world: World, owner: Identity) => {
  const { width, height, full } = sizesOf(world, facebookPicture(owner));
  return { data: { url: full, width, height, is_silhouette: false } };
};

type Answer = (world: World, owner: Identity, query: URLSearchParams) => object;

const albums: Record<string, { identities: Record<string, Identity>; answer: Answer }> = {
  "/facebook/me/photos/uploaded": { identities: facebookIdentities, answer: facebookPhotos },
  "/facebook/me/picture": { identities: facebookIdentities, answer: facebookAvatar },
  "/instagram/v1/users/self/media/recent/": {
    identities: instagramIdentities,
    answer: instagramPhotos,
  },
};

/** False for all paths that have nothing to do with albums. */
export function answerAlbumPage(
  world: World,
  path: string,
  query: URLSearchParams,
  response: ServerResponse,
): boolean {
  const logIn = logIns[path];
  const album = albums[path];
  if (logIn) {
    const html = logInPage(world, logIn, query);
    sendHtml(response, html ?? page("This address can't be used", ""));
  } else if (album) {
    const token = query.get("access_token") ?? "";
    const owner = Object.hasOwn(album.identities, token) ? album.identities[token] : undefined;
    if (owner) {
      sendJson(response, album.answer(world, owner, query));
    } else {
      sendJson(response, { error: { message: "Invalid access token" } }, 400);
    }
  } else if (Object.values(logIns).some(({ back }) => back === path)) {
    sendHtml(response, backPage(world));
  } else {
    return false;
  }
  return true;
}
