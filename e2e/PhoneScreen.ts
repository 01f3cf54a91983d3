/*
 * Plays the native side of React Native's renderer for the tests. React builds trees of plain
 * objects through `renderer` and hands over a finished one with `completeRoot`, which replaces the
 * last tree and drops the places worked out for it. Tests then look for views in the newest tree,
 * and their touches and texts go back to React as events through the function it has registered.
 * `drawings` grows with each finished tree, so that a host can tell when the screen has come to
 * rest.
 */
import { eventually } from "./eventually";
import { misplaced } from "./misplaced";
import { type Frame, type Frames, layOut } from "./phoneLayout";
import { drawScreen } from "./phonePicture";
import {
  allWithinReach,
  describe,
  isControl,
  isText,
  nameOf,
  roleOf,
  type View,
  withinReach,
} from "./phoneViews";

type Values = Record<string, unknown>;

/**
 * `measure` tells six numbers, the last two being the place on the page, while the other two
 * measuring functions tell four.
 */
type TellPlace = (x: number, y: number, width: number, height: number, ...onPage: number[]) => void;
type Dispatch = (handle: View["handle"], event: string, payload: Values) => void;

/** Views that aren't laid out, since another page covers them. */
const NOWHERE: Frame = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 };

/** Any four different numbers would do. */
const PRIORITIES = {
  unstable_DiscreteEventPriority: 2,
  unstable_ContinuousEventPriority: 8,
  unstable_DefaultEventPriority: 32,
  unstable_IdleEventPriority: 256,
};

const isWithinText = ({ type }: View): boolean =>
  type === "RCTRawText" || type === "RCTVirtualText";

/** Faults that matter only on phones: browsers accept all of this. */
function faultsIn(view: View): string[] {
  // Compares each child with its parent. A raw text needs a parent that is a text, and such a
  // parent takes nothing but texts, so the first fault is there as soon as just one of the two is
  // true.
  return withinReach(view).flatMap((child) => {
    // React's own record keeps the props as the element got them, while the native props hold only
    // what the view's configuration lets through. For a raw text this is a plain string, hence the
    // check of the type below.
    const given = child.handle.memoizedProps;
    const faults = {
      "is a text in the wrong place": isWithinText(child) !== isText(view),
      "has no name": isControl(child) && !nameOf(child),
      'has "aria-live" in place of "accessibilityLiveRegion"':
        typeof given === "object" && given["aria-live"],
    };
    const found = Object.entries(faults).filter(([, isThere]) => isThere);
    return found.map(([fault]) => `${describe(child)} in ${describe(view)} ${fault}`);
  });
}

/** What the scripts draw, laid out as on a phone, and a finger that can press it. */
export class PhoneScreen {
  /** How often something has changed. */
  drawings = 0;
  private views: View[] = [];
  private dispatch: Dispatch = () => {};
  /**
   * Null means that the current tree hasn't been laid out yet.
   */
  private frames: Frames | null = null;
  /** What the scripts know of the places of their views. */
  private readonly told = new Map<number, string>();
  /**
   * Counts the edits of all fields together, so the number also rises when a test goes from one
   * field to another.
   */
  private edits = 0;

  /**
   * The host goes on adding to this same array, so `find` can report complaints that came after
   * the screen was made.
   */
  constructor(private readonly errors: readonly string[]) {}

  /** The native functions by which React builds the screen. */
  readonly renderer = {
    ...PRIORITIES,
    unstable_getCurrentEventPriority: () => PRIORITIES.unstable_DefaultEventPriority,
    registerEventHandler: (dispatch: Dispatch) => {
      this.dispatch = dispatch;
    },
    createNode: (
      tag: number,
      type: string,
      _root: number,
      props: Values | null,
      handle: View["handle"],
    ): View => ({ tag, type, props: props ?? {}, handle, children: [] }),
    // React passes only the props that have changed, so the old ones must stay beneath them. The
    // copy shares its array of children with the old view.
    cloneNodeWithNewProps: (view: View, props: Values): View => ({
      ...view,
      props: { ...view.props, ...props },
    }),
    // The new array matters: React appends the children again, and with the old array they would
    // also be added to the tree that is still on the screen.
    cloneNodeWithNewChildren: (view: View): View => ({ ...view, children: [] }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Values): View => ({
      ...view,
      props: { ...view.props, ...props },
      children: [],
    }),
    createChildSet: (): View[] => [],
    appendChild: (view: View, child: View) => void view.children.push(child),
    appendChildToSet: (views: View[], child: View) => void views.push(child),
    // The old places go together with the old tree, or `frameOf` would answer for views that have
    // moved. Views hear of their places only after React has finished this call, and not at all if
    // a newer tree has come by then, since that one has its own turn.
    completeRoot: (_root: number, views: View[]) => {
      this.views = views;
      this.frames = null;
      this.drawings += 1;
      setImmediate(() => this.views === views && this.tellPlaces(views));
    },
    measure: (view: View, tell: TellPlace) => {
      const { x, y, width, height, pageX, pageY } = this.frameOf(view);
      tell(x, y, width, height, pageX, pageY);
    },
    measureInWindow: (view: View, tell: TellPlace) => {
      const { width, height, pageX, pageY } = this.frameOf(view);
      tell(pageX, pageY, width, height);
    },
    // The distance between two places on the page: a view at 300 within one at 120 is told 180.
    measureLayout: (view: View, within: View, _fail: () => void, tell: TellPlace) => {
      const { width, height, pageX, pageY } = this.frameOf(view);
      const outer = this.frameOf(within);
      tell(pageX - outer.pageX, pageY - outer.pageY, width, height);
    },
    dispatchCommand() {},
    findShadowNodeByTag_DEPRECATED: () => null,
    sendAccessibilityEvent() {},
    setIsJSResponder() {},
    setNativeProps() {},
  };

  /** Laid out only when somebody asks: many drawings are replaced before that. */
  private get places(): Frames {
    this.frames ??= layOut(this.views);
    return this.frames;
  }

  private frameOf({ tag }: View): Frame {
    // Hands out the `NOWHERE` object itself, since `tellPlaces` recognises views without a place
    // by identity.
    return this.places.get(tag) ?? NOWHERE;
  }

  private tellPlaces(views: readonly View[]): void {
    for (const view of views) {
      const frame = this.frameOf(view);
      const { x, y, width, height } = frame;
      const place = [x, y, width, height].join();
      // Clones keep their tag, so a view that is drawn again in the same place, such as
      // "0,10,390,40", isn't told twice. Without this, a view that draws itself anew on each
      // layout event would never come to rest.
      if (view.props.onLayout && frame !== NOWHERE && this.told.get(view.tag) !== place) {
        this.told.set(view.tag, place);
        this.tell(view, "topLayout", { layout: { x, y, width, height } });
      }
      this.tellPlaces(view.children);
    }
  }

  private tell({ tag, handle }: View, event: string, payload: Values = {}): void {
    this.dispatch(handle, event, { target: tag, ...payload });
  }

  private get withinReach(): View[] {
    return allWithinReach(this.views);
  }

  /** The name of the page on top, as the navigation has it. */
  get page(): string {
    // The last screen in the tree counts as the top one. Only the number at the end is cut off, so
    // "Inbox-3" gives "Inbox". Without any screen, the result is the text "undefined".
    const ids = this.withinReach.flatMap(({ props }) => props.screenId ?? []);
    return String(ids.at(-1)).replace(/-\d+$/, "");
  }

  get faults(): string[] {
    return [...this.withinReach.flatMap(faultsIn), ...misplaced(this.views, this.places)];
  }

  /** A page for a browser that looks like the screen. */
  get picture(): string {
    return drawScreen(this.views, this.places);
  }

  /** Waits for a view with this role and name. */
  async find(role: string, name: string | RegExp): Promise<View> {
    // A string must be the whole name, while a pattern may match a part of it.
    const isName = (text: string) => (typeof name === "string" ? text === name : name.test(text));
    // Each try reads the newest tree, so a view that is drawn later is found, too. The error lists
    // what else could have been asked for, and what the app has complained about meanwhile.
    return eventually(async () => {
      const found = this.withinReach.find((view) => roleOf(view) === role && isName(nameOf(view)));
      if (!found) {
        const complaints = this.errors.map((error) => `\nThe app complains: ${error}`).join("");
        const named = this.withinReach.filter((view) => roleOf(view) && nameOf(view));
        const there = named.map(describe).join("\n") || "nothing";
        throw new Error(
          `No ${role} ${name} on the phone's screen. There is:\n${there}${complaints}`,
        );
      }
      return found;
    });
  }

  /**
   * The finger touches the view's upper left corner and leaves at once. `touches` holds the
   * fingers that are still down, so it is empty at the end, while `changedTouches` names the
   * finger both times. Nothing here waits for what the press brings about.
   */
  async press(role: string, name: string | RegExp): Promise<void> {
    const view = await this.find(role, name);
    const { pageX, pageY } = this.frameOf(view);
    const touch = { identifier: 0, target: view.tag, pageX, pageY, timestamp: Date.now() };
    this.tell(view, "topTouchStart", { ...touch, touches: [touch], changedTouches: [touch] });
    this.tell(view, "topTouchEnd", { ...touch, touches: [], changedTouches: [touch] });
  }

  /**
   * The event carries the whole content of the field, so `text` replaces what was there. The field
   * gets the focus first, as when a member taps it, and isn't left afterwards.
   */
  async write(field: string, text: string): Promise<void> {
    const view = await this.find("textbox", field);
    // Each edit needs a higher number than the last one, or the app ignores it.
    this.edits += 1;
    this.tell(view, "topFocus");
    this.tell(view, "topChange", { text, eventCount: this.edits });
  }
}
