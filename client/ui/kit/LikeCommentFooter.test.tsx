/*
 * Checks which buttons the footer offers for a given message and like state, by their
 * accessibility labels.
 */
import { render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { LikeCommentFooter } from "./LikeCommentFooter";

beforeAll(() => TranslationHelper.start());

/**
 * Serves as each handler, since nothing is pressed here; whether a handler is given at all can
 * still matter, as with `onPressMoreAction`.
 */
const nothing = () => {};

test.each([
  ["an empty field has no further button", { message: "" }, []],
  [
    "an empty field has a button for more, if there is more to do",
    { message: "", onPressMoreAction: nothing },
    ["More"],
  ],
  ["even a blank can be sent", { message: " ", onPressMoreAction: nothing }, ["Send"]],
  ["a message that is being sent can't be sent again", { message: "Hi", messageSending: true }, []],
  [
    "super-likes have a button of their own",
    { message: "", liked: true, hasSuperLike: true },
    ["Liked", "Super Like"],
  ],
])("%s", (_, props, expected) => {
  // The row's own properties are spread last, so they override the defaults, such as `liked`.
  render(
    <LikeCommentFooter
      liked={false}
      superLiked={false}
      hasSuperLike={false}
      onPressLike={nothing}
      onPressSuperLike={nothing}
      onPressSendMessage={nothing}
      onSubmitMessage={nothing}
      onChangeInputMessage={nothing}
      onFocusInputMessage={nothing}
      onBlurInputMessage={nothing}
      {...props}
    />,
  );
  const names = screen.getAllByRole("button").map((button) => button.props.accessibilityLabel);
  // Drops only the exact label "Like", so "Liked" and "Super Like" remain. The comparison also
  // fixes their order.
  expect(names.filter((name) => name !== "Like")).toEqual(expected);
});
