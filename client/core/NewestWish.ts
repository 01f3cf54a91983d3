/**
 * For presses that are carried out only once it is known whether they may be. Of several, the newest one counts.
 * Pressed twice, one asks once: what stands in the way would be shown again after the member has closed it.
 */
export class NewestWish<Wish> {
  private wish: Wish | null = null;

  async follow(wish: Wish, act: (isNewest: () => boolean) => Promise<void>): Promise<void> {
    if (this.wish === wish) {
      return;
    }
    this.wish = wish;
    const isNewest = () => this.wish === wish;
    try {
      await act(isNewest);
    } finally {
      if (isNewest()) {
        this.wish = null;
      }
    }
  }
}
