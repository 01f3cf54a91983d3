/*
 * Checks that a root wrapped by withoutHost gets the phone's start link as its deepLinking
 * property, and that a link reported later reaches host listeners as an event with the same JSON
 * text.
 */
import { render, screen } from "@testing-library/react-native";
import { Linking, Text } from "react-native";
import { onHostEvent } from "../platform/host";
import { hearLinksOfPhone } from "../platform/startLink";
import { withoutHost } from "./withoutHost";

test("without a host application, the app follows the links that the phone reports, at the start and later", async () => {
  let follow = (_event: { url: string }): void => {};
  // Keeps the registered listener, so that the test can play the phone; until then follow does
  // nothing.
  jest.spyOn(Linking, "addEventListener").mockImplementation((_event, listener) => {
    follow = listener;
    return { remove() {} } as ReturnType<typeof Linking.addEventListener>;
  });
  jest.spyOn(Linking, "getInitialURL").mockResolvedValue("vandu://inbox");
  const App = withoutHost(({ deepLinking }) => <Text>{deepLinking}</Text>);
  render(<App />);
  await screen.findByText('{"url":"vandu://inbox"}');

  hearLinksOfPhone();
  const heard = jest.fn();
  onHostEvent("ApplicationModule", "DEEP_LINKING", heard);
  follow({ url: "vandu://search" });
  expect(heard).toHaveBeenCalledWith('{"url":"vandu://search"}');
});
