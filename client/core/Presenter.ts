import { Listeners } from "../platform/Listeners";
import { hasOpenLayer, onOpenLayers } from "../platform/openLayers";
import { EventHandler } from "./EventHandler";
import { isInFront, onFrontChange } from "./inFront";
import type { Navigation } from "./Navigation";

type End = () => void;

/**
 * The part of a screen that remembers and acts, without React: it holds the state, and decides what
 * follows from a press, from an answer, from an event of the server. The view draws the state and
 * passes presses on. So tests need no view.
 */
export abstract class Presenter<State extends object> {
  private current: State;
  private readonly watchers = new Listeners<() => void>();
  /** Called when the page goes; null once it has gone. */
  private ends: End[] | null = [];

  constructor(state: State) {
    this.current = state;
  }

  /** Each change makes a new object: views draw again only if they get another one. */
  get state(): State {
    return this.current;
  }

  /** Calls the watcher after each change. */
  readonly watch = (watcher: () => void): End => this.watchers.add(watcher);

  /** Called when the page appears. The returned function is called when it goes. */
  readonly start = (): End => {
    // React starts the parts of a page before the page: they may have asked for something already.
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

  /** Override this to load what the page needs, and to add listeners. */
  protected onStart(): void {}

  /** Calls `end`, which ends a listener or a timer, when the page goes, or at once if it has. */
  protected untilEnd(end: End): void {
    if (this.ends) {
      this.ends.push(end);
    } else {
      end();
    }
  }

  /**
   * For what has to be read anew: runs each time the member gets to see the page, when the app
   * comes back with it, and when the phone has its connection back.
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
   * time they get to see it; what it returns ends it once they no longer do. A lost connection is
   * no end.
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
   * Waits for an answer, but only for as long as the page is there. Nothing after it runs once the
   * member has left, so that a late answer opens no dialog and closes no page.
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
   * To be awaited before a dialog that follows from an answer. Over another page, another dialog or
   * a text field in use it would take what the member presses and types there. So this waits until
   * they are back and their hands are free, and for good once the page has gone.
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
   * An action that runs once at a time, whether a button, the keyboard or a dialog asked for it. A
   * call during a run starts no other and waits for the end of that run, even if its values differ.
   * So it isn't for the rows of a list, where the next one may be pressed meanwhile. `doing`
   * completes "Could not …" in the log.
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
