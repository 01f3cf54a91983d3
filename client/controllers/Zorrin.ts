import { CounterModule } from "../api/CounterModule";
import { dropAfterMessage } from "../api/cache/dropAfterMessage";
import { currentWriter } from "../api/cache/UnsentTexts";
import { Session } from "../api/Session";
import { ownUserSlice } from "../api/store/slices";
import { Utils } from "../core/Utils";
import type { Counters } from "../model/badgeCounters";
import { ConversationMessage, ZorrinNewMessage } from "../model/conversations";
import type { FieldType } from "../model/fieldTypes";
import { Parser } from "../model/Parser";
import { Listeners } from "../platform/Listeners";
import { ChatConnection } from "./ChatConnection";

const COUNTERS_EVERY_MS = 5000;

/** A connection that has broken again is opened this seldom, to spare a server in trouble. */
const REOPEN_EVERY_MS = 60_000;
const LOOK_EVERY_MS = 5000;

/** The events with what their listeners receive. */
interface ChatEvents {
  /** Something may have gone unheard: the connection is new, or has brought what can't be read. */
  MISSED: null;
  UPDATE_CONVERSATION: ConversationMessage;
  UPDATE_INBOX: ZorrinNewMessage;
  /** The id of the other member, here and in the next two. */
  USER_IS_TYPING: number;
  USER_STOPPED_TYPING: number;
  USER_READ_MESSAGE: number;
  MODERATOR_WARNING: null;
  TIMEOUT: null;
  UPDATE_SETTINGS: null;
  PHOTOIMPORT_COMPLETE: null;
  REQUEST_COUNTER_CHANGE: Counters;
}
type EventName = keyof ChatEvents;
type Listener<Name extends EventName> = (payload: ChatEvents[Name]) => unknown;

/** Frames come from outside: listeners get what the declared type makes of them. */
const PAYLOAD_TYPES: { readonly [Name in EventName]?: FieldType } = {
  UPDATE_CONVERSATION: ConversationMessage,
  UPDATE_INBOX: ZorrinNewMessage,
  USER_IS_TYPING: Number,
  USER_STOPPED_TYPING: Number,
  USER_READ_MESSAGE: Number,
};

const EVENT_OF_ACTION = new Map<unknown, EventName>([
  ["STOPTYPING", "USER_STOPPED_TYPING"],
  ["TYPING", "USER_IS_TYPING"],
  ["READ", "USER_READ_MESSAGE"],
  ["MODERATOR_WARNING", "MODERATOR_WARNING"],
  ["TIMEOUT", "TIMEOUT"],
  ["UPDATE_SETTINGS", "UPDATE_SETTINGS"],
  ["PHOTOIMPORT_COMPLETE", "PHOTOIMPORT_COMPLETE"],
  ["PHOTO_UPLOADED", "PHOTOIMPORT_COMPLETE"],
  ["REQUEST_COUNTER_CHANGE", "REQUEST_COUNTER_CHANGE"],
  ["COUNTER_CHANGE", "REQUEST_COUNTER_CHANGE"],
]);

const DELIVERED_TYPES: readonly unknown[] = ["MESSAGE", "NOTIFICATION", "TICKET"];

interface Entry {
  readonly [name: string]: unknown;
}

const isEntry = (value: unknown): value is Entry => typeof value === "object" && value !== null;

/** The entries of one part of a frame; the names under which they stand mean nothing. */
const entriesOf = (part: unknown): Entry[] =>
  isEntry(part) ? Object.values(part).filter(isEntry) : [];

/** The parser's own error may quote what members write. */
function readFrame(text: string): Entry {
  let frame: unknown;
  try {
    frame = JSON.parse(text);
  } catch {
    throw new Error("The frame is no JSON");
  }
  if (!isEntry(frame)) {
    throw new Error("The frame is no object");
  }
  return frame;
}

/** The member's id as the device knows it: on a bad line the server may not answer. */
function ownId(): number {
  const id = ownUserSlice.last?.userid ?? Number(currentWriter());
  if (!id) {
    throw new Error("The device doesn't know who is signed in");
  }
  return id;
}

/**
 * Tells the app what happens while the member looks on, over one connection to the chat server.
 * It only listens: what the member does goes through the server's API.
 */
export class Zorrin {
  private static connection: ChatConnection | null = null;
  private static connectedAt = 0;

  private static readonly listeners = new Map<EventName, Listeners<Listener<never>>>();

  private static counterChangeLocked = false;
  private static hasMissedCounterChange = false;
  private static counterChangeTimer: ReturnType<typeof setTimeout> | undefined;

  /** Never fails. Called whenever the connection may have been lost; a live one stays. */
  static connect(isRetry = false): Promise<void> {
    if (!Zorrin.connection?.isAlive) {
      // `disconnect` leaves no connection behind: one that is there, but not alive, has broken.
      const hasBroken = Zorrin.connection !== null;
      Zorrin.connection?.close();
      const connection = new ChatConnection({
        onFrame: (text) => {
          Zorrin.onFrame(text).catch((error) => {
            console.error("Dropped a frame of the chat server", error);
            Zorrin.emit("MISSED", null);
          });
        },
        // It connects again only once: a server in trouble must not be called without end.
        onBroken: () => !isRetry && Zorrin.connect(true),
      });
      Zorrin.connection = connection;
      Zorrin.connectedAt = Date.now();
      connection.opened.then(() => {
        if (connection.isAlive) {
          Zorrin.emit("MISSED", null);
          if (hasBroken) {
            Zorrin.handleCounterChange();
          }
        }
      });
    }
    return Zorrin.connection.opened;
  }

  /**
   * For a page that depends on the connection, while the member sees it. The returned function ends
   * it. `catchUp` runs every few seconds, to read again what the page couldn't load.
   */
  static keepConnected(catchUp: () => void): () => void {
    const look = () => {
      // There is no connection while nobody is signed in, or while the phone has no network.
      if (Zorrin.connection && Date.now() - Zorrin.connectedAt >= REOPEN_EVERY_MS) {
        Zorrin.connect();
      }
    };
    look();
    const timer = setInterval(() => {
      look();
      // While there is no connection this can wait: at the next one the page reads anew.
      if (Zorrin.connection?.isAlive) {
        catchUp();
      }
    }, LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }

  static disconnect(): void {
    Zorrin.connection?.close();
    Zorrin.connection = null;
    // Changes that are still to be counted concern the member who has signed out.
    clearTimeout(Zorrin.counterChangeTimer);
    Zorrin.counterChangeLocked = false;
    Zorrin.hasMissedCounterChange = false;
  }

  private static async onFrame(text: string): Promise<void> {
    const frame = readFrame(text);
    for (const { action, fromId } of entriesOf(frame.event)) {
      Zorrin.onEvent(action, fromId);
    }
    const messages = entriesOf(frame.chat).filter(({ type }) => DELIVERED_TYPES.includes(type));
    if (messages.length === 0) {
      return;
    }
    const session = Session.current;
    const self = ownId();
    const entries = messages.map((message) => {
      const { fromId, toId, dateadd: date } = message;
      return { ...message, threadId: Number(fromId) === self ? toId : fromId, date };
    });
    // The stored messages are dropped first: the pages may load as soon as they hear of new ones.
    await Promise.all(entries.map(({ threadId }) => dropAfterMessage(Number(threadId))));
    // The next member must not hear what was written to the last one.
    if (!session.isCurrent) {
      return;
    }
    for (const entry of entries) {
      Zorrin.emit("UPDATE_CONVERSATION", entry);
      Zorrin.emit("UPDATE_INBOX", entry);
    }
  }

  private static onEvent(action: unknown, fromId: unknown): void {
    const name = EVENT_OF_ACTION.get(action);
    if (!name) {
      console.debug(`Unknown Zorrin Event ${action}`);
    } else if (name === "REQUEST_COUNTER_CHANGE") {
      Zorrin.handleCounterChange();
    } else {
      Zorrin.emit(name, name in PAYLOAD_TYPES ? fromId : null);
    }
  }

  /** A burst of changes costs two requests: one at its start, and one a while after its end. */
  private static async handleCounterChange(): Promise<void> {
    if (Zorrin.counterChangeLocked) {
      Zorrin.hasMissedCounterChange = true;
      Zorrin.unlockCountersLater();
      return;
    }
    Zorrin.counterChangeLocked = true;
    const session = Session.current;
    try {
      const counters = await CounterModule.get(true);
      if (!session.isCurrent) {
        return;
      }
      Zorrin.emit("REQUEST_COUNTER_CHANGE", counters);
      if (!Zorrin.hasMissedCounterChange) {
        Zorrin.unlockCountersLater();
      }
    } catch (error) {
      // The lock stays until the next change, which starts another try after a pause.
      console.error("Could not refresh the counters", error);
    }
  }

  private static unlockCountersLater(): void {
    clearTimeout(Zorrin.counterChangeTimer);
    Zorrin.counterChangeTimer = setTimeout(() => {
      Zorrin.counterChangeLocked = false;
      if (Zorrin.hasMissedCounterChange) {
        Zorrin.hasMissedCounterChange = false;
        Zorrin.handleCounterChange();
      }
    }, COUNTERS_EVERY_MS);
  }

  /** A listener that fails, or a payload that fits no type, keeps nothing from the others. */
  private static emit(name: EventName, payload: unknown): void {
    const type = PAYLOAD_TYPES[name];
    const log = (error: unknown) => console.error(`A listener of ${name} failed`, error);
    Zorrin.listeners.get(name)?.forEach((listener) => {
      try {
        const value = type ? Parser.fromValueToType(type, payload) : payload;
        const answer = listener(value as never);
        if (Utils.isPromise(answer)) {
          answer.then(undefined, log);
        }
      } catch (error) {
        log(error);
      }
    });
  }

  private static listen<Name extends EventName>(name: Name, listener: Listener<Name>): () => void {
    const listeners = Zorrin.listeners.get(name) ?? new Listeners();
    Zorrin.listeners.set(name, listeners);
    return listeners.add(listener);
  }

  // Each of these adds a listener, and returns the function that removes it.

  static addListenerMissed(listener: Listener<"MISSED">): () => void {
    return Zorrin.listen("MISSED", listener);
  }

  static addListenerUpdateConversation(listener: Listener<"UPDATE_CONVERSATION">): () => void {
    return Zorrin.listen("UPDATE_CONVERSATION", listener);
  }

  static addListenerUpdateInbox(listener: Listener<"UPDATE_INBOX">): () => void {
    return Zorrin.listen("UPDATE_INBOX", listener);
  }

  static addListenerUserIsTyping(listener: Listener<"USER_IS_TYPING">): () => void {
    return Zorrin.listen("USER_IS_TYPING", listener);
  }

  static addListenerUserStoppedTyping(listener: Listener<"USER_STOPPED_TYPING">): () => void {
    return Zorrin.listen("USER_STOPPED_TYPING", listener);
  }

  static addListenerReadMessage(listener: Listener<"USER_READ_MESSAGE">): () => void {
    return Zorrin.listen("USER_READ_MESSAGE", listener);
  }

  static addListenerModeratorWarning(listener: Listener<"MODERATOR_WARNING">): () => void {
    return Zorrin.listen("MODERATOR_WARNING", listener);
  }

  static addListenerPhotoImportComplete(listener: Listener<"PHOTOIMPORT_COMPLETE">): () => void {
    return Zorrin.listen("PHOTOIMPORT_COMPLETE", listener);
  }

  static addListenerTimeout(listener: Listener<"TIMEOUT">): () => void {
    return Zorrin.listen("TIMEOUT", listener);
  }

  static addListenerUpdateSettings(listener: Listener<"UPDATE_SETTINGS">): () => void {
    return Zorrin.listen("UPDATE_SETTINGS", listener);
  }

  static addListenerRequestCounterChange(listener: Listener<"REQUEST_COUNTER_CHANGE">): () => void {
    return Zorrin.listen("REQUEST_COUNTER_CHANGE", listener);
  }
}
