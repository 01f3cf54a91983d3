import type { DeviceFacts } from "./deviceFacts";

export const deviceFacts: DeviceFacts = {
  buildId: "1",
  buildVersion: "1.0.0",
  locale: "en-US",
  country: "US",
  isTablet: false,
  hasNotch: false,
  hasHomebar: false,
  manufacturer: "Node",
  model: "Node",
  osVersion: process.versions.node,
  // The same in every run of the app that a test starts, as on a phone.
  uuid: `node-${process.pid}`,
};
