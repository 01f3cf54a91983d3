/*
 * Drives the event queue under fake timers, so that events are delivered only when a test advances
 * the clock. The first test has a dispatcher of its own; the second goes through the shared
 * `Dispatcher`, whose subscriptions stay, and checks which listeners see the sender's id. The last
 * one covers the shortening of large counts.
 */
import { CoreDispatcher, Dispatcher } from "./Dispatcher";
import { DispatcherComponent } from "./DispatcherComponent";
import { ReadableCounter } from "./ReadableCounter";

beforeEach(() => {
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
});

test("delivers one event per tick, in order, and stops its timer after the last one", () => {
  const log = jest.spyOn(console, "log").mockImplementation(() => {});
  const dispatcher = new CoreDispatcher();
  const heard: string[] = [];
  const hear = (listener: string) => (event: string) => {
    heard.push(`${listener} ${event}`);
    if (event === "first" && listener === "a") {
      // An event sent during a delivery joins the end of the queue, so it arrives after "second",
      // which was waiting already.
      dispatcher.dispatch("stream", "from a");
      // The failure ends the delivery of this event, so c never hears "first"; the queue itself
      // goes on with the next tick.
      throw new Error("broken");
    }
  };
  dispatcher.register("stream", hear("a"));
  const endOther = dispatcher.register("stream", hear("b"));
  endOther();
  dispatcher.register("stream", hear("c"));
  dispatcher.register("other stream", hear("d"));

  dispatcher.dispatch("stream", "first");
  dispatcher.dispatch("stream", "second");
  expect(heard).toEqual([]);
  jest.advanceTimersByTime(10);
  expect(heard).toEqual(["a first"]);
  expect(log).toHaveBeenCalledWith("dispatch error: Error: broken");
  jest.advanceTimersByTime(20);
  expect(heard.slice(1)).toEqual(["a second", "c second", "a from a", "c from a"]);
  expect(jest.getTimerCount()).toBe(0);
});

test("the events of a component reach its own listeners and the app's, but no other component", () => {
  const [list, other, bar] = [jest.fn(), jest.fn(), jest.fn()];
  const component = new DispatcherComponent();
  Dispatcher.register("selection", (event, payload) => bar(event, { ...payload }));
  component.register("selection", list);
  new DispatcherComponent().register("selection", other);
  component.dispatch("selection", "select", { count: 2 });
  Dispatcher.dispatch("selection", "cancel");
  jest.runAllTimers();
  expect(list.mock.calls).toEqual([["select", { count: 2 }]]);
  expect(other).not.toHaveBeenCalled();
  expect(bar.mock.calls).toEqual([
    ["select", { count: 2, __id__: expect.stringMatching(/^\w{20}$/) }],
    ["cancel", {}],
  ]);
});

// A limit of 0 counts as none: 5 stays "5".
test.each([
  [1000, undefined, "999+"],
  [999, undefined, "999"],
  [100, 99, "99+"],
  [5, 0, "5"],
])("counts %p up to %p as %s", (count, max, text) => {
  expect(ReadableCounter(count, max)).toBe(text);
});
