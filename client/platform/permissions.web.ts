import type { PermissionStatus, SystemPermission } from "./permissions";

interface Prompt {
  /** The browser's name for the permission, by which it tells the state without a question. */
  readonly name: string;
  readonly ask: () => Promise<unknown>;
}

const position: Prompt = {
  name: "geolocation",
  ask: () =>
    new Promise((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject)),
};

function capture(name: string, wanted: MediaStreamConstraints): Prompt {
  const ask = async () => {
    const stream = await navigator.mediaDevices.getUserMedia(wanted);
    // The light of the camera must not stay on after the question.
    for (const track of stream.getTracks()) {
      track.stop();
    }
  };
  return { name, ask };
}

const PROMPTS: Partial<Record<SystemPermission, Prompt>> = {
  ACCESS_FINE_LOCATION: position,
  CAMERA: capture("camera", { video: true }),
  RECORD_AUDIO: capture("microphone", { audio: true }),
};

/**
 * These need no permission in a browser. Files are chosen in its own dialog. It
 * has no address book: members see the contacts that the service knows already.
 */
const isFree = (name: SystemPermission) =>
  name.endsWith("_EXTERNAL_STORAGE") || name === "READ_CONTACTS";

/** The state of a permission, which the browser keeps up to date; null if it doesn't tell it. */
async function look({ name }: Prompt): Promise<globalThis.PermissionStatus | null> {
  try {
    return await navigator.permissions.query({ name: name as PermissionName });
  } catch {
    return null;
  }
}

function statusOf(found: globalThis.PermissionStatus | null): PermissionStatus {
  if (found?.state === "granted") {
    return "granted";
  }
  return found?.state === "denied" ? "blocked" : "denied";
}

export async function checkPermission(name: SystemPermission): Promise<PermissionStatus> {
  if (isFree(name)) {
    return "granted";
  }
  const prompt = PROMPTS[name];
  return prompt ? statusOf(await look(prompt)) : "unavailable";
}

export async function requestPermission(name: SystemPermission): Promise<PermissionStatus> {
  if (isFree(name)) {
    return "granted";
  }
  const prompt = PROMPTS[name];
  if (!prompt) {
    return "unavailable";
  }
  const found = await look(prompt);
  if (statusOf(found) === "granted") {
    return "granted";
  }
  return new Promise((answer) => {
    // `ask` may never end, even though the member has
    // answered: the device may not know where it is.
    found?.addEventListener("change", () => answer(statusOf(found)));
    prompt.ask().then(
      () => answer("granted"),
      // The member has refused, or the device has no camera or no position: the state tells which.
      async () => answer(statusOf(await look(prompt))),
    );
  });
}

/** The app sends no push messages to browsers, so it never asks there. */
export async function checkNotifications(): Promise<PermissionStatus> {
  return "unavailable";
}

export async function requestNotifications(): Promise<PermissionStatus> {
  return "unavailable";
}

export const HAS_APP_SETTINGS = false;

export async function openAppSettings(): Promise<void> {
  throw new Error("A browser has no settings of the app");
}
