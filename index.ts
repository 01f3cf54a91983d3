import { AppRegistry } from "react-native";
import { lateRoot } from "./client/app/lateRoot";
import { loadMemberScreens } from "./client/app/navigation/loadMemberScreens";
import { runInBrowser } from "./client/app/runInBrowser";
import { withoutHost } from "./client/app/withoutHost";
import { StartupHandler } from "./client/controllers/StartupHandler";
import { registerPushTask } from "./client/platform/push";
import { hearLinksOfPhone } from "./client/platform/startLink";
import { keepLayoutLeftToRight } from "./client/platform/system";
import { keepTextSizeOnIos } from "./client/platform/textScale";

// The host runs this file each time that it starts the scripts, even if only to deliver a push
// message. So the file names all roots that the host may mount, but loads none of them yet.

StartupHandler.setup();
keepLayoutLeftToRight();
keepTextSizeOnIos();
hearLinksOfPhone();

const appRoot = lateRoot(async () => (await import("./client/app/getAppRoot")).getAppRoot);
const appWithoutHost = withoutHost(appRoot);
const paywallRoot = lateRoot(async () => {
  const screens = await loadMemberScreens();
  return () => screens.PaywallRoot;
});
const shareRoot = lateRoot(async () => {
  const screens = await loadMemberScreens();
  return () => screens.ShareRoot;
});

AppRegistry.registerComponent("Vandu", () => appRoot);
// For browsers and for the projects of `npx expo prebuild`, which have no host application.
AppRegistry.registerComponent("main", () => appWithoutHost);
AppRegistry.registerComponent("Paywall", () => paywallRoot);
AppRegistry.registerComponent("Share", () => shareRoot);

registerPushTask(async (message) => {
  const { showInBackground } = await import("./client/app/pushMessages");
  await showInBackground(message);
});

runInBrowser();
