const { withAndroidManifest } = require("expo/config-plugins");

const INSTAGRAM = "com.instagram.android";
const SCHEMES = ["fb", "mailto", "market", "sms", "tel"];

/** Android tells an app of the others on the phone only as far as its manifest names them. */
module.exports = (config) =>
  withAndroidManifest(config, ({ modResults, ...rest }) => {
    modResults.manifest.queries.push({
      package: [{ $: { "android:name": INSTAGRAM } }],
      intent: SCHEMES.map((scheme) => ({
        action: [{ $: { "android:name": "android.intent.action.VIEW" } }],
        data: [{ $: { "android:scheme": scheme } }],
      })),
    });
    return { ...rest, modResults };
  });
