import { StyleSheet } from "react-native";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

/** What the pages of the registration have in common. */
export const signupStyles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  form: { flexGrow: 1, padding: spacing.x2, paddingBottom: spacing.x3 },
  explanation: { ...font.subheading, marginBottom: spacing.x2, color: color.grey },
  /** The label above a field. */
  caption: { marginBottom: 6, color: color.grey, fontSize: 14 },
  field: { marginBottom: 16 },
  error: { marginTop: 4, color: color.coralRed, fontSize: 12 },
  consents: { gap: spacing.x2, marginTop: spacing.x1 },
  terms: { marginTop: spacing.x2 },
  /** The text between the fields and the button at the foot of the page. */
  rest: { flexGrow: 1, marginTop: spacing.x3, marginBottom: spacing.x3 },
  hint: { ...font.caption, color: color.grey },
  link: { color: "rgb(62, 80, 182)" },
  button: { marginTop: spacing.x3 },
});
