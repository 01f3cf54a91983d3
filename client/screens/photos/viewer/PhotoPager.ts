import { Presenter } from "../../../core/Presenter";
import type { Photo } from "../../../model/photos";
import { findPlace, type ViewerPage } from "./viewerPages";

interface State {
  readonly pages: readonly ViewerPage[];
  readonly index: number;
  readonly isMenuOpen: boolean;
}

/**
 * The pages of a viewer, the one on show, and the menu over it. The pages may change at any time,
 * as when an upload ends. The member stays on the page that they see, and a menu that was opened on
 * one photo never acts on another.
 */
export class PhotoPager extends Presenter<State> {
  private wanted: string | null = null;

  constructor() {
    super({ pages: [], index: 0, isMenuOpen: false });
  }

  /** The photo to begin with. It may come only with a later record. */
  openOn(photoId: string | null | undefined): void {
    this.wanted = photoId ?? null;
  }

  get page(): ViewerPage | null {
    return this.state.pages[this.state.index] ?? null;
  }

  /** The photo on show; null on pages that are none. */
  get photo(): Photo | null {
    return this.page?.kind === "photo" ? this.page.photo : null;
  }

  show(pages: readonly ViewerPage[]): void {
    const key = this.page?.key ?? null;
    const isWantedThere = pages.some((page) => page.key === this.wanted);
    const index = findPlace(pages, isWantedThere ? this.wanted : key, this.state.index);
    if (isWantedThere) {
      this.wanted = null;
    }
    const isMenuOpen = this.state.isMenuOpen && pages[index]?.key === key;
    this.change({ pages, index, isMenuOpen });
  }

  readonly turnTo = (index: number): void => {
    const { pages, index: before } = this.state;
    if (index !== before && pages[index]) {
      this.wanted = null;
      this.change({ index, isMenuOpen: false });
    }
  };

  readonly openMenu = (): void => this.change({ isMenuOpen: true });

  readonly closeMenu = (): void => this.change({ isMenuOpen: false });
}
