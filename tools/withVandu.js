// What `app.json` has no words for in an Android project.
const { withAndroidManifest, withAndroidStyles } = require("expo/config-plugins");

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

/** The app is white by day and by night: a dark phone would write white texts into its fields. */
const withLightTheme = (config) =>
  withAndroidStyles(config, (change) => {
    const theme = change.modResults.resources.style.find(({ $ }) => $.name === "AppTheme");
    theme.$.parent = "Theme.AppCompat.Light.NoActionBar";
    return change;
  });

module.exports = (config) => withLightTheme(withOutsideApps(config));
