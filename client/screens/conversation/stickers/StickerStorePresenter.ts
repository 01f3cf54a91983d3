import { StickersController } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import type { StickerPack } from "../../../model/giftsAndStickers";

interface State {
  /** Null until the server has told. */
  readonly packs: readonly StickerPack[] | null;
  readonly hasFailed: boolean;
}

/** The packs of stickers that there are, and which of them the member has. */
export class StickerStorePresenter extends Presenter<State> {
  /** The pack for which the member came; 0 once its page has been opened. */
  private wantedPackId: number;
  /** Stands for the newest load: an older answer may not know of a pack that was bought since. */
  private newest: object | null = null;

  constructor(private readonly given: PageProps<typeof Path.PATH_INBOX_STICKERS>) {
    super({ packs: null, hasFailed: false });
    this.wantedPackId = given.stickerPackId ?? 0;
  }

  protected override onStart(): void {
    this.untilEnd(EventHandler.addNativeListener("STICKERSTORE_PACK_BOUGHT", this.load));
  }

  /** Each tab asks for it whenever it is shown. */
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
