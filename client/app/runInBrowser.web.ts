/*
 * Prepares the browser page and then mounts one registered root in it, with the rest of the
 * address's query as that root's initial props.
 */
import { AppRegistry } from "react-native";
import { chooseLocale } from "../core/texts/locales";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { Utils } from "../core/Utils";
import { pageQuery, pageRoot, setPageLanguage } from "../platform/browserPage";
import { drawPackagedPictures } from "../platform/browserPictures";
import { drawTextInPackagedFont } from "../platform/browserText";
import { DeviceConstants } from "../platform/constants";
import { followOtherTabs } from "../platform/otherTabs";
import { hideStartView } from "../platform/startView";

const APP = "main";

/** No host application mounts a root here, so the page's address names one: `?root=Paywall`. */
export async function runInBrowser(): Promise<void> {
  followOtherTabs();
  drawTextInPackagedFont();
  drawPackagedPictures();
  setPageLanguage(chooseLocale(DeviceConstants.language));
  const { root = APP, ...query } = pageQuery();
  if (root === "Kit" && Utils.isDevelopment()) {
    await TranslationHelper.start();
    const { KitPage } = await import("./navigation/browserScreens");
    // This has to come before the getAppKeys check below, which replaces a name that isn't
    // registered yet with "main".
    AppRegistry.registerComponent(root, () => KitPage);
  }
  // An unknown name doesn't fail: `?root=Nope&a=1` runs "main", and its props hold `a` but not
  // `root`.
  const name = AppRegistry.getAppKeys().includes(root) ? root : APP;
  if (name !== APP) {
    hideStartView();
  }
  AppRegistry.runApplication(name, { rootTag: pageRoot(), initialProps: query });
}
