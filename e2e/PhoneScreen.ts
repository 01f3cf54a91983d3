import { eventually } from "./eventually";
import { SCREEN } from "./phoneModules";

type Values = Record<string, unknown>;

/** A view, as React's renderer knows it. One that changes is made anew, with the same tag. */
interface View {
  readonly tag: number;
  readonly type: string;
  readonly props: Values;
  readonly children: View[];
  /** React's own object for the view, with all that the app has given it. */
  readonly handle: { readonly memoizedProps?: Values | string };
}

type TellPlace = (x: number, y: number, width: number, height: number, ...onPage: number[]) => void;
type Dispatch = (handle: View["handle"], event: string, payload: Values) => void;

const { x, y, width, height } = SCREEN;

/** Any four different numbers would do. */
const PRIORITIES = {
  unstable_DiscreteEventPriority: 2,
  unstable_ContinuousEventPriority: 8,
  unstable_DefaultEventPriority: 32,
  unstable_IdleEventPriority: 256,
};

const ROLES_OF_TYPES: readonly [type: RegExp, role: string][] = [
  [/^RCTText$/, "text"],
  [/TextInput/, "textbox"],
  [/Switch$/, "switch"],
  [/Image/, "image"],
];

/** The roles that need a name: without one, nobody who hears the screen could use them. */
const CONTROLS =
  /^(adjustable|button|checkbox|combobox|link|menuitem|radio|slider|switch|tab|textbox)$/;

const isHidden = ({ props }: View): boolean =>
  props.display === "none" ||
  props.activityState === 0 ||
  props.accessibilityElementsHidden === true ||
  props.importantForAccessibility === "no-hide-descendants";

/** The children that a screen reader can reach: nothing below another page or a dialog. */
function withinReach({ type, children }: Pick<View, "type" | "children">): View[] {
  const shown = children.filter((view) => !isHidden(view));
  if (type === "RNSScreenStack") {
    return shown.slice(-1);
  }
  const modal = shown.filter(({ props }) => props.accessibilityViewIsModal);
  return modal.length > 0 ? modal : shown;
}

const withAllBelow = (view: View): View[] => [view, ...withinReach(view).flatMap(withAllBelow)];

const isText = ({ type }: View): boolean => type === "RCTText" || type === "RCTVirtualText";
const isWithinText = ({ type }: View): boolean =>
  type === "RCTRawText" || type === "RCTVirtualText";

function roleOf({ type, props }: View): string {
  const byType = ROLES_OF_TYPES.find(([types]) => types.test(type))?.[1];
  return String(props.role ?? props.accessibilityRole ?? byType ?? "");
}

function nameOf(view: View): string {
  const { accessibilityLabel, placeholder, text } = view.props;
  const parts = withinReach(view).map(nameOf).filter(Boolean);
  return String(accessibilityLabel ?? placeholder ?? text ?? parts.join(isText(view) ? "" : " "));
}

const describe = (view: View): string => `${roleOf(view) || view.type} "${nameOf(view)}"`;

/** Faults that matter only on phones: browsers accept all of this. */
function faultsIn(view: View): string[] {
  return withinReach(view).flatMap((child) => {
    const given = child.handle.memoizedProps;
    const faults = {
      "is a text in the wrong place": isWithinText(child) !== isText(view),
      "has no name": CONTROLS.test(roleOf(child)) && !nameOf(child),
      'has "aria-live" in place of "accessibilityLiveRegion"':
        typeof given === "object" && given["aria-live"],
    };
    const found = Object.entries(faults).filter(([, isThere]) => isThere);
    return found.map(([fault]) => `${describe(child)} in ${describe(view)} ${fault}`);
  });
}

/**
 * What the scripts draw, and a finger that can press
 * it. Nothing is laid out: each view fills the screen.
 */
export class PhoneScreen {
  /** How often something has changed. */
  drawings = 0;
  private views: View[] = [];
  private dispatch: Dispatch = () => {};
  private readonly measured = new Set<number>();
  private edits = 0;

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
    cloneNodeWithNewProps: (view: View, props: Values): View => ({
      ...view,
      props: { ...view.props, ...props },
    }),
    cloneNodeWithNewChildren: (view: View): View => ({ ...view, children: [] }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Values): View => ({
      ...view,
      props: { ...view.props, ...props },
      children: [],
    }),
    createChildSet: (): View[] => [],
    appendChild: (view: View, child: View) => void view.children.push(child),
    appendChildToSet: (views: View[], child: View) => void views.push(child),
    completeRoot: (_root: number, views: View[]) => {
      this.views = views;
      this.drawings += 1;
      setImmediate(() => this.measure(views));
    },
    measure: (_view: View, tell: TellPlace) => tell(x, y, width, height, x, y),
    measureInWindow: (_view: View, tell: TellPlace) => tell(x, y, width, height),
    measureLayout: (_view: View, _within: View, _fail: () => void, tell: TellPlace) =>
      tell(x, y, width, height),
    dispatchCommand() {},
    findShadowNodeByTag_DEPRECATED: () => null,
    sendAccessibilityEvent() {},
    setIsJSResponder() {},
    setNativeProps() {},
  };

  private measure(views: readonly View[]): void {
    for (const view of views) {
      if (view.props.onLayout && !this.measured.has(view.tag)) {
        this.measured.add(view.tag);
        this.tell(view, "topLayout", { layout: SCREEN });
      }
      this.measure(view.children);
    }
  }

  private tell({ tag, handle }: View, event: string, payload: Values = {}): void {
    this.dispatch(handle, event, { target: tag, ...payload });
  }

  private get withinReach(): View[] {
    return withinReach({ type: "", children: this.views }).flatMap(withAllBelow);
  }

  /** The name of the page on top, as the navigation has it. */
  get page(): string {
    const ids = this.withinReach.flatMap(({ props }) => props.screenId ?? []);
    return String(ids.at(-1)).replace(/-\d+$/, "");
  }

  get faults(): string[] {
    return this.withinReach.flatMap(faultsIn);
  }

  /** Waits for a view with this role and name. */
  async find(role: string, name: string | RegExp): Promise<View> {
    const isName = (text: string) => (typeof name === "string" ? text === name : name.test(text));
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

  async press(role: string, name: string | RegExp): Promise<void> {
    const view = await this.find(role, name);
    const touch = { identifier: 0, target: view.tag, pageX: x, pageY: y, timestamp: Date.now() };
    this.tell(view, "topTouchStart", { ...touch, touches: [touch], changedTouches: [touch] });
    this.tell(view, "topTouchEnd", { ...touch, touches: [], changedTouches: [touch] });
  }

  async write(field: string, text: string): Promise<void> {
    const view = await this.find("textbox", field);
    // Each edit needs a higher number than the last one, or the app ignores it.
    this.edits += 1;
    this.tell(view, "topFocus");
    this.tell(view, "topChange", { text, eventCount: this.edits });
  }
}
