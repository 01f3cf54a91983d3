/*
 * Checks that pictures are chosen when they are asked for, not when their module loads: the same
 * function is called before and after the reading direction changes, and the file names are
 * compared. A second test does the same for a picture that depends on an argument.
 */
import { tryRightToLeft } from "../../platform/system";
import { IconsResources } from "./IconsResources";
import { MessagesResources } from "./MessagesResources";
import type { Picture } from "./Picture";
import { SearchResources } from "./SearchResources";
import { SocialProfileResources } from "./SocialProfileResources";

/** Tests get the path of a picture in place of its number. */
function fileOf(picture: Picture): string {
  const { testUri } = picture as unknown as { testUri: string };
  // The greedy pattern cuts everything up to the last "resources/images/", so the rows below can
  // name files as "icons/ic_back_24.png" wherever the project lies.
  return testUri.replace(/^.*resources\/images\//, "");
}

const { back, chevronLeft } = IconsResources.images;

test.each<[name: string, picture: () => Picture, leftToRight: string, rightToLeft: string]>([
  ["own mirrored file", back, "icons/ic_back_24.png", "icons/ic_back_24-rtl.png"],
  ["pair", chevronLeft, "icons/ic_chevron_left_24.png", "icons/ic_chevron_right_24.png"],
  [
    "arrow of a conversation",
    MessagesResources.images.forwardArrow,
    "messages/forwardArrow.png",
    "messages/backArrow.png",
  ],
  [
    "arrow of a profile, never mirrored",
    SocialProfileResources.images.forwardArrow,
    "icons/ic_chevron_right_24.png",
    "icons/ic_chevron_right_24.png",
  ],
])(
  "a picture fits the direction in which people read: %s",
  (_, picture, leftToRight, rightToLeft) => {
    expect(fileOf(picture())).toBe(leftToRight);
    tryRightToLeft(true);
    expect(fileOf(picture())).toBe(rightToLeft);
    // The direction outlives a row, and the next row expects to begin from left to right.
    tryRightToLeft(false);
  },
);

test("the picture of the hair colour is the woman's unless a man is meant", () => {
  const { haircolor } = SearchResources.icons;
  expect(fileOf(haircolor())).toBe(fileOf(haircolor("FEMALE")));
  // Without this line, a function that ignores its argument would pass.
  expect(fileOf(haircolor("MALE"))).not.toBe(fileOf(haircolor()));
});
