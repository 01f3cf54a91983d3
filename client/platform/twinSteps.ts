/**
 * Steps that must have the same result in each twin of
 * a module: in Node, in a real browser, and on a phone.
 */
import { onBackKey } from "./backKey";
import { ApplicationConstants, DeviceConstants } from "./constants";
import { deletePath, listFiles, makeFolder, readText, writeText } from "./files";
import { onHostEvent } from "./host";
import { postForm } from "./http";
import { deleteNote, noteNames, readNote, writeNote } from "./notes";
import { followHistory, showPages, takeLastPages } from "./pageHistory";
import { requestPermission } from "./permissions";
import { choosePhoto } from "./photoPicker";
import { preparePhoto } from "./preparePhoto";
import { readSecret, writeSecret } from "./secrets";
import { startProperties } from "./startLink";

export { choosePhoto, requestPermission, writeSecret };

export const constants = async () => ({ ApplicationConstants, DeviceConstants });

export async function fillFolder(): Promise<void> {
  await makeFolder("kept/inner");
  await writeText("kept/a", "ä");
  await writeText("kept/inner/b", "b");
  await writeText("kept0", "a neighbour");
}

/** Writes and deletes notes. Returns what is there at two points. */
export async function changeNotes() {
  const look = () => [readNote("a"), readNote("b"), ...noteNames().sort()];
  deleteNote("a");
  writeNote("a", "ä");
  writeNote("b", "");
  writeNote("a", "a\n");
  const written = look();
  deleteNote("a");
  return [written, look()];
}

export const NOTES_AS_CHANGED: Awaited<ReturnType<typeof changeNotes>> = [
  ["a\n", "", "a", "b"],
  [null, "", "b"],
];

export async function lookIntoFolder() {
  return {
    texts: await Promise.all(["kept/a", "kept/b"].map(readText)),
    names: (await listFiles("kept")).sort(),
    deleted: [await deletePath("kept"), await deletePath("kept")],
    left: [await listFiles("kept"), await readText("kept0")],
    outside: await readText("kept/../kept0").catch(() => "refused"),
  };
}

/** What `lookIntoFolder` finds after `fillFolder`. */
export const FOLDER_AS_FILLED: Awaited<ReturnType<typeof lookIntoFolder>> = {
  texts: ["ä", null],
  names: ["a"],
  deleted: [true, false],
  left: [[], "a neighbour"],
  outside: "refused",
};

export async function writeLetters(path: string, letters: string, length: number): Promise<void> {
  for (const letter of letters) {
    await writeText(path, letter.repeat(length));
  }
}

/** The lengths and letters that a reader finds while others write. */
export async function readLetters(path: string, times: number): Promise<string[]> {
  const seen = new Set<string>();
  for (let i = 0; i < times; i++) {
    const text = (await readText(path)) ?? "";
    seen.add(`${text.length} ${[...new Set(text)].join("")}`);
  }
  return [...seen];
}

export const readSecrets = (...names: string[]) => Promise.all(names.map(readSecret));

const openStores = () =>
  new Promise<IDBDatabase>((resolve) => {
    const opening = indexedDB.open("vandu");
    opening.onsuccess = () => resolve(opening.result);
  });

async function stored(store: string): Promise<unknown[]> {
  const database = await openStores();
  return new Promise((resolve) => {
    const request = database.transaction(store).objectStore(store).getAll();
    request.onsuccess = () => resolve(request.result);
  });
}

/** Leaves something in the place of the key that opens the secrets. */
export async function damageKey(): Promise<void> {
  const keys = (await openStores()).transaction("keys", "readwrite").objectStore("keys");
  keys.put({}, "secrets");
  await new Promise((resolve) => {
    keys.transaction.oncomplete = resolve;
  });
}

/** What a foreign script could get out of the browser's storage. */
export async function stealSecrets() {
  const sealed = (await stored("secrets")) as { data: ArrayBuffer }[];
  const [key] = (await stored("keys")) as [CryptoKey];
  return {
    texts: sealed.map(({ data }) => new TextDecoder().decode(data)),
    key: await crypto.subtle.exportKey("raw", key).catch(() => "can't be read"),
  };
}

export async function followAddress(next: string): Promise<unknown[]> {
  const { deepLinking } = await startProperties();
  const heard = new Promise((resolve) => {
    onHostEvent("ApplicationModule", "DEEP_LINKING", resolve);
  });
  window.location.hash = next;
  return [deepLinking, await heard];
}

/** Adds a listener for each answer, and tells which were asked. */
export async function pressBack(times: number, ...answers: boolean[]): Promise<number[]> {
  const asked: number[] = [];
  answers.forEach((answer, i) => {
    onBackKey(() => {
      asked.push(i);
      return answer;
    });
  });
  for (let i = 0; i < times; i++) {
    const pressed = nextMove();
    window.history.back();
    await pressed;
  }
  return asked;
}

let screens: string[] = [];

/** Takes the place of the app's screens: "back" closes the last one, and a link opens one more. */
export async function showScreens(...addresses: string[]): Promise<void> {
  const show = (next: string[]) => {
    screens = next;
    showPages(screens);
  };
  followHistory({
    goBack: (count) => {
      if (screens.length <= count) {
        return false;
      }
      show(screens.slice(0, -count));
      return true;
    },
    open: (link) => show([...screens, link.replace("vandu://", "")]),
    onBackAtRoot: () => {},
  });
  show(addresses);
}

const nextMove = () =>
  new Promise((resolve) => {
    window.addEventListener("popstate", resolve, { once: true });
  });

/** Moves through the browser's history, waits for it to follow the screens, and tells both. */
export async function travel(steps: number): Promise<string[]> {
  if (steps !== 0) {
    const moved = nextMove();
    window.history.go(steps);
    await moved;
  }
  while (window.location.hash !== `#/${screens.at(-1)}`) {
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
  return [...screens, window.location.hash];
}

export const lastScreens = async () => {
  await startProperties();
  return takeLastPages();
};

/** The beginning of a camera's file. It says that the photo lies on its side. */
const TURNED = [
  ...[0xff, 0xd8, 0xff, 0xe1, 0, 34, ...[..."Exif\0\0MM"].map((letter) => letter.charCodeAt(0))],
  ...[0, 42, 0, 0, 0, 8, 0, 1, 1, 0x12, 0, 3, 0, 0, 0, 1, 0, 6, 0, 0, 0, 0, 0, 0],
];

/** A photo, red on the left and blue on the right before it is turned. */
async function takePicture(width: number, height: number): Promise<string> {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext("2d") as OffscreenCanvasRenderingContext2D;
  context.fillStyle = "#f00";
  context.fillRect(0, 0, width / 2, height);
  context.fillStyle = "#00f";
  context.fillRect(width / 2, 0, width / 2, height);
  const jpeg = await canvas.convertToBlob({ type: "image/jpeg" });
  return URL.createObjectURL(new Blob([new Uint8Array(TURNED), jpeg.slice(2)]));
}

/**
 * What becomes of a photo: its size, its colours from top to bottom, and whether it still has
 * notes.
 */
export async function prepareTurned(width: number, height: number) {
  const prepared = await (await fetch(await preparePhoto(await takePicture(width, height)))).blob();
  const photo = await createImageBitmap(prepared);
  const context = new OffscreenCanvas(1, 2).getContext("2d") as OffscreenCanvasRenderingContext2D;
  context.drawImage(photo, 0, 0, 1, 2);
  const [red, , , , , , blue] = context.getImageData(0, 0, 1, 2).data;
  return {
    type: prepared.type,
    size: [photo.width, photo.height],
    isUpright: Number(red) > 200 && Number(blue) > 200,
    hasNotes: (await prepared.text()).includes("Exif"),
  };
}

export const makeBlob = async (text: string) => URL.createObjectURL(new Blob([text]));

export async function upload(url: string, path: string) {
  const fields = [
    { name: "first", value: "1" },
    { name: "file", file: { path: `file://${path}`, name: "upload.jpg", type: "image/jpeg" } },
    { name: "last", value: "ü" },
  ];
  const headers = { "Content-Type": "multipart/form-data", "User-Agent": "ours", "X-System": "A" };
  return postForm({ url, headers, fields });
}

export async function callWithoutAnswer(url: string, timeoutMs: number): Promise<unknown> {
  return postForm({ url, fields: [], timeoutMs }).catch(
    (error: Error) => `${error.name}${"code" in error ? " with a code" : ""}`,
  );
}
