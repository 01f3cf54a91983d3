/*
 * Checks which picture an avatar ends up with, from the member's record and the wanted size
 * through to the properties of `RemoteImage`. Small builders make members of each kind, and a
 * table pairs them with properties and the expected picture. The addresses are short words that
 * name their size, so a wrong choice can be read from the failure. A last test covers the name
 * told to screen readers.
 */
import { render, screen } from "@testing-library/react-native";
import { PixelRatio } from "react-native";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { ListPerson, Person } from "../../model/members";
import { Photo } from "../../model/photos";
import { RemoteImage } from "../../platform/RemoteImage";
import type { AvatarMember } from "./avatarPictures";
import { UserAvatar, type UserAvatarProps } from "./UserAvatar";

const photo = (fields: Partial<Photo> = {}) =>
  Object.assign(new Photo(), {
    fullUrl: "full",
    smallUrl: "small",
    smallBlurUrl: "small-blur",
    thumbnailUrl: "thumbnail",
    thumbnailBlurUrl: "thumbnail-blur",
    ...fields,
  });
const person = (avatar: Photo | null) =>
  Object.assign(new Person(), { firstName: "Ann", gender: "FEMALE", avatar });
const listPerson = (avatarUrl: string) =>
  Object.assign(new ListPerson(), { gender: "MALE", avatarUrl, avatarBlurUrl: "list-blur" });
const sized: AvatarMember = {
  gender: "MALE",
  avatar: { small: "s", medium: "m", large: "l", xlarge: "xl", medium_blur: "m-blur" },
};

const female = require("../../../resources/images/shared/no-profile-female.png");
const male = require("../../../resources/images/shared/no-profile-male.png");
const neutral = require("../../../resources/images/shared/no-profile_40.png");
/**
 * It differs from the three placeholders, so an override can be told from the default.
 */
const own = require("../../../resources/images/wholikesyou/ic_avatar_male.png");

const size = (width: number | `${number}%`) => ({ imageStyle: { width, height: width } });

beforeAll(() => TranslationHelper.start());
// Fixes the density at 3 pixels a point, so the usual 48 points are 144 pixels and 24 points are
// 72.
beforeEach(() => {
  jest
    .spyOn(PixelRatio, "getPixelSizeForLayoutSize")
    .mockImplementation((points) => Math.round(3 * points));
});

// The steps end at 75 for a photo's thumbnail and at 75, 180 and 215 for older answers. So 72
// pixels take the smallest, 144 take "small" or "m", and 72 points, being 216 pixels, just miss
// "l" and take "xl". A percentage counts as endless and takes the last step. A `smallUrl` of null
// is present as a key, so the placeholder shows and not `fullUrl`.
test.each<[string, AvatarMember | null, Partial<UserAvatarProps>, unknown]>([
  ["the usual size", person(photo()), {}, "small"],
  ["a small size", person(photo()), size(24), "thumbnail"],
  ["a share of the parent", person(photo()), size("100%"), "small"],
  ["blurred", person(photo()), { blurred: true }, "small-blur"],
  ["anonymous", person(photo()), { anonymous: true }, female],
  ["no picture", person(null), {}, female],
  ["an empty address", person(photo({ fullUrl: "" })), {}, female],
  ["no address in this size", person(photo({ smallUrl: null })), {}, female],
  ["an older answer", sized, {}, "m"],
  ["an older answer, small", sized, size(24), "s"],
  ["an older answer, large", sized, size(72), "xl"],
  ["an older answer, blurred", sized, { blurred: true }, "m-blur"],
  ["a row of a list, anonymous", listPerson("list"), { anonymous: true }, "list"],
  ["a row of a list, blurred", listPerson("list"), { blurred: true }, "list-blur"],
  ["a row of a list without a picture", listPerson(""), {}, male],
  ["a placeholder of its own", listPerson(""), { imageMaleOverride: own }, own],
  ["neither gender", { gender: "BOTH" }, { imageMaleOverride: own }, neutral],
  ["nobody", null, {}, undefined],
])("the avatar shows the right picture: %s", (_, user, props, picture) => {
  render(<UserAvatar user={user} {...props} />);
  // For nobody a plain view is drawn without any `RemoteImage`, so `shown` is undefined, as the
  // last row expects.
  const shown = screen.UNSAFE_queryByType(RemoteImage)?.props;
  // The placeholder counts only where there is no address, since it may be passed along with one.
  expect(shown?.address ?? shown?.standIn).toEqual(picture);
});

test("a hidden picture doesn't tell its member's name", () => {
  const avatar = (props: object) => (
    <UserAvatar user={person(photo())} onPress={jest.fn()} {...props} />
  );
  render(avatar({}));
  expect(screen.getByRole("button", { name: "Ann" })).toBeTruthy();
  screen.rerender(avatar({ blurred: true }));
  // The button itself remains, but under a general label in place of the name.
  expect(screen.queryByRole("button", { name: "Ann" })).toBeNull();
});
