import { AppState } from "../model/applicationEvents";
import type { BaseModel } from "../model/BaseModel";
import type { Event } from "../model/Event";
import { onAppStateChange } from "../platform/appState";
import { onBackKey } from "../platform/backKey";
import { emitHostEvent, type HostEventSource, onHostEvent } from "../platform/host";
import { Listeners } from "../platform/Listeners";
import { isIos } from "../platform/system";
import type { AppEventListener, AppEventName, AppEvents } from "./AppEvents";
import { Utils } from "./Utils";

/** Ends the subscription that returned it. */
type Unsubscribe = () => void;

/** What a screen's navigation handle tells of its own focus. */
interface FocusSource {
  addListener(event: "focus" | "blur", listener: () => void): Unsubscribe;
  isFocused?(): boolean;
}

export type RecordType<Model> = (new () => Model) & Pick<typeof BaseModel, "fromJson">;

/**
 * Subscribes to something that the phone tells. A listener's failure is logged here, or it would
 * end in the platform's own emitter. That emitter would also deliver a running event to a listener
 * that has just been removed: here it no longer arrives.
 */
function listenToPhone<Values extends unknown[]>(
  source: string,
  listener: (...values: Values) => unknown,
  start: (deliver: (...values: Values) => unknown) => Unsubscribe,
): Unsubscribe {
  let hasEnded = false;
  const log = (error: unknown) => console.error(`A listener of ${source} failed`, error);
  const end = start((...values) => {
    if (hasEnded) {
      return undefined;
    }
    try {
      const answer = listener(...values);
      if (Utils.isPromise(answer)) {
        answer.then(undefined, log);
      }
      return answer;
    } catch (error) {
      log(error);
      return undefined;
    }
  });
  return () => {
    hasEnded = true;
    end();
  };
}

/**
 * Through it the parts of the app hear of each other, of the host and of the phone. Each method
 * that adds a listener returns the function that removes it; from then on the listener hears
 * nothing more.
 */
export class EventHandler {
  private static readonly listeners: {
    [Name in AppEventName]?: Listeners<AppEventListener<Name>>;
  } = {};

  // The app's own events

  static addListener<Name extends AppEventName>(
    name: Name,
    listener: AppEventListener<Name>,
  ): Unsubscribe {
    const listeners: { [N in Name]?: Listeners<AppEventListener<N>> } = EventHandler.listeners;
    listeners[name] ??= new Listeners();
    return listeners[name].add(listener);
  }

  /**
   * All listeners hear the event before this returns. Then the first failure is raised: whoever
   * asks for a dialog that can't be shown must not wait for its answer.
   */
  static emit<Name extends AppEventName>(name: Name, payload?: AppEvents[Name] | null): void {
    const failures: unknown[] = [];
    EventHandler.listeners[name]?.forEach((listener) => {
      try {
        listener(payload || null);
      } catch (error) {
        console.error(`A listener of ${name} failed`, error);
        failures.push(error);
      }
    });
    if (failures.length > 0) {
      throw failures[0];
    }
  }

  // Events of the host, and those that the app raises on the host's channel

  /** The payload is JSON text; with a record type the listener gets such a record. */
  static addNativeListener(name: Event, listener: (value: unknown) => void): Unsubscribe;
  static addNativeListener<Model>(
    name: Event,
    listener: (value: Model | null) => void,
    type: RecordType<Model>,
    source?: HostEventSource,
  ): Unsubscribe;
  static addNativeListener<Model>(
    name: Event,
    listener: (value: Model | null) => void,
    type?: RecordType<Model>,
    source: HostEventSource = "ApplicationModule",
  ): Unsubscribe {
    return listenToPhone(name, listener, (deliver) =>
      onHostEvent(source, name, (payload) => {
        let value: unknown;
        try {
          const json = typeof payload === "string" ? JSON.parse(payload) : (payload ?? null);
          value = type ? type.fromJson(json) : json;
        } catch {
          // The error would quote the payload, and a link may carry the keys of an account.
          console.error(`Dropped an unreadable ${name} event of the host`);
          return;
        }
        deliver(value as Model | null);
      }),
    );
  }

  static nativeEmit(name: Event, payload: unknown = null): void {
    emitHostEvent(name, payload);
  }

  /** Tells of the app's way to the background and back. */
  static addListenerAppStateChanged(listener: (state: AppState) => void): Unsubscribe {
    return listenToPhone("the app state", listener, (deliver) =>
      onAppStateChange((currentState) => {
        const state = new AppState();
        state.currentState = currentState;
        state.inForeground = currentState === "active";
        deliver(state);
      }),
    );
  }

  /**
   * Tells when the screen gains and loses the focus, and, while it has the focus, when the app
   * leaves the foreground and comes back.
   */
  static addListenerNavigationVisibilityChanged(
    navigation: FocusSource,
    listener: (isVisible: boolean, fromAppState: boolean) => void,
  ): Unsubscribe {
    return listenToPhone("a screen's visibility", listener, (deliver) => {
      let isFocused = false;
      const onFocus = () => {
        if (!isFocused) {
          isFocused = true;
          deliver(true, false);
        }
      };
      // A screen that has loaded late has missed its focus event, and would never count as visible.
      const missedFocus = setTimeout(() => {
        if (navigation.isFocused?.()) {
          onFocus();
        }
      });
      const ends = [
        () => clearTimeout(missedFocus),
        navigation.addListener("focus", onFocus),
        navigation.addListener("blur", () => {
          isFocused = false;
          deliver(false, false);
        }),
        EventHandler.addListenerAppStateChanged(({ inForeground }) => {
          if (isFocused) {
            deliver(inForeground === true, true);
          }
        }),
      ];
      return () => {
        for (const end of ends) {
          end();
        }
      };
    });
  }

  /**
   * The newest listener is asked first, and the first that answers yes has taken the press; a
   * promise is a yes, whatever comes of it. With no yes at all the app closes. iPhones have no such
   * key.
   */
  static addBackAndroidListener(listener: () => unknown): Unsubscribe {
    return isIos()
      ? () => {}
      : listenToPhone("the back key", listener, (ask) => onBackKey(() => Boolean(ask())));
  }
}
