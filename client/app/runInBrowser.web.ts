// Teaches the page to load files of their own with `import()`.
import "expo";
import { AppRegistry } from "react-native";
import { TranslationHelper } from "../core/TranslationHelper";
import { Utils } from "../core/Utils";
import { pageQuery, pageRoot } from "../platform/browserPage";
import { drawPicturesSharply } from "../platform/browserPictures";
import { drawTextInPackagedFont } from "../platform/browserText";

/** No host application mounts a root here, so the page's address names one: `?root=Paywall`. */
export async function runInBrowser(): Promise<void> {
  drawTextInPackagedFont();
  drawPicturesSharply();
  const { root = "", ...initialProps } = pageQuery();
  if (root === "Kit" && Utils.isDevelopment()) {
    await TranslationHelper.start();
    const { KitPage } = await import("./kit/KitPage");
    AppRegistry.registerComponent(root, () => KitPage);
  }
  const name = AppRegistry.getAppKeys().includes(root) ? root : "Vandu";
  AppRegistry.runApplication(name, { initialProps, rootTag: pageRoot() });
}
