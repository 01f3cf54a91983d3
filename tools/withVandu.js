// Changes the Android project in ways for which `app.json` has no setting.
const { withAndroidManifest, withAndroidStyles, withMainActivity } = require("expo/config-plugins");

const INSTAGRAM = "com.instagram.android";
const SCHEMES = ["fb", "mailto", "market", "sms", "tel"];

/** Android tells an app only of those other apps that its manifest names. */
const withOutsideApps = (config) =>
  withAndroidManifest(config, (change) => {
    change.modResults.manifest.queries.push({
      package: [{ $: { "android:name": INSTAGRAM } }],
      intent: SCHEMES.map((scheme) => ({
        action: [{ $: { "android:name": "android.intent.action.VIEW" } }],
        data: [{ $: { "android:scheme": scheme } }],
      })),
    });
    return change;
  });

/**
 * The app is always white. With the dark theme of a phone, its text fields would have white texts.
 * A white window also replaces the example logo of Expo, which would show until the app can draw.
 */
const withWhiteThemes = (config) =>
  withAndroidStyles(config, (change) => {
    const find = (name) => change.modResults.resources.style.find(({ $ }) => $.name === name);
    find("AppTheme").$.parent = "Theme.AppCompat.Light.NoActionBar";
    find("Theme.App.SplashScreen").item = [
      { $: { name: "android:windowBackground" }, _: "@android:color/white" },
    ];
    return change;
  });

/** The scripts switch the mirroring off, too, but that only works from the second start on. */
const withLayoutLeftToRight = (config) =>
  withAndroidManifest(config, (change) => {
    change.modResults.manifest.application[0].$["android:supportsRtl"] = "false";
    return change;
  });

const CREATE = "super.onCreate(null)";
const CREATE_WITH_NEW_LINK = `if (savedInstanceState != null) intent.data = null
    ${CREATE}
  }

  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)`;

/**
 * When Android has ended the app in the background, it starts it again with the link that had
 * started it first. The link that the member has just pressed comes right after that, before
 * the scripts can hear of it. So the old link is dropped, and the new one takes its place.
 */
const withNewestLink = (config) =>
  withMainActivity(config, (change) => {
    const { contents } = change.modResults;
    if (!contents.includes(CREATE)) {
      throw new Error("The main activity is created in another way now");
    }
    change.modResults.contents = contents.replace(CREATE, CREATE_WITH_NEW_LINK);
    return change;
  });

module.exports = (config) =>
  [withOutsideApps, withWhiteThemes, withLayoutLeftToRight, withNewestLink].reduce(
    (changed, change) => change(changed),
    config,
  );
