/*
 * Passes the shared navigation header a gradient made from the registration's colours at 90, with
 * title and icon in white.
 */
import { StyleSheet } from "react-native";
import { linearGradient } from "../../../platform/gradient";
import { MainNavigationHeader } from "../../../ui/kit/MainNavigationHeader";
import DefaultStyle from "../../../ui/theme";
import { SIGNUP_COLORS } from "./signupColors";

const { color } = DefaultStyle;

interface Props {
  readonly title?: string;
  readonly onBackPress: () => void;
}

/** A header in the colours of the registration. */
export const SignupHeader = ({ title = "", onBackPress }: Props) => (
  <MainNavigationHeader
    title={title}
    onBackPress={onBackPress}
    style={linearGradient(SIGNUP_COLORS, 90)}
    titleStyle={styles.title}
    iconStyle={styles.icon}
  />
);

/**
 * Declared after the component that uses it, which works because the styles are read when the
 * header renders, not when it is defined.
 */
const styles = StyleSheet.create({
  title: { color: color.white },
  icon: { tintColor: color.white },
});
