/*
 * The page draws a grid of the member's photos that may serve as profile photo, read from the
 * stored own user. A press on one sends its id to the server and leaves the page at once, without
 * waiting for the answer. The button below the grid leads to the upload page instead, for a new
 * photo of the profile kind.
 */
import { useCallback } from "react";
import { StyleSheet, Text, View } from "react-native";
import { ownUserSlice } from "../../../api/store/slices";
import { SocialProfileController } from "../../../controllers";
import { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import { Utils } from "../../../core/Utils";
import type { Photo } from "../../../model/photos";
import { GradientButton, MainNavigationHeader } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { check } from "../../common/check";
import { Grid } from "../../common/Grid";
import { Stored } from "../../common/Stored";
import { tellFailure } from "../../common/tellFailure";
import { avatarCandidates } from "./YourProfilePresenter";

const { color, font, spacing } = DefaultStyle;

/**
 * Run twice for one double press, the choice would be sent twice and goBack called twice, which
 * could close the page below as well.
 */
const SAME_PRESS_MS = 250;

/** The page has gone by the time of the answer: only a failure is told. */
async function setAvatar({ photoId }: Photo): Promise<void> {
  try {
    // The id goes out as a number, so a photo whose id is no numeral would be sent as NaN.
    const answer = await SocialProfileController.setAvatar(Number(photoId));
    // An answer that arrives without success being exactly true is handled as a failure too, and
    // so is no answer at all.
    check(answer?.success === true);
  } catch (error) {
    console.error("Could not change the profile photo", error);
    tellFailure(error);
  }
}

/** Where the member picks their profile photo. */
export function ChooseAvatar({ navigation }: PageProps<typeof Path.PATH_CHOOSE_AVATAR>) {
  // The debounced function has to stay the same from one drawing to the next, since a new one
  // would know nothing of the press before it.
  const choose = useCallback(
    Utils.debounce(
      (photo: Photo) => {
        // Not awaited on purpose: setAvatar catches its own errors, so nothing is left unhandled
        // after the page has closed.
        setAvatar(photo);
        navigation.goBack();
      },
      SAME_PRESS_MS,
      true,
    ),
    [navigation],
  );
  const { get } = Translation;
  return (
    <View style={styles.page}>
      <MainNavigationHeader
        title={get("socialprofile.screen_chooseavatar_title")}
        onBackPress={navigation.goBack}
      />
      <Text style={styles.info}>{get("socialprofile.screen_chooseavatar_infoText")}</Text>
      <View style={styles.grid}>
        <Stored slice={ownUserSlice}>
          {({ photos }) => <Grid photos={avatarCandidates(photos)} onPressItem={choose} />}
        </Stored>
      </View>
      <GradientButton
        text={ViewHelper.strtoupper(get("socialprofile.screen_chooseavatar_buttonText"))}
        onPress={() => navigation.navigate(Path.PATH_UPLOAD, { photoType: "PROFILE" })}
        numberOfLines={3}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  info: { ...font.caption, margin: spacing.x2, color: color.grey, textAlign: "center" },
  grid: { flex: 1 },
  button: { margin: spacing.x2, marginBottom: spacing.x2 + Utils.getFooterPadding() },
});
