/*
 * Draws the sheet of sharing tools, with a DialogHost of its own and its own loading of the base
 * texts. What the host passes in is split: toolsOf turns the tools into buttons, and the rest
 * describes the video that shareWith gets with the pressed tool. The back key and the close button
 * both end in the same call to the host, while sharing by itself leaves the sheet open.
 */
import { useEffect } from "react";
import { Image, ScrollView, StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Utils } from "../../core/Utils";
import { useBackKey } from "../../core/useBackKey";
import { DialogHost } from "../../dialogs/DialogHost";
import { CoveredView } from "../../platform/CoveredView";
import { InviteModule } from "../../platform/host";
import { IconsResources } from "../../ui/images/IconsResources";
import { TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { ShareToolButton } from "./ShareToolButton";
import { type SharedVideo, shareWith, toolsOf } from "./shareTools";

const { color, spacing } = DefaultStyle;

interface Props extends SharedVideo {
  /**
   * A list, or one text with commas between the names. Without it only "copy" and "more" are
   * offered.
   */
  readonly tools?: readonly string[] | string;
}

/**
 * Handles the host's failure itself, so the promise resolves either way and callers can use this
 * as a plain handler.
 */
async function close(): Promise<void> {
  try {
    await InviteModule.dismiss();
  } catch (error) {
    console.error("Could not close the share sheet", error);
  }
}

/**
 * The sheet that the host shows over the live partner's pages. It stays until the member closes it.
 */
export function ShareRoot({ tools, ...video }: Props) {
  // React takes what an effect returns for its cleanup, so void drops the promise. The empty list
  // makes the texts load once for each mount.
  useEffect(() => void TranslationHelper.loadBase(), []);
  useBackKey(close);
  return (
    <>
      <CoveredView style={styles.sheet}>
        <ScrollView contentContainerStyle={styles.tools}>
          {toolsOf(tools).map((tool) => (
            <View key={tool} style={styles.cell}>
              <ShareToolButton tool={tool} onPress={() => shareWith(tool, video)} />
            </View>
          ))}
        </ScrollView>
        <TouchableOpacity
          accessibilityLabel={Translation.get("permissions.close")}
          onPress={close}
          style={styles.close}
        >
          <Image source={IconsResources.images.close()} style={styles.closeIcon} />
        </TouchableOpacity>
      </CoveredView>
      <DialogHost />
    </>
  );
}

const styles = StyleSheet.create({
  sheet: { flex: 1, backgroundColor: color.white },
  tools: {
    flexGrow: 1,
    flexDirection: "row",
    flexWrap: "wrap",
    alignContent: "flex-start",
    justifyContent: "center",
    paddingTop: spacing.x3,
    paddingHorizontal: spacing.x2,
    paddingBottom: Utils.getFooterPadding(),
  },
  cell: { margin: spacing.x2 },
  close: {
    position: "absolute",
    top: spacing.x1,
    right: spacing.x1,
    width: spacing.x4,
    height: spacing.x4,
    alignItems: "center",
    justifyContent: "center",
  },
  closeIcon: { width: 24, height: 24, tintColor: color.lighterBlack },
});
