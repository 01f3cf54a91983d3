import { render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { LikeCommentFooter } from "./LikeCommentFooter";

beforeAll(() => TranslationHelper.start());

const nothing = () => {};

test.each([
  ["no message", { message: "" }, []],
  ["no message and more to do", { message: "", onPressMoreAction: nothing }, ["More"]],
  ["a blank", { message: " ", onPressMoreAction: nothing }, ["Send"]],
  ["a message on its way", { message: "Hi", messageSending: true }, []],
  ["super-likes", { message: "", liked: true, hasSuperLike: true }, ["Liked", "Super Like"]],
])("the buttons beside %s", (_, props, expected) => {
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
  expect(names.filter((name) => name !== "Like")).toEqual(expected);
});
