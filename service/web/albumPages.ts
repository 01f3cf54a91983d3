// Stands in for Facebook and Instagram as far as the import of photos reaches: the log-in pages,
// the page of ours that they lead back to, and the albums.

import type { ServerResponse } from "node:http";
import { facebookIdentities, type Identity, instagramIdentities } from "../catalogue/identities";
import { albumOf, facebookPicture } from "../world/albums";
import { Pictures } from "../world/Pictures";
import type { World } from "../world/World";
import { textPage } from "./htmlPage";
import { scriptJson, sendHtml, sendJson } from "./http";

/**
 * Facebook's number is only the default for requests without a limit; Instagram's is fixed.
 */
const FACEBOOK_PAGE = 25;
const INSTAGRAM_PAGE = 20;

interface LogIn {
  name: string;
  /** The page to which members come back with their token. */
  back: string;
  clientId: RegExp;
  /** The data that the app may ask to read. */
  scopes: string[];
  /**
   * Keyed by access token: the log-in page hands out the key, and the album finds its owner by it.
   */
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

/**
 * Null for a request that the real page would refuse: above all, it sends tokens only to where they
 * belong.
 */
function logInPage({ addresses }: World, logIn: LogIn, query: URLSearchParams): string | null {
  const back = addresses.origin + logIn.back;
  // The scopes may be parted by blanks or commas: "email,user_photos" passes for Facebook, as both
  // are listed, while a single unlisted name refuses the whole request.
  const isExpected =
    query.get("redirect_uri") === back &&
    query.get("response_type") === "token" &&
    logIn.clientId.test(query.get("client_id") ?? "") &&
    (query.get("scope") ?? "").split(/[ ,]/).every((scope) => logIn.scopes.includes(scope));
  if (!isExpected) {
    return null;
  }
  // The token stands after #, a part that browsers don't send to a server; the script of backPage
  // passes it on from there.
  const people = Object.entries(logIn.identities).map(([token, { firstName, note }]) => ({
    text: `Continue as ${firstName}`,
    address: `${back}#access_token=${token}`,
    note: note && `who ${note}`,
  }));
  const cancel = { text: "Cancel", address: `${back}?error=access_denied`, isQuiet: true };
  const paragraph = `This page stands in for the one of ${logIn.name}.`;
  return textPage(`Log in to ${logIn.name}`, [paragraph], [...people, cancel]);
}

/** In a browser the app can't read the address of another page, so this one tells it. */
function backPage({ addresses }: World): string {
  // This page stands either in a window that the app opened, which has an opener, or in a frame,
  // which has a parent. The second argument makes the browser deliver the message only to a page
  // of our own origin, since the address holds the token.
  const tell = `(window.opener??parent).postMessage({address:location.href},${scriptJson(addresses.origin)})`;
  return textPage("Back to Vandu", ["You can go on in the app."], [], tell);
}

/**
 * Width and height are those of the full picture; callers give the sizes of the smaller ones as
 * fixed numbers.
 */
const sizesOf = (world: World, picture: string) => {
  const { width, height } = Pictures.sizeOfPortrait(picture);
  const small = world.pictures.smallerUrl("small", picture);
  const thumbnail = world.pictures.smallerUrl("thumbnail", picture);
  return { width, height, full: world.pictures.url(picture), small, thumbnail };
};

function facebookPhotos(world: World, owner: Identity, query: URLSearchParams) {
  const album = albumOf(owner);
  // The cursor names the last photo already read. Found at index 24, it gives start 25; for a
  // missing or unknown one findIndex gives -1, and the album starts at 0.
  const start = album.findIndex(({ id }) => id === query.get("after")) + 1;
  // A limit that isn't a number becomes NaN, which slice takes as 0, so the page is empty.
  const limit = Number(query.get("limit") ?? FACEBOOK_PAGE);
  const photos = album.slice(start, start + limit);
  const fields = (query.get("fields") ?? "").split(",");
  // The cursors are there on the last page too, so a reader learns of the end from an empty page,
  // which has no paging. Of 30 photos it gets 25, then 5, then none.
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
  // Photo "7" of user "12" becomes "7_12". max_id comes back in this form, so the search below has
  // to build it for each photo before comparing.
  const mediaId = (id: string) => `${id}_${userId}`;
  const start = album.findIndex(({ id }) => mediaId(id) === query.get("max_id")) + 1;
  const photos = album.slice(start, start + INSTAGRAM_PAGE);
  // Unlike Facebook's, this album says when it ends: the cursor is left out once the page's last
  // photo is the album's last, as on the second page of 40 photos. slice keeps the same objects,
  // so !== can compare them.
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
    // A refused request still gets a page with status 200, but one without links and so without
    // tokens.
    const html = logInPage(world, logIn, query);
    sendHtml(response, html ?? textPage("This address can't be used", [], []));
  } else if (album) {
    const token = query.get("access_token") ?? "";
    // The token comes from the request, and a plain look-up of "constructor" would find what every
    // ordinary object inherits.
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
