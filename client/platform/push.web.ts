/*
 * Keeps the signatures of push.ts but drops listeners and tasks, so callers need no branch.
 */
import type { PushListener } from "./push";

/** Browsers get no push messages. */
export function onPushMessage(_listener: PushListener): () => void {
  return () => {};
}

export function registerPushTask(_task: PushListener): void {}

export async function pushToken(): Promise<string | null> {
  return null;
}
