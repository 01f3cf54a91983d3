import type { ComponentType } from "react";
import { StyleSheet, View } from "react-native";

interface Props {
  readonly [name: string]: unknown;
}

/** What a navigator hands to a screen. */
export interface NavigatorProps {
  navigation: object;
  route: { readonly name: string; readonly params?: object };
  /** What the navigator gives to all of its screens. */
  screenProps?: object;
}

/** React uses these names itself: a link with `?ref=x` would break the drawing of the screen. */
const TAKEN_BY_REACT = ["key", "ref"];

/** Statics that React reads: copied from the screen, they would act on the wrapper, too. */
const STATICS_OF_REACT = ["contextType", "defaultProps", "displayName", "getDerivedStateFromProps"];

const isWorkingPart = (value: unknown): boolean =>
  typeof value === "function" || (typeof value === "object" && value !== null);

/**
 * The properties of a screen with the parameters of its route laid over them. Links bring texts
 * under names of their sender's choice: a text never takes the place of an operation or a record,
 * such as the navigation handle, nor of the screen's own default for one.
 */
export function screenProps(props: Props, params: Props, defaults: Props = {}): Props {
  const accepted = Object.entries(params).filter(
    ([name, value]) =>
      !TAKEN_BY_REACT.includes(name) &&
      !(typeof value === "string" && isWorkingPart(props[name] ?? defaults[name])),
  );
  return { ...props, ...Object.fromEntries(accepted) };
}

/** Lets the navigator and the router read on the wrapper what the screen declares. */
function copyStatics(from: unknown, to: object): void {
  let type = from;
  while (typeof type === "function" && type !== Function.prototype) {
    for (const [name, declared] of Object.entries(Object.getOwnPropertyDescriptors(type))) {
      if (!(name in to) && !STATICS_OF_REACT.includes(name)) {
        Object.defineProperty(to, name, declared);
      }
    }
    type = Object.getPrototypeOf(type);
  }
}

/** A screen that gets the parameters of its route as ordinary properties. */
export function withMappedNavigationPropsWithStatusBar<ScreenProps extends object>(
  Screen: ComponentType<ScreenProps> & { readonly defaultProps?: Props },
  extraProps: Partial<ScreenProps> = {},
): ComponentType<NavigatorProps> {
  function MappedScreen({ screenProps: shared, ...own }: NavigatorProps) {
    const given = { ...own, ...shared, ...extraProps };
    // The compiler can't know the parameters of a route: here they become what the screen declares.
    const props = screenProps(given, { ...own.route.params }, Screen.defaultProps) as ScreenProps;
    return (
      <View style={styles.fill}>
        <Screen {...props} />
      </View>
    );
  }
  copyStatics(Screen, MappedScreen);
  return MappedScreen;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
