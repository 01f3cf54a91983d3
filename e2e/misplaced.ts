import type { Frame, Frames } from "./phoneLayout";
import { SCREEN } from "./phoneModules";
import { longestWord } from "./phoneTexts";
import { allWithinReach, describe, isControl, roleOf, type View } from "./phoneViews";

type Area = Pick<Frame, "pageX" | "pageY" | "width" | "height">;

interface Seen {
  readonly view: View;
  readonly frame: Frame;
  readonly parent: Area;
  /** Where a finger can reach: on the screen, or in all that the scroll view around it holds. */
  readonly reach: Area;
}

const WHOLE_SCREEN: Area = { ...SCREEN, pageX: 0, pageY: 0 };
/** For what has been moved aside and comes back, such as the pages beside the one that is seen. */
const ANYWHERE: Area = { pageX: -1e6, pageY: -1e6, width: 2e6, height: 2e6 };
/** Views that are no wider are for screen readers alone. */
const UNSEEN_WIDTH = 1;
/** Phones round places to whole pixels. */
const PIXEL = 1;
/** A finger still finds a tab of which so much is covered. */
const COVERED = 4;
/** The widths of letters are estimates. */
const TOO_WIDE = 1.15;

function seenIn(
  children: readonly View[],
  frames: Frames,
  parent = WHOLE_SCREEN,
  reach = WHOLE_SCREEN,
): Seen[] {
  return children.flatMap((view) => {
    const frame = frames.get(view.tag);
    if (!frame || frame.width <= UNSEEN_WIDTH) {
      return [];
    }
    let within = reach;
    if (JSON.stringify(view.props.transform)?.includes("translate")) {
      within = ANYWHERE;
    } else if (view.type.endsWith("ScrollView")) {
      within = frames.get(view.children.at(-1)?.tag ?? 0) ?? reach;
    }
    return [{ view, frame, parent, reach }, ...seenIn(view.children, frames, frame, within)];
  });
}

/** The size of what two areas have in common, less than 0 where they lie apart. */
function overlap(one: Area, other: Area): { width: number; height: number } {
  const right = Math.min(one.pageX + one.width, other.pageX + other.width);
  const bottom = Math.min(one.pageY + one.height, other.pageY + other.height);
  return {
    width: right - Math.max(one.pageX, other.pageX),
    height: bottom - Math.max(one.pageY, other.pageY),
  };
}

function isOutOfReach({ frame, reach }: Seen): boolean {
  const { width, height } = overlap(frame, reach);
  return width < frame.width - PIXEL || height < frame.height - PIXEL;
}

/** On phones, the "100%" of an absolute view leaves out its parent's padding. */
const isTooSmall = ({ view: { props }, frame, parent }: Seen): boolean =>
  props.position === "absolute" &&
  (["width", "height"] as const).some(
    (side) => props[side] === "100%" && frame[side] < parent[side] - PIXEL,
  );

/** A word that is wider than the screen may break. */
function breaksWord({ view, frame }: Seen): boolean {
  if (view.type !== "RCTText" || view.props.adjustsFontSizeToFit) {
    return false;
  }
  const word = longestWord(view);
  return word > frame.width * TOO_WIDE && word < SCREEN.width;
}

/** Names what members can't reach or read on a phone, though it looks right in every browser. */
export function misplaced(views: View[], frames: Frames): string[] {
  const seen = seenIn(views, frames);
  const reachable = new Set(allWithinReach(views));
  const tabs = seen.filter(({ view }) => roleOf(view) === "tab" && reachable.has(view));
  // What can be scrolled away covers nothing for good.
  const coversTab = (one: Seen) =>
    one.reach === WHOLE_SCREEN &&
    !tabs.includes(one) &&
    tabs.some(({ frame }) => {
      const { width, height } = overlap(one.frame, frame);
      return Math.min(width, height) > COVERED;
    });
  return seen.flatMap((one) => {
    const { view, frame } = one;
    const faults = {
      "is out of reach": isControl(view) && isOutOfReach(one),
      "covers a tab": isControl(view) && coversTab(one),
      'is smaller than its parent, in spite of its "100%"': isTooSmall(one),
      "has no room for its longest word": breaksWord(one),
    };
    const found = Object.entries(faults).filter(([, isThere]) => isThere);
    const place = [frame.pageX, frame.pageY].map(Math.round);
    return found.map(([fault]) => `${describe(view)} at ${place.join(", ")} ${fault}`);
  });
}
