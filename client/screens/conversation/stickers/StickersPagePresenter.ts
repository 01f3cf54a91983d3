import { StickersController } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import type { StickerPack } from "../../../model/giftsAndStickers";
import { check } from "../../common/check";
import { tellFailure } from "../../common/tellFailure";
import { accessTo } from "./packAccess";

interface State {
  /** Stays true once the pack is the member's: a press on the closing page would buy it again. */
  readonly isBuying: boolean;
}

/** Gets the member one pack of stickers. */
export class StickersPagePresenter extends Presenter<State> {
  constructor(
    private readonly navigation: Navigation,
    private readonly pack: StickerPack,
  ) {
    super({ isBuying: false });
  }

  readonly claim = this.action("get a pack of stickers", async () => {
    if (this.state.isBuying) {
      return;
    }
    this.change({ isBuying: true });
    let isTaken = false;
    try {
      isTaken = await this.take();
    } catch (error) {
      tellFailure(error);
      throw error;
    } finally {
      this.change({ isBuying: isTaken });
    }
    if (isTaken) {
      // Told also when the member has left meanwhile: pages that show the packs have to reload
      // them.
      EventHandler.nativeEmit("STICKERSTORE_PACK_BOUGHT", true);
      await this.stillHere();
      this.navigation.goBack();
    }
  });

  /** False when the member has changed their mind. */
  private async take(): Promise<boolean> {
    const packId = this.pack.stickerPackId ?? 0;
    if (accessTo(this.pack) !== "free") {
      return StickersController.purchaseStickerPack(packId);
    }
    check(await StickersController.addPack(packId));
    return true;
  }
}
