import type { Navigation } from "../core/Navigation";

export interface FakeNavigation extends jest.Mocked<Navigation> {
  /** Another page covers this one. */
  cover(): void;
  /** The member is back on this page. */
  uncover(): void;
}

/** For tests of single screens: a way to other screens that leads nowhere and remembers it all. */
export function fakeNavigation(): FakeNavigation {
  let isFocused = true;
  const listeners = new Set<readonly [event: string, listener: () => void]>();
  const tell = (event: string) => {
    isFocused = event === "focus";
    for (const [wanted, listener] of [...listeners]) {
      if (wanted === event) {
        listener();
      }
    }
  };
  return {
    navigate: jest.fn(),
    goBack: jest.fn(),
    pop: jest.fn(),
    popToTop: jest.fn(),
    setParams: jest.fn(),
    isFocused: jest.fn(() => isFocused),
    addListener: jest.fn((event, listener) => {
      const own = [event, listener] as const;
      listeners.add(own);
      return () => listeners.delete(own);
    }),
    cover: () => tell("blur"),
    uncover: () => tell("focus"),
  };
}
