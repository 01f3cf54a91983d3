/*
 * Moves the focus or clicks in a small page, in one way per case, and checks what `followOwnPace`
 * tells its listener. No case uses a pointer, so a plain `focus()` on the button looks like a
 * screen reader.
 */
import { giveFocus } from "./giveFocus";
import { followOwnPace } from "./ownPace.web";

const find = (id: string) => document.getElementById(id) as HTMLElement;

test.each([
  ["a screen reader that has come to a button", () => find("button").focus(), [true]],
  ["a dialog that the browser has opened", () => find("dialog").focus(), []],
  ["a text field", () => find("field").focus(), []],
  ["the app, which leads back to a button", () => giveFocus(find("button")), []],
  ["the app, which lets a file be chosen", () => find("file").click(), []],
])(
  "only a screen reader that moves the focus shows that a member needs more time: %s",
  (_, run, expected) => {
    // The cases are functions because their elements exist only from here on.
    document.body.innerHTML = `
    <button id="button"></button><div id="dialog" tabindex="-1"></div>
    <textarea id="field"></textarea><input id="file" type="file">`;
    const told: boolean[] = [];
    const end = followOwnPace((isOwnPace) => told.push(isOwnPace));
    run();
    end();
    expect(told).toEqual(expected);
  },
);
