/*
 * Draws switches for theme, text size and direction, then the kit's sections, either all or a
 * chosen one. The page's address supplies only the first values; afterwards the switches own them
 * as state. A changed setting renders the page again, and that render first hands the settings to
 * the app's shared theme, text scale and direction, then draws the sections under them. The dialog
 * hosts stand beside the scrolling part, inside the same theme.
 */
import { type ReactNode, useState } from "react";
import { ScrollView, StyleSheet, Text, View } from "react-native";
import { DialogHost } from "../../dialogs/DialogHost";
import { PickerDialogHost } from "../../dialogs/PickerDialogHost";
import { Theme } from "../../model/configuration";
import { tryTextScale } from "../../platform/browserText";
import { tryRightToLeft } from "../../platform/system";
import { TouchableOpacity } from "../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../ui/theme";
import { currentTheme, getTheme, ThemeContext } from "../../ui/theme/currentTheme";
import { findSections } from "./sections";

const { color, font, spacing } = DefaultStyle;
const LARGE_TEXT = 1.3;

/**
 * Looked up once, when this module loads. The row of switches and the content below it share this
 * array and its order.
 */
const sections = findSections();

interface Props {
  /** All from the page's address, as in `?root=Kit&section=Buttons&theme=qel&text=large&rtl`. */
  readonly section?: string;
  /**
   * Only the exact word `qel` counts; anything else starts with the default theme.
   */
  readonly theme?: string;
  readonly text?: string;
  /**
   * Being there is enough: even `rtl=false` turns it on, since only undefined means off.
   */
  readonly rtl?: string;
}

interface SwitchProps {
  readonly name: string;
  readonly isOn: boolean;
  readonly onPress: () => void;
}

function PageSwitch({ name, isOn, onPress }: SwitchProps) {
  return (
    <TouchableOpacity
      hitSlop={spacing.x0_5}
      onPress={onPress}
      aria-selected={isOn}
      style={[styles.switch, isOn && styles.switchOn]}
    >
      <Text style={[styles.switchName, isOn && styles.switchNameOn]}>{name}</Text>
    </TouchableOpacity>
  );
}

function Title({ children }: { readonly children: ReactNode }) {
  return (
    <Text accessibilityRole="header" style={styles.title}>
      {children}
    </Text>
  );
}

/** Shows every component of the kit with its states. For developers only. */
export function KitPage({ section, theme, text, rtl }: Props) {
  const [isQel, setIsQel] = useState(theme === "qel");
  const [isLarge, setIsLarge] = useState(text === "large");
  const [isRtl, setIsRtl] = useState(rtl !== undefined);
  // Undefined means all. Titles are compared exactly: `Buttons` finds its section, while `buttons`
  // leaves the page without content and no section switch lit.
  const [only, setOnly] = useState(section);

  const themeName = isQel ? Theme.THEME_QEL : Theme.THEME_DEFAULT;
  // Set during the render and not in an effect, because the sections render before effects run. It
  // takes the same themeName as the provider below, and the two must agree.
  currentTheme.set(themeName);
  // Called with 1 as well, so that switching large text off undoes the 1.3.
  tryTextScale(isLarge ? LARGE_TEXT : 1);
  tryRightToLeft(isRtl);

  return (
    <ThemeContext.Provider value={{ theme: getTheme(themeName) }}>
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <View style={styles.switches}>
          <PageSwitch name="Qel" isOn={isQel} onPress={() => setIsQel(!isQel)} />
          <PageSwitch name="Large text" isOn={isLarge} onPress={() => setIsLarge(!isLarge)} />
          <PageSwitch name="Right to left" isOn={isRtl} onPress={() => setIsRtl(!isRtl)} />
        </View>
        <View style={styles.switches}>
          <PageSwitch name="All" isOn={only === undefined} onPress={() => setOnly(undefined)} />
          {sections.map(({ title }) => (
            <PageSwitch
              key={title}
              name={title}
              isOn={only === title}
              onPress={() => setOnly(title)}
            />
          ))}
        </View>
        {sections
          .filter(({ title }) => only === undefined || only === title)
          .map(({ title, Content }) => (
            // With a new key, pictures are drawn anew that were chosen for the other direction.
            <View key={`${title} ${isRtl} ${themeName}`}>
              <Title>{title}</Title>
              <Content />
            </View>
          ))}
      </ScrollView>
      <DialogHost />
      <PickerDialogHost />
    </ThemeContext.Provider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.defaultBackground },
  content: { padding: spacing.x2 },
  switches: { flexDirection: "row", flexWrap: "wrap", gap: spacing.x1, marginBottom: spacing.x2 },
  switch: {
    paddingHorizontal: spacing.x1_5,
    paddingVertical: spacing.x0_5,
    borderRadius: spacing.x2,
    backgroundColor: color.mercury,
  },
  switchOn: { backgroundColor: color.body },
  switchName: { ...font.caption, color: color.body },
  switchNameOn: { color: color.white },
  title: { ...font.titleBold, color: color.body, marginVertical: spacing.x2 },
});
