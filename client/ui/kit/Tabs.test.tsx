/*
 * Presses a tab and checks that both pages stay mounted while `useIsInFront` changes its answer in
 * each.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { useIsInFront } from "../../core/PageContext";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { CounterTabBar } from "./CounterTabBar";
import { Tabs } from "./Tabs";

/**
 * Writes the hook's answer into the page, so the test can read it from the screen.
 */
const Page = ({ name }: { readonly name: string }) => (
  <Text>{`${name} ${useIsInFront() ? "in front" : "covered"}`}</Text>
);

const tabs = ["All", "New"].map((name) => ({ name, title: name, page: <Page name={name} /> }));

beforeAll(() => TranslationHelper.start());

test("all pages are there, and only the shown one is in front", () => {
  render(<Tabs top={CounterTabBar} tabs={tabs} />);
  // A covered page may be hidden from screen readers, and queries would then pass over it without
  // `includeHiddenElements`.
  const texts = () =>
    screen
      .getAllByText(/in front|covered/, { includeHiddenElements: true })
      .map(({ children }) => children.join(""));
  expect(texts()).toEqual(["All in front", "New covered"]);
  fireEvent.press(screen.getByRole("tab", { name: "New" }));
  expect(texts()).toEqual(["All covered", "New in front"]);
});
