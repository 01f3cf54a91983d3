import type { Navigation } from "../core/Navigation";

/** For tests of single screens: a way to other screens that leads nowhere and remembers it all. */
export const fakeNavigation = (): jest.Mocked<Navigation> => ({
  navigate: jest.fn(),
  goBack: jest.fn(),
  pop: jest.fn(),
  popToTop: jest.fn(),
  setParams: jest.fn(),
  loadAhead: jest.fn(),
  isFocused: jest.fn(() => true),
  addListener: jest.fn((_event, _listener) => () => {}),
});
