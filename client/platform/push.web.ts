import type { PushMessage } from "./push";

/** Browsers get no push messages. */
export function onPushMessage(_listener: (message: PushMessage) => void): () => void {
  return () => {};
}

export function registerPushTask(_task: (message: PushMessage) => Promise<void>): void {}

export async function pushToken(): Promise<string | null> {
  return null;
}
