/*
 * Lets members pick where a new photo comes from and, unless it is for the profile, whether it is
 * private. The presenter holds the photo type, whether there is a camera, and what is busy. The
 * checkbox and the grid report to it, and the title, the checkbox and the warning follow from its
 * state.
 */
import { useEffect } from "react";
import { ScrollView, StyleSheet, Text, View } from "react-native";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { usePresenter } from "../../core/usePresenter";
import { Checkbox, MainNavigationHeader } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { UploadMethodSelectorPresenter } from "./UploadMethodSelectorPresenter";
import { UploadSourceGrid } from "./UploadSourceGrid";
import { uploadTitle } from "./uploadOptions";

const { color, font, spacing } = DefaultStyle;

/** Two lines of about the same length read better than one word on its own. */
const WARNING_WIDTH = 250;

/**
 * The ends of catalogue keys: PUBLIC leads to "socialprofile.photo_uploadselector_warning_public".
 * Null means that there is nothing to warn of.
 */
const WARNINGS = { PROFILE: "warning_avatar", PUBLIC: "warning_public", PRIVATE: null };

/** The page on which members add a photo. */
export function UploadMethodSelector(given: PageProps<typeof Path.PATH_UPLOAD>) {
  const { navigation, onResult } = given;
  const page = usePresenter(() => new UploadMethodSelectorPresenter(given));
  // Runs again when `onResult` changes, so the presenter also gets to know the newer one.
  useEffect(() => page.addOpener(onResult), [page, onResult]);
  const { photoType, hasCamera, busy } = page.state;
  const { get } = Translation;
  const isPrivate = photoType === "PRIVATE";
  // Used twice: screen readers get it from the checkbox, so the visible text is hidden from them
  // and isn't read out again. Pressing that text does the same as pressing the box.
  const privateLabel = get("socialprofile.photo_uploadselector_type_public_private");
  // The text element stays even without a warning, and its minimum height keeps some room free, so
  // that ticking the box shifts the centred content less.
  const warning = WARNINGS[photoType];
  return (
    <View style={styles.page}>
      <MainNavigationHeader title={uploadTitle(photoType)} onBackPress={navigation.goBack} />
      <ScrollView contentContainerStyle={styles.content}>
        {photoType !== "PROFILE" && (
          <View style={styles.choice}>
            <Checkbox
              checked={isPrivate}
              onToggle={page.onTogglePrivate}
              accessibilityLabel={privateLabel}
            />
            <Text
              aria-hidden
              onPress={() => page.onTogglePrivate(!isPrivate)}
              style={styles.choiceText}
            >
              {privateLabel}
            </Text>
          </View>
        )}
        <UploadSourceGrid onSelect={page.onSelect} hasCamera={hasCamera} busy={busy} />
        <Text style={styles.warning}>
          {warning && get(`socialprofile.photo_uploadselector_${warning}`)}
        </Text>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  content: { flexGrow: 1, justifyContent: "center", paddingBottom: spacing.x2 },
  choice: {
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: spacing.x2_5,
    marginBottom: spacing.x1,
  },
  choiceText: {
    ...font.body,
    flex: 1,
    paddingVertical: spacing.x1_5,
    paddingLeft: 8,
    color: color.grey,
  },
  warning: {
    ...font.caption,
    alignSelf: "center",
    maxWidth: WARNING_WIDTH,
    minHeight: spacing.x4,
    marginTop: spacing.x1,
    color: color.grey,
    textAlign: "center",
  },
});
