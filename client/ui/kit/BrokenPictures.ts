import { onAppStateChange } from "../../platform/appState";
import { Listeners } from "../../platform/Listeners";

/**
 * A picture that has failed this often is probably missing on the server. It is tried again only
 * when the member comes back to the app.
 */
const MOST_TRIES = 3;

/** "trying": the picture has failed before and is being loaded again. */
type PictureState = "fine" | "broken" | "trying";

interface Failure {
  readonly tries: number;
  readonly isTrying: boolean;
}

/** The addresses whose pictures could not be loaded, and when to try them again. */
export class BrokenPictures {
  private readonly failures = new Map<string, Failure>();
  private readonly listeners = new Listeners<() => void>();
  private isFollowing = false;

  readonly listen = (listener: () => void): (() => void) => this.listeners.add(listener);

  stateOf(address: string | null): PictureState {
    const failure = this.failures.get(address ?? "");
    return failure ? (failure.isTrying ? "trying" : "broken") : "fine";
  }

  onFail(address: string): void {
    this.follow();
    const tries = (this.failures.get(address)?.tries ?? 0) + 1;
    this.failures.set(address, { tries, isTrying: false });
    this.tell();
  }

  /** A picture that arrives shows that the line is up: others that have failed are tried again. */
  onArrive(address: string): void {
    if (this.failures.size > 0) {
      this.failures.delete(address);
      this.tryAgain(MOST_TRIES);
    }
  }

  private tryAgain(mostTries: number): void {
    for (const [address, { tries, isTrying }] of this.failures) {
      if (!isTrying && tries < mostTries) {
        this.failures.set(address, { tries, isTrying: true });
      }
    }
    this.tell();
  }

  private tell(): void {
    this.listeners.forEach((listener) => {
      listener();
    });
  }

  private follow(): void {
    if (this.isFollowing) {
      return;
    }
    this.isFollowing = true;
    onAppStateChange((state) => {
      if (state === "active") {
        this.tryAgain(Number.POSITIVE_INFINITY);
      }
    });
  }
}
