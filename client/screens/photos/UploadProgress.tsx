/*
 * Draws the page that stands in front while photos are uploaded. The presenter runs the upload and
 * reports through `hasBegun` that it was started, while the numbers come from a store entry that
 * outlives a single upload. Both are needed to decide between the uploading text, the finished
 * text and a blank page.
 */
import { StyleSheet, Text, View } from "react-native";
import { useStoreEntry } from "../../api/store/useStored";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { usePresenter } from "../../core/usePresenter";
import { ProgressBar } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { RunningBar } from "./RunningBar";
import { UploadProgressPresenter } from "./UploadProgressPresenter";

const { color, font, mixin, spacing } = DefaultStyle;

const BAR_HEIGHT = 5;

/** Shows how many of the member's photos have been stored. */
export function UploadProgress(given: PageProps<typeof Path.PATH_UPLOAD_PROGRESS>) {
  const { hasBegun } = usePresenter(() => new UploadProgressPresenter(given)).state;
  const counts = useStoreEntry("CACHE_PHOTO_UPLOAD_IMPORT");
  const { totalStarted, totalDone, totalSuccess } = counts;
  // Before the upload has begun, the counts are those of the last one.
  const isOver = hasBegun && counts.finished;
  if (isOver && totalSuccess === 0) {
    // The member is being told why nothing was stored.
    return <View style={styles.page} />;
  }
  // Both bars share these measures; the width leaves out the page's padding on either side. With 4
  // photos started and 1 done the bar stands at 0.25. A single photo could only jump from 0 to 1,
  // so it gets the running bar, as does a count of 0, which must not become a divisor.
  const bar = {
    width: Utils.deviceWidth() - 2 * spacing.x3,
    height: BAR_HEIGHT,
    color: color.progressBarFilled,
    style: styles.bar,
  };
  return (
    <View style={styles.page}>
      <Text accessibilityLiveRegion="polite" style={styles.text}>
        {Translation.get(isOver ? "shared.finished_uploading" : "shared.uploading")}
      </Text>
      {totalStarted > 1 ? (
        <ProgressBar {...bar} progress={totalDone / totalStarted} />
      ) : (
        <RunningBar {...bar} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    justifyContent: "center",
    paddingHorizontal: spacing.x3,
    backgroundColor: color.white,
  },
  text: {
    ...font.bodyMedium,
    marginBottom: spacing.x2,
    color: mixin.color(color.black, 0.54),
    textAlign: "center",
  },
  bar: { backgroundColor: color.progressBarUnfilled },
});
