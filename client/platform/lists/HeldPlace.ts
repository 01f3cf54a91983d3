/**
 * Keeps the visible rows in their place when others are added above
 * them. For browsers that don't do so themselves, such as Safari.
 */
export class HeldPlace {
  private line: HTMLElement | undefined;
  private top = 0;

  constructor(private readonly scroller: HTMLElement) {}

  /** To be called when the list has scrolled. */
  remember(isAway: boolean): void {
    this.line = undefined;
    if (isAway && !CSS.supports("overflow-anchor", "auto")) {
      const { firstElementChild, scrollTop } = this.scroller;
      const parts = [...(firstElementChild?.children ?? [])] as HTMLElement[];
      this.line = parts.findLast(({ offsetTop }) => offsetTop <= scrollTop);
      this.top = this.line?.offsetTop ?? 0;
    }
  }

  /** To be called when the rows have changed, before the page is painted. */
  hold(): void {
    const { line, top, scroller } = this;
    if (line?.isConnected && line.offsetTop !== top) {
      scroller.scrollTop += line.offsetTop - top;
      this.top = line.offsetTop;
    }
  }
}
