import { Utils } from "../core/Utils";
import { openInspector } from "../platform/inspector";
import { LoggerHandler } from "./LoggerHandler";

/** Tells the developer's inspector of every change of the store, by the names of what changed. */
async function inspectStore(): Promise<void> {
  const inspector = openInspector();
  if (!inspector) {
    return;
  }
  const { ReduxStore } = await import("../api/store/ReduxStore");
  let before = ReduxStore.getState();
  inspector.init(before);
  ReduxStore.subscribe(() => {
    const state = ReduxStore.getState();
    const changed = Object.entries(state).filter(
      ([key, value]) => value !== before[key as keyof typeof before],
    );
    before = state;
    inspector.send({ type: changed.map(([key]) => key).join(", ") }, state);
  });
}

/** Prepares the log and the inspector, before anything else of the app runs. */
export class StartupHandler {
  static setup(): void {
    StartupHandler.initLogging();
    StartupHandler.initDebugClient();
  }

  static initLogging(): void {
    LoggerHandler.setup();
    console.debug("STARTUP", "Initialized Logging");
  }

  /** Members' apps must not show their inner state to whatever program listens. */
  static initDebugClient(): void {
    if (Utils.isDevelopment()) {
      inspectStore().catch((error) => console.error("Could not connect the inspector", error));
    }
  }
}
