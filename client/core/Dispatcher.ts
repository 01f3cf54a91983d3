const TICK_MS = 10;

export interface Payload {
  [field: string]: unknown;
}
export type StreamCallback = (event: string, payload: Payload) => void;

interface Registration {
  stream: string;
  callback: StreamCallback;
}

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
  private readonly registrations = new Map<number, Registration>();
  private readonly queue: QueuedEvent[] = [];
  private lastId = 0;
  private timer: ReturnType<typeof setInterval> | null = null;

  /** Returns the id that ends the registration. */
  register(stream: string, callback: StreamCallback): number {
    this.lastId++;
    this.registrations.set(this.lastId, { stream, callback });
    return this.lastId;
  }

  unregister(id: number): void {
    this.registrations.delete(id);
  }

  dispatch(stream: string, event: string, payload: Payload = {}): void {
    this.queue.push({ stream, event, payload });
    this.timer ??= setInterval(this.deliverNext, TICK_MS);
  }

  private readonly deliverNext = (): void => {
    const next = this.queue.shift();
    if (next) {
      try {
        for (const { stream, callback } of [...this.registrations.values()]) {
          if (stream === next.stream) {
            callback(next.event, next.payload);
          }
        }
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
