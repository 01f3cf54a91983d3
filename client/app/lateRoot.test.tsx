/*
 * Checks what roots made by lateRoot share: the texts, which are started once for all of them, and
 * the loaded component, which a root removed too early must not leave behind.
 */
import { render, screen, waitFor } from "@testing-library/react-native";
import { Text } from "react-native";
import { Translation } from "../core/texts/Translation";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { lateRoot } from "./lateRoot";

jest.mock(
  "react-native-safe-area-context",
  () => jest.requireActual("react-native-safe-area-context/jest/mock").default,
);

/**
 * The three arrows are the loader, the getRoot it resolves to, and the component, which looks its
 * text up when it is drawn.
 */
const rootOf = (name: string) =>
  lateRoot(async () => () => () => <Text>{`${name}: ${Translation.get("landing.login")}`}</Text>);

test("a second root uses the texts that the service has sent to the first", async () => {
  const App = rootOf("App");
  const Paywall = rootOf("Paywall");
  render(<App />);
  await screen.findByText("App: Log in");
  TranslationHelper.setTranslations({ landing: { login: "Come in" } });
  render(<Paywall />);
  await screen.findByText("Paywall: Come in");
});

test("a root that the host removes while it loads leaves nothing to the next one, which may have another link", async () => {
  const getRoot = jest.fn(async () => () => <Text>The app</Text>);
  const App = lateRoot<{ deepLinking?: string }>(async () => getRoot);
  render(<App />).unmount();
  // Waits until the first load has got as far as getRoot, though its root is gone. Its result is
  // dropped, so the second render calls getRoot again with its own link.
  await waitFor(() => expect(getRoot).toHaveBeenCalledWith({}));
  render(<App deepLinking="a link" />);
  await screen.findByText("The app");
  expect(getRoot).toHaveBeenLastCalledWith({ deepLinking: "a link" });
});
