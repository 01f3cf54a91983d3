/*
 * Drives `VideoPlayer` through a whole life, from loading over presses and the end to a failure
 * and a retry. A fake player takes the place of the video library; the test sends its events by
 * hand and then reads the player's fields.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { VideoPlayer } from "./VideoPlayer";

type Listener = (event: object) => void;

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with "mock".
 */
let mockListeners: Map<string, Listener>;
const mockPlayer = {
  duration: 20,
  currentTime: 0,
  status: "loading",
  isPlaying: false,
  play() {
    this.isPlaying = true;
  },
  pause() {
    this.isPlaying = false;
  },
  // One listener is kept for each event, so the size of the map tells how many subscriptions are
  // open.
  addListener(event: string, listener: Listener) {
    mockListeners.set(event, listener);
    return { remove: () => mockListeners.delete(event) };
  },
};
jest.mock("expo-video", () => ({ useVideoPlayer: () => mockPlayer, VideoView: () => null }));

const tell = (event: string, facts: object = {}) => act(() => mockListeners.get(event)?.(facts));

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  mockListeners = new Map();
});

test("a video plays once, returns to its start, and can be tried again after a failure", () => {
  const onLoad = jest.fn();
  const onEnd = jest.fn();
  const draw = (paused: boolean) => (
    <VideoPlayer source={{ uri: "a.mp4" }} paused={paused} onLoad={onLoad} onEnd={onEnd} />
  );
  render(draw(true));
  tell("statusChange", { status: "readyToPlay" });
  expect(onLoad).toHaveBeenCalledTimes(1);
  expect(mockPlayer.isPlaying).toBe(false);

  const press = () => fireEvent.press(screen.getByRole("button"));
  press();
  expect(mockPlayer.isPlaying).toBe(true);
  // 5 of the 20 seconds are 25 percent.
  tell("timeUpdate", { currentTime: 5 });
  expect(screen.UNSAFE_getByProps({ role: "progressbar" }).props["aria-valuenow"]).toBe(25);
  press();
  expect(mockPlayer.isPlaying).toBe(false);
  // The member has just paused the video; the change of `paused` from true to false overrules
  // that.
  screen.rerender(draw(false));
  expect(mockPlayer.isPlaying).toBe(true);

  mockPlayer.currentTime = 20;
  tell("playToEnd");
  expect(mockPlayer).toMatchObject({ isPlaying: false, currentTime: 0 });
  expect(onEnd).toHaveBeenCalledTimes(1);

  tell("statusChange", { status: "error" });
  // The retry text replaces the video, which must give up its listeners. The press mounts it anew
  // with three.
  expect(mockListeners.size).toBe(0);
  fireEvent.press(screen.getByText("Could not load video, tap to retry."));
  expect(mockListeners.size).toBe(3);
});
