/*
 * Drives the connection by hand through `tellConnection`, to see when a listener hears of a
 * return.
 */
import { onAppStateChange } from "./appState";

let tellConnection: (isConnected: boolean) => void = () => {};
jest.mock("./connection", () => ({
  onConnectionChange: (listener: typeof tellConnection) => {
    tellConnection = listener;
    // Being connected from the start is no return, so this first report must stay without effect.
    listener(true);
  },
}));

test("the return of the connection counts as a return to the app", () => {
  const onChange = jest.fn();
  const end = onAppStateChange(onChange);
  tellConnection(false);
  expect(onChange).not.toHaveBeenCalled();
  tellConnection(true);
  expect(onChange.mock.calls).toEqual([["active"]]);
  end();
  tellConnection(false);
  tellConnection(true);
  expect(onChange).toHaveBeenCalledTimes(1);
});
