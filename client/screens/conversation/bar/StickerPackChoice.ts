import { EventHandler } from "../../../core/EventHandler";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { StickerPack } from "../../../model/giftsAndStickers";
import { catalogues } from "../catalogues";

interface State {
  /** Null for the first pack. */
  readonly packId: number | null;
}

/** Which pack of stickers the panel shows. */
export class StickerPackChoice extends Presenter<State> {
  constructor(
    private readonly navigation: Navigation,
    packId: number | null,
    private readonly onBoughtPack: (packId: number | null) => void,
  ) {
    super({ packId });
  }

  protected override onStart(): void {
    this.untilEnd(
      EventHandler.addNativeListener("STICKERSTORE_PACK_BOUGHT", (isBought) => {
        if (isBought) {
          catalogues().stickerPacks.load();
          this.onBoughtPack(this.selectedPack?.stickerPackId ?? this.state.packId);
        }
      }),
    );
  }

  private get packs(): readonly StickerPack[] {
    return catalogues().stickerPacks.state.entries ?? [];
  }

  get selectedPack(): StickerPack | null {
    const { packs } = this;
    return (
      packs.find(({ stickerPackId }) => stickerPackId === this.state.packId) ?? packs[0] ?? null
    );
  }

  readonly select = (packId: number | null): void => this.change({ packId });

  /** To the next pack or the one before. A step beyond the ends opens the store. */
  readonly step = (by: -1 | 1): void => {
    const { packs, selectedPack } = this;
    const next = selectedPack && packs[packs.indexOf(selectedPack) + by];
    if (next) {
      this.select(next.stickerPackId);
    } else {
      this.openStore();
    }
  };

  /** Opens the store, with an id at the page of that pack. */
  readonly openStore = (stickerPackId = 0): void =>
    this.navigation.navigate(Path.PATH_INBOX_STICKERS, { stickerPackId });
}
