import { perSession } from "../../api/perSession";
import { GiftsController, StickersController } from "../../controllers";
import { isSame } from "../../core/isSame";
import { useEachShowing } from "../../core/PageContext";
import { Presenter } from "../../core/Presenter";
import { useStateOf } from "../../core/usePresenter";

interface State<Entry> {
  /** Null until they are known. */
  readonly entries: readonly Entry[] | null;
  readonly hasFailed: boolean;
}

/** Everything that there is of a kind. */
class Catalogue<Entry> extends Presenter<State<Entry>> {
  constructor(
    private readonly name: string,
    private readonly read: () => Promise<Entry[] | null>,
  ) {
    super({ entries: null, hasFailed: false });
  }

  readonly load = async (): Promise<void> => {
    if (this.state.hasFailed) {
      this.change({ hasFailed: false });
    }
    try {
      const entries = (await this.read()) ?? [];
      // Each row of a thread is drawn with them.
      if (!isSame(this.state.entries, entries)) {
        this.change({ entries });
      }
    } catch (error) {
      console.error(`Could not load the ${this.name}`, error);
      this.change({ hasFailed: true });
    }
  };
}

/** What the thread and the panels draw. A panel that opens has it in its first frame. */
export const catalogues = perSession(() => ({
  gifts: new Catalogue("gifts", () => GiftsController.getGifts()),
  stickerPacks: new Catalogue("packs of stickers", () => StickersController.getPacks()),
}));

/** Each showing of the page asks for it again. */
export function useCatalogue<Entry>(catalogue: Catalogue<Entry>): State<Entry> {
  useEachShowing(catalogue.load);
  return useStateOf(catalogue);
}
