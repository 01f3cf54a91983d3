import { AppRegistry } from "react-native";

export interface PushMessage {
  readonly data?: Readonly<Record<string, string>>;
  /** Milliseconds since 1970. */
  readonly sentTime: number;
}

/** The host's messaging service starts this task with each message, also while the app is shown. */
const PUSH_TASK = "VanduPushMessage";

export type PushListener = (message: PushMessage) => Promise<void>;

const listeners = new Set<PushListener>();

/** Listens to the messages that arrive while the app runs. The result ends it. */
export function onPushMessage(listener: PushListener): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/**
 * `task` gets the messages that arrive while no root of the app is mounted, and so nobody listens.
 */
export function registerPushTask(task: PushListener): void {
  AppRegistry.registerHeadlessTask(PUSH_TASK, () => async (message: PushMessage) => {
    const hearing = listeners.size > 0 ? [...listeners] : [task];
    // The system may stop the app as soon as this ends.
    await Promise.all(hearing.map((listener) => listener(message)));
  });
}

/** The registration token of this device, or null when it gets none. Never log it. */
export async function pushToken(): Promise<string | null> {
  const { getDevicePushTokenAsync } = await import("expo-notifications");
  const token: unknown = (await getDevicePushTokenAsync()).data;
  return typeof token === "string" && token !== "" ? token : null;
}
