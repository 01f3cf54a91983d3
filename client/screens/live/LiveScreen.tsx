/*
 * Draws the live tab from the state of a LivePresenter. The route's parameters go to the presenter
 * after a render, and its page and blocked status come back as state. Links in the web page are
 * judged here: they either load inside it or open outside the app. While the partner blocks the
 * member, a dialog stands over the unreachable page, and its answer starts an appeal.
 */
import { useEffect, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { settingsSlice } from "../../api/store/slices";
import { DialogFactory } from "../../controllers";
import { openOutside } from "../../core/openOutside";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Utils } from "../../core/Utils";
import { usePresenter } from "../../core/usePresenter";
import { InlineDialogView } from "../../dialogs";
import { OUT_OF_REACH } from "../../platform/outOfReach";
import { Webpage } from "../../ui/kit/Webpage";
import DefaultStyle from "../../ui/theme";
import { Stored } from "../common/Stored";
import { LivePresenter } from "./LivePresenter";
import { staysInside } from "./livePages";

/** The live pages are made for desktop browsers, so the app names itself as one. */
const DESKTOP =
  "Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/96.0.4664.110 Safari/537.36";

/** The tab for live video. */
export function LiveScreen(props: PageProps<typeof Path.PATH_LIVE>) {
  const { navigation, path, referrer, source } = props;
  const live = usePresenter(() => new LivePresenter(navigation));
  // Runs again only when one of these values changes, so a later link reaches the same presenter.
  // The null path that the presenter sets after opening one comes back here too, and opens
  // nothing.
  useEffect(() => live.come({ path, referrer, source }), [live, path, referrer, source]);
  const { page, blockedStatus } = live.state;
  // A status that isn't known yet counts as not blocked.
  const isBlocked = blockedStatus?.show === true;
  const blockedDialog = useMemo(() => DialogFactory.createLiveMeBlockedDialog().model, []);
  const mayFollow = (address: string) => {
    // Without a page there is nothing to compare with, so the address may load.
    const stays = page === null || staysInside(address, page);
    if (!stays) {
      openOutside(address);
    }
    return stays;
  };
  return (
    <View style={styles.page}>
      <View {...(isBlocked && OUT_OF_REACH)} style={styles.fill}>
        <Stored slice={settingsSlice}>
          {() => page && <Webpage uri={page} userAgent={DESKTOP} mayFollow={mayFollow} />}
        </Stored>
      </View>
      {isBlocked && <InlineDialogView dialog={blockedDialog} onDialogResolve={live.appeal} />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: {
    flex: 1,
    paddingTop: Utils.getHeaderPadding(),
    backgroundColor: DefaultStyle.color.white,
  },
});
