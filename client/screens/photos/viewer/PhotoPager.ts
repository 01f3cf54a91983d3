import { Presenter } from "../../../core/Presenter";
import type { Photo } from "../../../model/photos";
import { findPlace, type ViewerPage } from "./viewerPages";

interface State {
  readonly pages: readonly ViewerPage[];
  readonly index: number;
  readonly isMenuOpen: boolean;
}

/**
 * The pages of a viewer, the one that the member sees, and the menu over it. The pages may change at any
 * time: an upload ends, a fresh record arrives. What the member looks at stays before them, and the
 * menu never passes on to another photo.
 */
export class PhotoPager extends Presenter<State> {
  private wanted: string | null = null;

  constructor() {
    super({ pages: [], index: 0, isMenuOpen: false });
  }

  /** The photo to open on: it may come with a later record than the first. */
  openOn(photoId: string | null | undefined): void {
    this.wanted = photoId ?? null;
  }

  get page(): ViewerPage | null {
    return this.state.pages[this.state.index] ?? null;
  }

  /** The photo before the member; null on all other pages. */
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
