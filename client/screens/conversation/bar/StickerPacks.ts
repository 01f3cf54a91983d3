/*
 * Holds the packs and the selected one, beginning with the list last seen in this session. A start
 * or a purchase loads the list again, and the selection is then renewed by its id, which outlives
 * the objects of the old list.
 */
import { Session } from "../../../api/Session";
import { StickersController } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { StickerPack } from "../../../model/giftsAndStickers";

interface State {
  /** Null until they are known. */
  readonly packs: readonly StickerPack[] | null;
  readonly hasFailed: boolean;
  readonly selectedPack: StickerPack | null;
}

/** What was last seen: opened again, the panel has it in its first frame. */
const lastPacks = new WeakMap<Session, readonly StickerPack[]>();

/**
 * An unknown id falls back to the first pack, and an empty or absent list gives null.
 */
const choose = (packs: readonly StickerPack[] | null, packId: number | null) =>
  packs?.find(({ stickerPackId }) => stickerPackId === packId) ?? packs?.[0] ?? null;

/** The packs of stickers, of which one is shown. */
export class StickerPacks extends Presenter<State> {
  constructor(
    private readonly navigation: Navigation,
    private packId: number | null,
    private readonly onBoughtPack: (packId: number | null) => void,
  ) {
    const packs = lastPacks.get(Session.current) ?? null;
    super({ packs, hasFailed: false, selectedPack: choose(packs, packId) });
  }

  protected override onStart(): void {
    this.load();
    this.untilEnd(
      EventHandler.addNativeListener("STICKERSTORE_PACK_BOUGHT", (isBought) => {
        if (isBought) {
          // Not awaited: `onBoughtPack` gets the id before the new list is there.
          this.load();
          this.onBoughtPack(this.packId);
        }
      }),
    );
  }

  readonly load = async (): Promise<void> => {
    // Read before the wait, so the list is kept for the session that asked, even if another has
    // become current.
    const session = Session.current;
    this.change({ hasFailed: false });
    try {
      const packs = (await StickersController.getPacks()) ?? [];
      lastPacks.set(session, packs);
      this.change({ packs });
      // Without this, `selectedPack` would remain the object of the old list, with its old
      // `added`.
      this.select(this.packId);
    } catch (error) {
      console.error("Could not get the packs of stickers", error);
      // Packs from an earlier load stay in the state.
      this.change({ hasFailed: true });
    }
  };

  readonly select = (packId: number | null): void => {
    const selectedPack = choose(this.state.packs, packId);
    // Among packs 1, 2 and 4, asking for 9 keeps 1. Without packs, 9 is kept until they arrive.
    this.packId = selectedPack?.stickerPackId ?? packId;
    this.change({ selectedPack });
  };

  /** Beyond the first and the last one lies the store. */
  readonly step = (by: -1 | 1): void => {
    const packs = this.state.packs ?? [];
    const next = packs[packs.findIndex(({ stickerPackId }) => stickerPackId === this.packId) + by];
    if (next) {
      this.select(next.stickerPackId);
    } else {
      this.openStore();
    }
  };

  /** With a pack, at its page. */
  readonly openStore = (stickerPackId = 0): void =>
    this.navigation.navigate(Path.PATH_INBOX_STICKERS, { stickerPackId });
}
