type Values = Record<string, unknown>;

/** A view, as React's renderer knows it. One that changes is made anew, with the same tag. */
export interface View {
  readonly tag: number;
  readonly type: string;
  readonly props: Values;
  readonly children: View[];
  /** React's own object for the view, with all that the app has given it. */
  readonly handle: { readonly memoizedProps?: Values | string };
}

const ROLES_OF_TYPES: readonly [type: RegExp, role: string][] = [
  [/^RCTText$/, "text"],
  [/TextInput/, "textbox"],
  [/Switch$/, "switch"],
  [/Image/, "image"],
];

const CONTROLS =
  /^(adjustable|button|checkbox|combobox|link|menuitem|radio|slider|switch|tab|textbox)$/;

const isHidden = ({ props }: View): boolean =>
  props.display === "none" ||
  props.activityState === 0 ||
  props.accessibilityElementsHidden === true ||
  props.importantForAccessibility === "no-hide-descendants";

/** The children that a screen reader can reach: nothing below another page or a dialog. */
export function withinReach({ type, children }: Pick<View, "type" | "children">): View[] {
  const shown = children.filter((view) => !isHidden(view));
  if (type === "RNSScreenStack") {
    return shown.slice(-1);
  }
  const modal = shown.filter(({ props }) => props.accessibilityViewIsModal);
  return modal.length > 0 ? modal : shown;
}

const withAllBelow = (view: View): View[] => [view, ...withinReach(view).flatMap(withAllBelow)];

export const allWithinReach = (children: View[]): View[] =>
  withinReach({ type: "", children }).flatMap(withAllBelow);

export const isText = ({ type }: View): boolean => type === "RCTText" || type === "RCTVirtualText";

export function roleOf({ type, props }: View): string {
  const byType = ROLES_OF_TYPES.find(([types]) => types.test(type))?.[1];
  return String(props.role ?? props.accessibilityRole ?? byType ?? "");
}

export function nameOf(view: View): string {
  const { accessibilityLabel, placeholder, text } = view.props;
  const parts = withinReach(view).map(nameOf).filter(Boolean);
  return String(accessibilityLabel ?? placeholder ?? text ?? parts.join(isText(view) ? "" : " "));
}

export const describe = (view: View): string => `${roleOf(view) || view.type} "${nameOf(view)}"`;

export const isControl = (view: View): boolean => CONTROLS.test(roleOf(view));
