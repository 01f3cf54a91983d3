// What the service shares with the app's host, and what the demo accounts sign in with. These are
// local defaults for a service that only this machine can reach; environment variables win.

export const serviceSettings = {
  appId: process.env.VANDU_APP_ID || "vandu-local",
  appSecret: process.env.VANDU_APP_SECRET || "local-signature-key",
  /** In the form that Instagram's own ids have. */
  instagramClientId: "5a17".repeat(8),
  demoPassword: process.env.VANDU_DEMO_PASSWORD || "welcome-back",
};
