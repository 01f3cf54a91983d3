/** For browsers that don't keep what is seen in its place when rows come above it, such as Safari. */
export class HeldPlace {
  private line: HTMLElement | undefined;
  private top = 0;

  constructor(private readonly scroller: HTMLElement) {}

  /** Once the list has come to stand somewhere. */
  remember(isAway: boolean): void {
    this.line = undefined;
    if (isAway && !CSS.supports("overflow-anchor", "auto")) {
      const { firstElementChild, scrollTop } = this.scroller;
      const parts = [...(firstElementChild?.children ?? [])] as HTMLElement[];
      this.line = parts.findLast(({ offsetTop }) => offsetTop <= scrollTop);
      this.top = this.line?.offsetTop ?? 0;
    }
  }

  /** Once its rows have changed, before anybody sees it. */
  hold(): void {
    const { line, top, scroller } = this;
    if (line?.isConnected && line.offsetTop !== top) {
      scroller.scrollTop += line.offsetTop - top;
      this.top = line.offsetTop;
    }
  }
}
