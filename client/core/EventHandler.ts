import { AppState } from "../model/applicationEvents";
import type { BaseModel } from "../model/BaseModel";
import type { Event } from "../model/Event";
import { onAppStateChange } from "../platform/appState";
import { onBackKey } from "../platform/backKey";
import { emitHostEvent, onHostEvent } from "../platform/host";
import { isIos } from "../platform/system";
import type { AppEventListener, AppEventName, AppEvents } from "./AppEvents";
import { Utils } from "./Utils";

type BackKeyListener = () => unknown;
type VisibilityListener = (isVisible: boolean, fromAppState: boolean) => void;

/** Ends what it was returned for. */
type Unsubscribe = () => void;

/** What a screen's navigation handle tells of its own focus. */
interface FocusSource {
  addListener(event: "focus" | "blur", listener: () => void): Unsubscribe;
  isFocused?(): boolean;
}

type RecordType<Model> = (new () => Model) & Pick<typeof BaseModel, "fromJson">;

/**
 * Nobody waits for what the phone tells, so a failure would end in the platform's own emitter, and
 * the listeners that come after would never hear of the event.
 */
function guarded<Values extends unknown[]>(
  source: string,
  listener: (...values: Values) => unknown,
): (...values: Values) => unknown {
  const log = (error: unknown) => console.error(`A listener of ${source} failed`, error);
  return (...values) => {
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
  };
}

/** Through it the parts of the app hear of each other, of the host and of the phone. */
export class EventHandler {
  private static readonly listeners: { [Name in AppEventName]?: Set<AppEventListener<Name>> } = {};
  private static readonly backKeyListeners = new Map<BackKeyListener, Unsubscribe>();

  // The app's own events

  static listen<Name extends AppEventName>(
    name: Name,
    listener: AppEventListener<Name>,
  ): Unsubscribe {
    EventHandler.addListener(name, listener);
    return () => EventHandler.removeListener(name, listener);
  }

  /** Returns the listener, which is what `removeListener` takes. */
  static addListener<Name extends AppEventName>(
    name: Name,
    listener: AppEventListener<Name>,
  ): AppEventListener<Name> {
    const listeners: { [N in Name]?: Set<AppEventListener<N>> } = EventHandler.listeners;
    listeners[name] ??= new Set();
    listeners[name].add(listener);
    return listener;
  }

  static removeListener<Name extends AppEventName>(
    name: Name,
    listener: AppEventListener<Name>,
  ): void {
    EventHandler.listeners[name]?.delete(listener);
  }

  /**
   * Every listener has heard the event when this returns. Then the first failure is raised: who
   * asks for a dialog that can't be shown must not wait for its answer.
   */
  static emit<Name extends AppEventName>(name: Name, payload?: AppEvents[Name] | null): void {
    const failures: unknown[] = [];
    for (const listener of [...(EventHandler.listeners[name] ?? [])]) {
      try {
        listener(payload || null);
      } catch (error) {
        console.error(`A listener of ${name} failed`, error);
        failures.push(error);
      }
    }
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
  ): Unsubscribe;
  static addNativeListener<Model>(
    name: Event,
    listener: (value: Model | null) => void,
    type?: RecordType<Model>,
  ): Unsubscribe {
    const deliver = guarded(name, listener);
    return onHostEvent("ApplicationModule", name, (payload) => {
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
    });
  }

  static removeNativeListener(_name: Event, subscription: Unsubscribe): void {
    subscription();
  }

  static nativeEmit(name: Event, payload: unknown = null): void {
    emitHostEvent(name, payload);
  }

  // The app's way to the background and back

  static addListenerAppStateChanged(listener: (state: AppState) => void): Unsubscribe {
    const deliver = guarded("the app state", listener);
    return onAppStateChange((currentState) => {
      const state = new AppState();
      state.currentState = currentState;
      state.inForeground = currentState === "active";
      deliver(state);
    });
  }

  static removeListenerAppStateChanged(subscription: Unsubscribe): void {
    subscription();
  }

  // Whether a screen is seen

  /**
   * Tells when the screen gains and loses the focus, and, while it has the focus, when the app
   * leaves the foreground and comes back.
   */
  static addListenerNavigationVisibilityChanged(
    navigation: FocusSource,
    listener: VisibilityListener,
  ): Unsubscribe {
    const deliver = guarded("a screen's visibility", listener);
    let isFocused = false;
    const onFocus = () => {
      if (!isFocused) {
        isFocused = true;
        deliver(true, false);
      }
    };
    // The code of a screen may arrive after its focus event: it would wait for ever to be seen.
    const missedFocus = setTimeout(() => {
      if (navigation.isFocused?.()) {
        onFocus();
      }
    });
    const subscriptions = [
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
      for (const unsubscribe of subscriptions) {
        unsubscribe();
      }
    };
  }

  static removeListenerNavigationVisibilityChanged(subscription: Unsubscribe): void {
    subscription();
  }

  // The back key of Android

  /**
   * The newest listener is asked first, and the first that answers yes has taken the press; a
   * promise is a yes, whatever comes of it. With no yes at all the app closes.
   */
  static listenToBackKey(listener: BackKeyListener): Unsubscribe {
    const ask = guarded("the back key", listener);
    return isIos() ? () => {} : onBackKey(() => Boolean(ask()));
  }

  /** Returns the listener, which is what `removeBackAndroidListener` takes. */
  static addBackAndroidListener(listener: BackKeyListener): BackKeyListener {
    if (isIos()) {
      console.error("[IOS] is unable to attach a listener to BackAndroid button :)");
    } else {
      EventHandler.backKeyListeners.get(listener)?.();
      EventHandler.backKeyListeners.set(listener, EventHandler.listenToBackKey(listener));
    }
    return listener;
  }

  static removeBackAndroidListener(listener: BackKeyListener): void {
    if (isIos()) {
      console.error("[IOS] is unable to remove a listener from BackHandler button :)");
    }
    EventHandler.backKeyListeners.get(listener)?.();
    EventHandler.backKeyListeners.delete(listener);
  }

  // The same by the name of the event

  static addListenerDeepLinking(listener: (value: unknown) => void): Unsubscribe {
    return EventHandler.addNativeListener("DEEP_LINKING", listener);
  }

  static removeListenerDeepLinking(subscription: Unsubscribe): void {
    subscription();
  }

  static addListenerLaunchPaywall(
    listener: AppEventListener<"LAUNCH_PAYWALL">,
  ): AppEventListener<"LAUNCH_PAYWALL"> {
    return EventHandler.addListener("LAUNCH_PAYWALL", listener);
  }

  static removeListenerLaunchPaywall(listener: AppEventListener<"LAUNCH_PAYWALL">): void {
    EventHandler.removeListener("LAUNCH_PAYWALL", listener);
  }

  static addListenerLaunchPicker(
    listener: AppEventListener<"LAUNCH_PICKER">,
  ): AppEventListener<"LAUNCH_PICKER"> {
    return EventHandler.addListener("LAUNCH_PICKER", listener);
  }

  static removeListenerLaunchPicker(listener: AppEventListener<"LAUNCH_PICKER">): void {
    EventHandler.removeListener("LAUNCH_PICKER", listener);
  }

  static addListenerLiveConsentChanged(
    listener: AppEventListener<"LIVEME_CONSENT_CHANGE">,
  ): AppEventListener<"LIVEME_CONSENT_CHANGE"> {
    return EventHandler.addListener("LIVEME_CONSENT_CHANGE", listener);
  }

  static removeListenerLiveConsentChanged(
    listener: AppEventListener<"LIVEME_CONSENT_CHANGE">,
  ): void {
    EventHandler.removeListener("LIVEME_CONSENT_CHANGE", listener);
  }

  static addListenerApplicationNavigate(
    listener: AppEventListener<"APPLICATION_NAVIGATE">,
  ): AppEventListener<"APPLICATION_NAVIGATE"> {
    return EventHandler.addListener("APPLICATION_NAVIGATE", listener);
  }

  static removeListenerApplicationNavigate(
    listener: AppEventListener<"APPLICATION_NAVIGATE">,
  ): void {
    EventHandler.removeListener("APPLICATION_NAVIGATE", listener);
  }
}
