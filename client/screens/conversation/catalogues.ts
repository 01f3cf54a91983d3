import { useEffect } from "react";
import { perSession } from "../../api/perSession";
import { GiftsController, StickersController } from "../../controllers";
import { isInFront } from "../../core/inFront";
import { isSame } from "../../core/isSame";
import { useEachShowing, useNavigation } from "../../core/PageContext";
import { Presenter } from "../../core/Presenter";
import { useStateOf } from "../../core/usePresenter";

/** For what waits in a row of the thread: there is no button to ask again with. */
const ASK_AGAIN_MS = 10_000;

const NONE: readonly never[] = [];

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

  readonly load = (): Promise<void> => {
    if (this.state.hasFailed) {
      this.change({ hasFailed: false });
    }
    return this.ask();
  };

  /** Whoever sees that it has failed sees nothing of another attempt until there is something to see. */
  readonly ask = async (): Promise<void> => {
    try {
      const entries = (await this.read()) ?? [];
      // Each row of a thread is drawn with them.
      if (!isSame(this.state.entries, entries)) {
        this.change({ entries, hasFailed: false });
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

/** The same for the rows of the thread. */
export function useEntries<Entry>(catalogue: Catalogue<Entry>): readonly Entry[] {
  const { entries, hasFailed } = useCatalogue(catalogue);
  const page = useNavigation();
  const isMissing = !entries && hasFailed;
  useEffect(() => {
    const ask = () => void (isInFront(page) && catalogue.ask());
    const timer = isMissing ? setInterval(ask, ASK_AGAIN_MS) : undefined;
    return () => clearInterval(timer);
  }, [page, catalogue, isMissing]);
  return entries ?? NONE;
}
