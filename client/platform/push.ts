import { AppRegistry } from "react-native";

export type PushMessage = {
  readonly data?: Readonly<Record<string, string>>;
  /** Milliseconds since 1970. */
  readonly sentTime: number;
};

/** The host's messaging service starts this task with each message, also while the app is shown. */
const PUSH_TASK = "VanduPushMessage";

const listeners = new Set<(message: PushMessage) => void>();

/** Hears the messages that arrive while the app runs. The result ends it. */
export function onPushMessage(listener: (message: PushMessage) => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** The task gets the messages that nobody else hears, since no root of the app is mounted. */
export function registerPushTask(task: (message: PushMessage) => Promise<void>): void {
  AppRegistry.registerHeadlessTask(PUSH_TASK, () => async (message: PushMessage) => {
    if (listeners.size === 0) await task(message);
    for (const listener of listeners) listener(message);
  });
}

/** The registration token of this device, or null when it gets none. Never log it. */
export async function pushToken(): Promise<string | null> {
  const { getDevicePushTokenAsync } = await import("expo-notifications");
  const token: unknown = (await getDevicePushTokenAsync()).data;
  return typeof token === "string" && token !== "" ? token : null;
}
