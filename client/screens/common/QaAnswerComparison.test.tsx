/*
 * Draws the comparison for two members who chose different answers and reads the colours of the
 * texts from the rendered tree. The same question is drawn three times with other accepted
 * answers, and the colour of the first row serves as the measure for "unmarked".
 */
import { render, screen, within } from "@testing-library/react-native";
import { Person } from "../../model/members";
import { QaQuestion } from "../../model/questions";
import DefaultStyle from "../../ui/theme";
import { QaAnswerComparison } from "./QaAnswerComparison";

const { questionsMyAnswer, questionsUnacceptedAnswer } = DefaultStyle.color;
const [ann, tom] = ["Ann", "Tom"].map((firstName) => Object.assign(new Person(), { firstName }));
const answers = { 1: "By the sea", 3: "In the city" };

test("only the second answer is marked, by what the first member accepts", () => {
  // Flattens the nested styles and takes the last one, so it relies on `Row` putting the colour at
  // the end of its style array.
  const colorOf = (text: string) => screen.getByText(text).props.style.flat(9).at(-1).color;
  const draw = (accepted: number[] | null) => {
    // Tom chose 1, "By the sea", and Ann chose 3, "In the city".
    const answer = Object.assign(new QaQuestion(), { answers, answer: 1, myAnswer: 3, accepted });
    render(<QaAnswerComparison me={ann ?? null} other={tom ?? null} answer={answer} />);
  };
  draw([1, 3]);
  expect(colorOf("In the city")).toBe(questionsMyAnswer);
  const neutral = colorOf("By the sea");
  draw([1]);
  expect(colorOf("In the city")).toBe(questionsUnacceptedAnswer);
  expect(colorOf("By the sea")).toBe(neutral);
  draw(null);
  expect(colorOf("In the city")).toBe(neutral);
  // Screen readers say whose answer it is.
  within(screen.getByLabelText("Ann")).getByText("In the city");
  within(screen.getByLabelText("Tom")).getByText("By the sea");
});
