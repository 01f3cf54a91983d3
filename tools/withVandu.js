// What `app.json` has no words for in an Android project.
const { withAndroidManifest, withAndroidStyles, withMainActivity } = require("expo/config-plugins");

const INSTAGRAM = "com.instagram.android";
const SCHEMES = ["fb", "mailto", "market", "sms", "tel"];

/** Android tells an app of the others on the phone only as far as its manifest names them. */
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
 * The app is white by day and by night: a dark phone would write white texts into its fields. Before it can
 * draw, it would show what designers lay under a logo.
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

/** The scripts say so too, but only from the second start on. */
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
 * When Android has ended the app in the background, it starts it anew with the link that had started it
 * first, and hands it the one that the member has just pressed before the scripts can hear of it.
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
