import { useEffect } from "react";
import { perSession } from "../../api/perSession";
import { GiftsController, StickersController } from "../../controllers";
import { isInFront } from "../../core/inFront";
import { isSame } from "../../core/isSame";
import { useEachShowing, useNavigation } from "../../core/PageContext";
import { Presenter } from "../../core/Presenter";
import { useStateOf } from "../../core/usePresenter";

/** How often stickers and gifts in the thread are asked for after a failure: no button does it. */
const ASK_AGAIN_MS = 10_000;

const NONE: readonly never[] = [];

interface State<Entry> {
  /** Null until they are known. */
  readonly entries: readonly Entry[] | null;
  readonly hasFailed: boolean;
}

/** All gifts, or all packs of stickers, that there are. */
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

  /** Reads the entries. The sign of an earlier failure stays in sight until a try has worked. */
  readonly ask = async (): Promise<void> => {
    try {
      const entries = (await this.read()) ?? [];
      // The same entries stay the same record: a new one would draw every row of the thread anew.
      if (!isSame(this.state.entries, entries)) {
        this.change({ entries, hasFailed: false });
      }
    } catch (error) {
      console.error(`Could not load the ${this.name}`, error);
      this.change({ hasFailed: true });
    }
  };
}

/**
 * The gifts and stickers that the thread and the panels show. They are kept, so that a panel that
 * opens has them in its first frame.
 */
export const catalogues = perSession(() => ({
  gifts: new Catalogue("gifts", () => GiftsController.getGifts()),
  stickerPacks: new Catalogue("packs of stickers", () => StickersController.getPacks()),
}));

/** The catalogue, read anew each time that the member gets to see the page. */
export function useCatalogue<Entry>(catalogue: Catalogue<Entry>): State<Entry> {
  useEachShowing(catalogue.load);
  return useStateOf(catalogue);
}

/** The entries for the rows of the thread: after a failure they are asked for again. */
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
