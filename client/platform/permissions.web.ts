import type { PermissionStatus, SystemPermission } from "./permissions";

interface Prompt {
  /** The browser's own name, under which it tells the state without asking. */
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
 * Pages read files through the browser's own picker, which needs no permission. An address book they
 * don't have: what the service knows of one is the member's to see.
 */
const isFree = (name: SystemPermission) =>
  name.endsWith("_EXTERNAL_STORAGE") || name === "READ_CONTACTS";

/** The browser keeps the state in it up to date. Null where it doesn't tell that of this permission. */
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
    // A device that doesn't know where it is may never answer, although the member has.
    found?.addEventListener("change", () => answer(statusOf(found)));
    prompt.ask().then(
      () => answer("granted"),
      // Refused, or allowed and without a camera or a position: the state tells which.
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
