/**
 * For presses that have to wait for a check before they are carried out. Only the newest one
 * counts. Pressing the same again while it waits does nothing: a dialog that the check opens would
 * come twice.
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
