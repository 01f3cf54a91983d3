/*
 * Drives a presenter through a small form whose call stays open until the test settles it with
 * `answer`. `send` notes the text, waits, then empties the text and calls `closed`, so these
 * traces show whether the code after the wait has run.
 */
import { Presenter } from "./Presenter";

interface State {
  readonly text: string;
}

/** A form whose call the test answers. */
class Form extends Presenter<State> {
  readonly calls: string[] = [];
  readonly closed = jest.fn();
  /**
   * Each run of `send` replaces this before its first wait, so call it only after `send`.
   */
  answer = (_error?: Error) => {};

  constructor() {
    super({ text: "hello" });
  }

  readonly send = this.action("send the form", async () => {
    this.calls.push(this.state.text);
    const call = new Promise<void>((resolve, reject) => {
      this.answer = (error) => (error ? reject(error) : resolve());
    });
    await this.whileHere(call);
    this.change({ text: "" });
    this.closed();
  });

  type(text: string): void {
    this.change({ text });
  }
}

/**
 * Lets the pending promise callbacks run first.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));

test("two presses start an action once, and it can be tried again after a failure", async () => {
  const error = jest.spyOn(console, "error").mockImplementation();
  const form = new Form();
  form.start();
  const redrawn = jest.fn();
  const end = form.watch(redrawn);
  // The second call gets the promise of the first run, so "hello" is noted once.
  const both = [form.send(), form.send()];
  form.answer(new Error("No connection"));
  await Promise.all(both);
  expect(error).toHaveBeenCalledWith("Could not send the form", expect.any(Error));
  form.type("again");
  const sent = form.send();
  form.answer();
  await sent;
  expect(form.calls).toEqual(["hello", "again"]);
  // One change for typing "again", one for emptying the text; the failed run made none.
  expect(redrawn).toHaveBeenCalledTimes(2);
  end();
  form.type("unseen");
  expect(redrawn).toHaveBeenCalledTimes(2);
  error.mockRestore();
});

test("an action that begins just before its page does still comes to its end", async () => {
  const form = new Form();
  const sent = form.send();
  // Starting keeps the list that `send` already remembers, so the waiting run still counts as
  // here.
  const leave = form.start();
  form.answer();
  await sent;
  expect(form.closed).toHaveBeenCalledTimes(1);
  leave();
});

test.each([undefined, new Error("Too late")])(
  "a late answer changes nothing once the member has left: %p",
  async (error) => {
    const form = new Form();
    const leave = form.start();
    // Not awaited, because after leaving this promise stays pending for good.
    form.send();
    leave();
    form.answer(error);
    await settle();
    expect(form.closed).not.toHaveBeenCalled();
    expect(form.state.text).toBe("hello");
  },
);
