import { memo } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import DefaultStyle from "../theme";
import { Button, type ButtonProps } from "./Button";

const { color, mixin } = DefaultStyle;

/** Space on either side of the label, for buttons that sell a product. */
const PRODUCT_LABEL_SPACE = 35;

interface Body {
  backgroundColor: string;
  opacity?: number;
}
interface Label {
  color: string;
  marginHorizontal?: number;
}

/** How a button looks while it can be pressed, and while it is disabled. */
interface Role {
  readonly body: Body;
  readonly label: Label;
  readonly disabledBody: Body;
  readonly disabledLabel: Label;
}

const grey = (opacity: number) => ({ backgroundColor: color.neutralButtonDisabledBg, opacity });

function role(
  backgroundColor: string,
  label: Label,
  disabledLabel = color.black,
  disabledBody: Body = grey(0.26),
): Role {
  return {
    body: { backgroundColor },
    label,
    disabledBody,
    disabledLabel: { color: disabledLabel },
  };
}

const white = { color: color.white };
const whiteOfProduct = { ...white, marginHorizontal: PRODUCT_LABEL_SPACE };

interface StyledButtonProps extends ButtonProps {
  /** Takes the handlers away and greys the button. */
  readonly disabled?: boolean;
}

interface ExtendedButtonProps extends StyledButtonProps {
  /** Is added to the role's own style, while `style` replaces that. */
  readonly buttonStyle?: StyleProp<ViewStyle>;
}

/** What a button needs for its role. The spinner has the label's colour, to be seen on any body. */
function inRole(look: Role, { disabled, ...props }: StyledButtonProps) {
  const body = disabled ? look.disabledBody : look.body;
  const label = disabled ? look.disabledLabel : look.label;
  const handlers = disabled ? { onPress: null, onLongPress: null, "aria-disabled": true } : null;
  return {
    body,
    label,
    props: { activityIndicatorColor: label.color, ...props, ...handlers },
  };
}

/** A button whose own style is replaced by a given one. */
function plainButton(look: Role) {
  return memo(function PlainButton(given: StyledButtonProps) {
    const { body, label, props } = inRole(look, given);
    return <Button style={body} textStyle={label} {...props} />;
  });
}

/** A button that adds `buttonStyle` and `textStyle` to its own style. */
function extendedButton(look: Role) {
  return memo(function ExtendedButton({ buttonStyle, textStyle, ...given }: ExtendedButtonProps) {
    const { body, label, props } = inRole(look, given);
    return <Button style={[body, buttonStyle]} {...props} textStyle={[label, textStyle]} />;
  });
}

const neutral = role(color.azure, white);

/** For ordinary actions; the most used one. */
export const NeutralButton = memo(function NeutralButton({
  style,
  textStyle,
  ...given
}: StyledButtonProps) {
  const { body, label, props } = inRole(neutral, given);
  return <Button {...props} style={[body, style]} textStyle={[label, textStyle]} />;
});

export const NeutralAzureButton = plainButton(role(color.azure, white, color.white, grey(0.54)));
export const NeutralBlueButton = plainButton(role(color.blue, white, color.white, grey(0.54)));
export const PickMeButton = plainButton(role(color.pickmeColor, whiteOfProduct));
export const BoostButton = plainButton(role(color.boostColorV2, whiteOfProduct, color.white));

export const PremiumButton = extendedButton(role(color.premiumColor, white));
export const PremiumVipButton = extendedButton(
  role(color.premiumVipColor, { color: color.premiumVipTextColor }),
);
export const CreditsButton = extendedButton(
  role(color.creditOrange, { color: mixin.color(color.black, 0.87) }),
);
export const ExploreButton = extendedButton(role(color.explore, white, color.white));
export const InvertedBrandButton = extendedButton(
  role(color.white, { color: color.brand }, color.brand, {
    backgroundColor: color.white,
    opacity: 0.26,
  }),
);
