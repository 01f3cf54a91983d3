import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import type { MovingValue } from "../../../platform/movement";
import { sliderThumb } from "../../../platform/sliders";
import { IconsResources } from "../../../ui/images/IconsResources";
import type { Picture } from "../../../ui/images/Picture";
import { TouchableOpacity } from "../../../ui/kit";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import { onPhoto } from "../../../ui/kit/onPhoto";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

const HEIGHT = 48;
const BUTTON = 44;

/** The header fades out while the member writes. */
const FADING: Look = { at: [0, 1], opacity: [1, 0] };

export interface BoxAction {
  readonly key: string;
  /** What a screen reader says for the icon. */
  readonly name: string;
  readonly icon: Picture;
  readonly onPress: () => void;
}

interface Props {
  readonly actions: readonly BoxAction[];
  readonly index: number;
  readonly total: number;
  readonly onTurn: (index: number) => void;
  readonly onPressClose: () => void;
  /** From 0 to 1 while a comment is written. */
  readonly typing: MovingValue;
}

/** For `onRest`, which tells that a value has been found: here each step turns the page at once. */
const nothing = () => {};

function HeaderButton({ name, icon, onPress }: Omit<BoxAction, "key">) {
  return (
    <TouchableOpacity accessibilityLabel={name} onPress={onPress} style={styles.button}>
      <Image source={icon} tintColor={color.white} style={styles.icon} />
    </TouchableOpacity>
  );
}

/**
 * Lies over the photos: the way out, which photo it is of how many, and what can be done with it.
 */
export function BoxHeader(props: Props) {
  const { actions, index, total, onTurn, onPressClose, typing } = props;
  const { get } = Translation;
  const place = get("socialprofile.screen_photobox_amount", { index: index + 1, amount: total });
  const turning = sliderThumb({
    name: get("socialprofile.their_profile_photos_title"),
    text: place,
    index,
    lastIndex: total - 1,
    onMove: (steps) => onTurn(Math.max(0, Math.min(total - 1, index + steps))),
    onRest: nothing,
  });
  return (
    <MovingView follows={typing} look={FADING} style={styles.row}>
      <HeaderButton
        name={get("permissions.close")}
        icon={IconsResources.images.close()}
        onPress={onPressClose}
      />
      <View style={styles.place}>
        {total > 0 && (
          <View {...turning} style={styles.counter}>
            <Text style={[styles.amount, onPhoto]}>{place}</Text>
          </View>
        )}
      </View>
      {actions.map(({ key, ...action }) => (
        <HeaderButton key={key} {...action} />
      ))}
    </MovingView>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", height: HEIGHT },
  button: {
    width: BUTTON,
    height: BUTTON,
    alignItems: "center",
    justifyContent: "center",
    ...whiteFocusRingInside,
  },
  icon: { width: 24, height: 24 },
  place: { flex: 1, flexDirection: "row" },
  counter: { paddingVertical: spacing.x1, ...whiteFocusRingInside },
  amount: font.subheadingMedium,
});
