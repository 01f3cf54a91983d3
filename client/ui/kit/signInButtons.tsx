/*
 * Draws the pill-shaped buttons that start a log-in. The one for e-mail builds its own touchable,
 * while those for outside services hand an icon and a colour to one shared button. In both cases a
 * press goes straight to `onPress`, and `isLoading` only marks the button as busy and adds the
 * spinner. The spinner is positioned outside the row, so the label doesn't move when it appears.
 */
import {
  ActivityIndicator,
  Image,
  type ImageSourcePropType,
  StyleSheet,
  Text,
  View,
} from "react-native";
import { LandingResources } from "../images/LandingResources";
import DefaultStyle from "../theme";
import { TouchableHighlight } from "./TouchableHighlight";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props {
  readonly text: string;
  /** The button doesn't ignore a second press while a log-in runs: the screen has to. */
  readonly onPress?: () => void;
  readonly isLoading?: boolean;
}

/** On both sides, so that a long label stays in the middle and clear of the spinner. */
const SPINNER_ROOM = 32;

/**
 * Without a handler the touchables are plain views, so this one keeps the role of a button.
 */
const doNothing = () => {};

function Spinner() {
  return <ActivityIndicator size="small" color={color.white} style={styles.spinner} />;
}

/** Logs in with e-mail address and password. */
export function LoginButton({ text, onPress = doNothing, isLoading }: Props) {
  return (
    <TouchableHighlight
      activeOpacity={0.95}
      aria-busy={isLoading}
      onPress={onPress}
      underlayColor={color.loginGreenSelected}
      style={[styles.pill, styles.login]}
    >
      <View style={styles.content}>
        <Text numberOfLines={1} style={styles.label}>
          {text}
        </Text>
        {isLoading && <Spinner />}
      </View>
    </TouchableHighlight>
  );
}

interface ServiceProps extends Props {
  readonly icon: ImageSourcePropType;
  readonly backgroundColor: string;
}

/**
 * One view is both pill and row here, as nothing but the view itself draws the background.
 */
function ServiceButton(props: ServiceProps) {
  const { text, onPress = doNothing, isLoading, icon, backgroundColor } = props;
  return (
    <TouchableWithoutFeedback onPress={onPress} aria-busy={isLoading}>
      <View style={[styles.pill, styles.content, { backgroundColor }]}>
        <Image source={icon} style={styles.icon} />
        <Text style={styles.label}>{text}</Text>
        {isLoading && <Spinner />}
      </View>
    </TouchableWithoutFeedback>
  );
}

export function FacebookButton(props: Props) {
  const icon = LandingResources.images.facebookIcon();
  // The icon and the colour come after the spread, so that `props` can't replace them.
  return <ServiceButton {...props} icon={icon} backgroundColor={color.facebook} />;
}

export function SignInWithAppleButton(props: Props) {
  const icon = LandingResources.images.appleIcon();
  return <ServiceButton {...props} icon={icon} backgroundColor={color.black} />;
}

/**
 * The small spinner is 20 wide and stands 12 from the edge, which together makes the 32 of
 * `SPINNER_ROOM`.
 */
const styles = StyleSheet.create({
  pill: { minHeight: 43, borderRadius: 21 },
  login: { backgroundColor: color.loginGreen, justifyContent: "center" },
  content: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: SPINNER_ROOM,
    paddingVertical: spacing.x0_5,
  },
  icon: { width: 18, height: 18, marginRight: spacing.x1, tintColor: color.white },
  label: {
    ...mixin.fontWeight(font.weight.medium),
    flexShrink: 1,
    color: color.white,
    fontSize: 17,
    textAlign: "center",
  },
  spinner: { position: "absolute", right: 12 },
});
