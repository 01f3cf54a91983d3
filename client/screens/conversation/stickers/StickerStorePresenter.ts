import { StickersController } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import type { StickerPack } from "../../../model/giftsAndStickers";

interface State {
  /** Null until they are loaded. */
  readonly packs: readonly StickerPack[] | null;
  readonly hasFailed: boolean;
}

/** The store's list of all packs of stickers. */
export class StickerStorePresenter extends Presenter<State> {
  /** The pack whose page opens with the store; 0 once that has happened. */
  private wantedPackId: number;
  /**
   * Identifies the newest load. Answers to older ones are dropped: they may not know of a pack that
   * was bought since.
   */
  private newest: object | null = null;

  constructor(private readonly given: PageProps<typeof Path.PATH_INBOX_STICKERS>) {
    super({ packs: null, hasFailed: false });
    this.wantedPackId = given.stickerPackId ?? 0;
  }

  protected override onStart(): void {
    this.untilEnd(EventHandler.addNativeListener("STICKERSTORE_PACK_BOUGHT", this.load));
  }

  /** Called by each tab whenever it is shown. */
  readonly load = async (): Promise<void> => {
    const own = {};
    this.newest = own;
    this.change({ hasFailed: false });
    try {
      const packs = await this.whileHere(StickersController.getPacks());
      if (this.newest === own) {
        this.change({ packs: packs ?? [] });
        this.openWanted(packs ?? []);
      }
    } catch (error) {
      console.error("Could not load the packs of stickers", error);
      if (this.newest === own) {
        this.change({ hasFailed: true });
      }
    }
  };

  readonly open = (stickerPack: StickerPack): void =>
    this.given.navigation.navigate(Path.PATH_INBOX_STICKERS_PAGE, { stickerPack });

  private openWanted(packs: readonly StickerPack[]): void {
    const pack = packs.find(({ stickerPackId }) => stickerPackId === this.wantedPackId);
    this.wantedPackId = 0;
    if (pack) {
      this.open(pack);
    }
  }
}
