/*
 * Renders two profile sections and presses their buttons as a member would. One test follows the
 * folding of detail rows through new copies of the member, the other the way to the questions page
 * and back.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { PageContext } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Person } from "../../../model/members";
import { fakeNavigation } from "../../fakeNavigation";
import { ProfileDetailsSection } from "./ProfileDetailsSection";
import { QuestionsTheirProfile } from "./QuestionsTheirProfile";

beforeAll(() => TranslationHelper.start());

/**
 * Every label starts with "Row", which lets a test count the rows by their text.
 */
const withDetails = (count: number) =>
  Person.fromJson({
    userid: 12,
    firstName: "Ann",
    gender: "FEMALE",
    profileDetails: {
      totalQuestions: count,
      details: [
        {
          details: Object.fromEntries(
            Array.from({ length: count }, (_, id) => [`d${id}`, { label: `Row ${id}`, value: "" }]),
          ),
        },
      ],
    },
  });

test("details beyond the fifth are folded away until the member wants them", () => {
  const { rerender } = render(<ProfileDetailsSection user={withDetails(5)} />);
  // A function, because the screen has to be counted afresh after each press or render.
  const rows = () => screen.getAllByText(/^Row /).length;
  expect([rows(), screen.queryByText("SEE MORE")]).toEqual([5, null]);

  rerender(<ProfileDetailsSection user={withDetails(6)} />);
  expect(rows()).toBe(5);
  fireEvent.press(screen.getByText("SEE MORE"));
  expect(rows()).toBe(6);
  // A fresh copy of the member doesn't fold them again.
  rerender(<ProfileDetailsSection user={withDetails(7)} />);
  expect(rows()).toBe(7);
  fireEvent.press(screen.getByText("SEE LESS"));
  expect(rows()).toBe(5);
});

test("the questions open once the person is known, and the profile is updated after them", () => {
  const navigation = fakeNavigation();
  const updateUser = jest.fn();
  const section = (user: Person | null) => (
    <PageContext.Provider value={navigation}>
      <QuestionsTheirProfile user={user} updateUser={updateUser} />
    </PageContext.Provider>
  );
  // Without a member the button is there, but pressing it must not navigate.
  const { rerender } = render(section(null));
  fireEvent.press(screen.getByText("GO TO QUESTIONS"));
  expect(navigation.navigate).not.toHaveBeenCalled();

  rerender(section(withDetails(0)));
  fireEvent.press(screen.getByText("GO TO QUESTIONS"));
  // The fallback turns a missing call into undefined values, so the comparison below fails with a
  // readable difference.
  const [path, given] = navigation.navigate.mock.calls[0] ?? [];
  expect([path, given]).toEqual([
    Path.PATH_THEIRPROFILE_QA,
    { userId: 12, onResult: expect.any(Function) },
  ]);
  // Plays the part of the questions page, which reports back when the member returns.
  (given as { onResult: () => void }).onResult();
  expect(updateUser).toHaveBeenCalledTimes(1);
});
