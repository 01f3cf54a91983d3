import { Listeners } from "../platform/Listeners";

const TICK_MS = 10;

export interface Payload {
  [field: string]: unknown;
}
export type StreamCallback = (event: string, payload: Payload) => void;

interface QueuedEvent {
  stream: string;
  event: string;
  payload: Payload;
}

/**
 * Streams over which components talk without knowing each other. Events wait in one queue and are
 * delivered one per tick, so that a burst leaves the screen time to draw and a sender never runs a
 * receiver's code within its own call.
 */
export class CoreDispatcher {
  private readonly listeners = new Map<string, Listeners<StreamCallback>>();
  private readonly queue: QueuedEvent[] = [];
  private timer: ReturnType<typeof setInterval> | null = null;

  /** Returns the function that ends the subscription. */
  register(stream: string, callback: StreamCallback): () => void {
    const listeners = this.listeners.get(stream) ?? new Listeners();
    this.listeners.set(stream, listeners);
    return listeners.add(callback);
  }

  dispatch(stream: string, event: string, payload: Payload = {}): void {
    this.queue.push({ stream, event, payload });
    this.timer ??= setInterval(this.deliverNext, TICK_MS);
  }

  private readonly deliverNext = (): void => {
    const next = this.queue.shift();
    if (next) {
      try {
        this.listeners.get(next.stream)?.forEach((callback) => {
          callback(next.event, next.payload);
        });
      } catch (error) {
        console.log(`dispatch error: ${error}`);
      }
    }
    if (this.queue.length === 0 && this.timer !== null) {
      clearInterval(this.timer);
      this.timer = null;
    }
  };
}

export const Dispatcher = new CoreDispatcher();
