/*
 * Checks that `PhoneVideo` mutes the player and lets its sound mix before playing, and undoes both
 * when `isMuted` turns false.
 */
import { render } from "@testing-library/react-native";
import type { VideoPlayer } from "expo-video";
import { PhoneVideo } from "./PhoneVideo";

jest.mock("expo-video", () => ({ VideoView: () => null }));

test("a muted video doesn't stop the member's music", () => {
  const player = { muted: false, audioMixingMode: "auto", play: jest.fn() };
  // Checked inside `play`, since the player's state after rendering couldn't tell whether it was
  // set in time.
  player.play.mockImplementation(() => {
    expect(player).toMatchObject({ muted: true, audioMixingMode: "mixWithOthers" });
  });
  const video = (isMuted: boolean) => (
    <PhoneVideo
      player={player as unknown as VideoPlayer}
      isPlaying
      isMuted={isMuted}
      style={null}
    />
  );
  const { rerender } = render(video(true));
  expect(player.play).toHaveBeenCalledTimes(1);
  rerender(video(false));
  expect(player).toMatchObject({ muted: false, audioMixingMode: "auto" });
});
