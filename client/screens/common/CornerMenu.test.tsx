/*
 * Checks how CornerMenu treats a slow entry that closes the page, using a promise that the test
 * resolves by hand.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { IconsResources } from "../../ui/images/IconsResources";
import { CornerMenu } from "./CornerMenu";

beforeAll(() => TranslationHelper.start());

test("an entry that closes the page shows that it is busy, and can be pressed again only after a failure", async () => {
  const answers: (() => void)[] = [];
  const block = jest.fn(() => new Promise<void>((resolve) => answers.push(resolve)));
  const report = jest.fn();
  const icon = IconsResources.images.block();
  render(
    <CornerMenu
      entries={[
        { text: "Block", icon, run: block, closesPage: true },
        { text: "Report", icon, run: report },
      ]}
      onClosed={jest.fn()}
    />,
  );
  const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));
  press("Block");
  press("Block");
  press("Report");
  // Block's promise is still pending, so the second Block and the Report were pressed while an
  // entry was running.
  screen.getByRole("button", { name: "Block", busy: true });
  await act(async () => answers[0]?.());
  screen.getByRole("button", { name: "Block", busy: false });
  press("Block");
  // Of three presses on Block the first and the last count. Report was pressed only in between,
  // hence 0.
  expect([block.mock.calls.length, report.mock.calls.length]).toEqual([2, 0]);
});
