import { hasOpenLayer, onOpenLayers } from "../platform/openLayers";
import { EventHandler } from "./EventHandler";
import { isInFront, onFrontChange } from "./inFront";
import { Listeners } from "./Listeners";
import type { Navigation } from "./Navigation";

type End = () => void;

/**
 * What a screen remembers and does, without React: its state, what follows from a press, from an
 * answer, from an event of the server. The view draws the state and passes presses on. Tests need no
 * view.
 */
export abstract class Presenter<State extends object> {
  private current: State;
  private readonly watchers = new Listeners<() => void>();
  /** What ends with the page; null once it has gone. */
  private ends: End[] | null = [];

  constructor(state: State) {
    this.current = state;
  }

  /** Never changed in place: views compare. */
  get state(): State {
    return this.current;
  }

  /** Tells of each change. */
  readonly watch = (watcher: () => void): End => this.watchers.add(watcher);

  /** The page is there; what is returned says that it has gone. */
  readonly start = (): End => {
    // Parts of the page may have asked for something already: React tells them first.
    const ends = this.ends ?? [];
    this.ends = ends;
    this.onStart();
    return () => {
      this.ends = null;
      for (const end of ends) {
        end();
      }
    };
  };

  /** The place for the first load, and for listening to others. */
  protected onStart(): void {}

  /** Called when the page goes, or at once if it has gone: what ends a listener or a timer. */
  protected untilEnd(end: End): void {
    if (this.ends) {
      this.ends.push(end);
    } else {
      end();
    }
  }

  /**
   * For what has to be read anew: runs each time the member gets to see the page, when the app comes back
   * with it, and when the phone has its connection back.
   */
  protected onEachShowing(navigation: Navigation, run: () => void): void {
    this.untilEnd(
      EventHandler.addListenerNavigationVisibilityChanged(navigation, (isVisible) => {
        if (isVisible) {
          run();
        }
      }),
    );
  }

  /**
   * For what goes on only while the member sees the page, such as asking for news. It begins each
   * time they get to see it; what it returns ends it once they no longer do. A lost connection is no end.
   */
  protected whileSeen(navigation: Navigation, begin: () => End): void {
    let end: End | null = null;
    const stop = () => {
      end?.();
      end = null;
    };
    this.untilEnd(
      EventHandler.addListenerNavigationVisibilityChanged(navigation, (isVisible) => {
        if (isVisible) {
          end ??= begin();
        } else {
          stop();
        }
      }),
    );
    this.untilEnd(stop);
  }

  protected change(part: Partial<State>): void {
    this.current = { ...this.current, ...part };
    this.watchers.forEach((watcher) => {
      watcher();
    });
  }

  /**
   * The answer, for a page that is still there. Nothing after it runs once the member has left, so
   * that a late answer opens no dialog and closes no page.
   */
  protected async whileHere<Answer>(answer: Promise<Answer>): Promise<Answer> {
    const { ends } = this;
    const isHere = () => ends !== null && this.ends === ends;
    const never = new Promise<never>(() => {});
    try {
      const value = await answer;
      return isHere() ? value : never;
    } catch (error) {
      if (isHere()) {
        throw error;
      }
      return never;
    }
  }

  /** Nothing after it runs once the member has left. */
  protected stillHere(): Promise<void> {
    return this.whileHere(Promise.resolve());
  }

  /**
   * Before a dialog that follows from an answer: over another page, another dialog or a text field in use it
   * would take what the member presses and types there. It waits until they are back and their hands are
   * free, and for good once the page has gone.
   */
  protected untilInFront(page: Navigation, isBusy: () => boolean = () => false): Promise<void> {
    const isFree = () => isInFront(page) && !hasOpenLayer() && !isBusy();
    return this.whileHere(
      new Promise((resolve) => {
        const look = () => {
          if (isFree()) {
            stop();
            resolve();
          }
        };
        const ends = [onFrontChange(page, look), onOpenLayers(look), this.watch(look)];
        const stop = () => {
          for (const end of ends) {
            end();
          }
        };
        this.untilEnd(stop);
        look();
      }),
    );
  }

  /**
   * An action that runs once at a time, whether a button, the keyboard or a dialog asked for it. Who
   * asks again meanwhile waits for the same end, whatever the values: not for rows of a list, where the
   * next one may be pressed while the first waits. `doing` completes "Could not …" in the log.
   */
  protected action<Values extends unknown[]>(
    doing: string,
    run: (...values: Values) => Promise<unknown>,
  ): (...values: Values) => Promise<void> {
    let running: Promise<void> | null = null;
    return (...values) => {
      running ??= run(...values)
        .then(
          () => {},
          (error: unknown) => console.error(`Could not ${doing}`, error),
        )
        .finally(() => {
          running = null;
        });
      return running;
    };
  }
}
