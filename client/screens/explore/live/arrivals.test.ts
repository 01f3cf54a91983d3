/*
 * Plays short scripts of joins, leaves and pauses against both kinds of arrivals and compares what
 * the room then shows. The run helper feeds the steps to a fresh RoomLog on fake timers. Each
 * pause adds one entry, made of the viewer count and the visible lines, to the result.
 */
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Person } from "../../../model/members";
import { BroadcastArrivals } from "./BroadcastArrivals";
import { RoomLog } from "./RoomLog";
import { ViewerArrivals } from "./ViewerArrivals";

/**
 * A little longer than the 16 ms after which RoomLog passes on its changes, so that the state is
 * up to date when it is read.
 */
const FRAME_MS = 20;

beforeAll(() => TranslationHelper.start());
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * The first name is the id, so "1 joined" means the member with id 1.
 */
const person = (userid: number) =>
  Object.assign(new Person(), { userid, firstName: String(userid), gender: "FEMALE" });

interface Arrivals {
  onJoin(viewers: number, who: Person): void;
  onLeave(viewers: number, who: Person): void;
}

/** `steps`: "+5" somebody joins and five are there, "-4" one has left, "5s" time passes. */
function run(make: (log: RoomLog) => Arrivals, steps: string): string[] {
  const log = new RoomLog(null);
  const arrivals = make(log);
  let userid = 0;
  return steps.split(" ").flatMap((step) => {
    if (step.endsWith("s")) {
      // Even "0s" lets one frame pass and then reads the room.
      jest.advanceTimersByTime(Number.parseFloat(step) * 1000 + FRAME_MS);
      return `${log.state.viewers}: ${log.state.lines.map(({ person: { firstName }, message }) => `${firstName} ${message}`).join(", ")}`;
    }
    // A leave uses up an id, too: after "+1 -0", the next to join is 3.
    userid++;
    // Taken off its object, a method loses its this, which call gives back.
    const tell = step.startsWith("+") ? arrivals.onJoin : arrivals.onLeave;
    tell.call(arrivals, Number(step.slice(1)), person(userid));
    jest.advanceTimersByTime(FRAME_MS);
    return [];
  });
}

// In the last row the count falls from 5 to 4 during the wait, so no others are mentioned.
test.each<[string, steps: string, seen: string[]]>([
  ["a few arrivals are mentioned at once", "+3 +4 0s", ["4: 1 joined, 2 joined"]],
  ["more arrivals are gathered in one line", "+5 +6 +7 1s 5s", ["0: ", "7: 1 and 2 others joined"]],
  ["a departure changes the number at once", "+5 +6 -5 -4 0s 5s", ["4: ", "4: 1 joined"]],
])("for viewers, %s", (_name, steps, seen) => {
  expect(run((log) => new ViewerArrivals(log), steps)).toEqual(seen);
});

test.each<[string, steps: string, seen: string[]]>([
  ["a few arrivals are mentioned at once", "+3 +4 0s", ["3: 1 joined, 2 joined"]],
  ["more arrivals are gathered in one line", "+5 +6 +7 1s 5s", ["5: ", "5: 1 and 2 others joined"]],
  ["a single further arrival isn't mentioned", "+5 +6 5s", ["5: 1 joined"]],
  [
    "the number changes every two seconds",
    "+1 -0 0s 2s +1 +2 0s",
    [...["1: 1 joined", "1: 1 joined"], "1: 1 joined, 3 joined, 4 joined"],
  ],
])("for the streamer, %s", (_name, steps, seen) => {
  expect(run((log) => new BroadcastArrivals(log), steps)).toEqual(seen);
});
