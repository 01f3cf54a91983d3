import { Presenter } from "./Presenter";

/** The text is searched for once nobody has typed for this long. */
const TYPING_PAUSE_MS = 500;

interface State<Result> {
  readonly text: string;
  /** The results for an earlier text stay until there are new ones. */
  readonly results: readonly Result[];
  /** The answer for the text hasn't come yet. */
  readonly isSearching: boolean;
  /** The text could not be searched for. */
  readonly hasFailed: boolean;
}

interface Kind<Result> {
  /** Completes "Could not search for …" in the log. */
  readonly name: string;
  readonly find: (text: string) => Promise<readonly Result[] | null>;
}

/** Searches for a text once typing pauses. An answer for an earlier text is dropped. */
export class TypedSearch<Result> extends Presenter<State<Result>> {
  private pause?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly kind: Kind<Result>,
    results: readonly Result[] = [],
  ) {
    super({ text: "", results, isSearching: false, hasFailed: false });
  }

  protected override onStart(): void {
    this.untilEnd(() => clearTimeout(this.pause));
  }

  readonly type = (text: string): void => {
    clearTimeout(this.pause);
    this.change({ text, isSearching: text !== "", hasFailed: false });
    this.onTyped(text);
    if (text !== "") {
      this.pause = setTimeout(this.search, TYPING_PAUSE_MS, text);
    }
  };

  readonly clear = (): void => this.type("");

  /** For the Enter key: after a failure the member needn't change the text to have another try. */
  readonly retry = (): void => {
    if (this.state.hasFailed) {
      this.type(this.state.text);
    }
  };

  /** Decides what becomes of the old results when the text changes. */
  protected onTyped(text: string): void {
    if (text === "") {
      this.change({ results: [] });
    }
  }

  private readonly search = async (text: string): Promise<void> => {
    const { name, find } = this.kind;
    const isWanted = () => this.state.text === text && this.state.isSearching;
    try {
      const results = (await this.whileHere(find(text))) ?? [];
      if (isWanted()) {
        this.change({ results, isSearching: false, hasFailed: false });
      }
    } catch (error) {
      console.error(`Could not search for ${name}`, error);
      if (isWanted()) {
        this.change({ isSearching: false, hasFailed: true });
      }
    }
  };
}
