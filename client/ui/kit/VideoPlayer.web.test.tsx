/*
 * Checks in a browser-like setting that a refused start ends in the retry text, and that pressing
 * it starts the video.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { VideoPlayer } from "./VideoPlayer";

beforeAll(() => TranslationHelper.start());

test("the member is asked for a press if the browser doesn't play a video without one", async () => {
  jest.spyOn(console, "error").mockImplementation();
  const play = jest.spyOn(HTMLMediaElement.prototype, "play");
  // Only the first call is refused; the later ones succeed.
  play.mockRejectedValueOnce(new DOMException("Press first", "NotAllowedError"));
  play.mockResolvedValue();
  render(<VideoPlayer source={{ uri: "a.mp4" }} paused={false} disablePlayPause />);

  const retry = await screen.findByRole("button", { name: /tap to retry/ });
  expect(play).toHaveBeenCalledTimes(1);
  fireEvent.click(retry);
  // The call has to come within the press itself: later the browser would refuse again.
  expect(play).toHaveBeenCalledTimes(2);
  // With `disablePlayPause` the video has no button of its own, so finding none means that the
  // retry text has gone.
  expect(screen.queryByRole("button")).toBeNull();
});
