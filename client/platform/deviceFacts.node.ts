import type { DeviceFacts } from "./deviceFacts";
import { randomId } from "./randomId";

export const deviceFacts: DeviceFacts = {
  buildId: "1",
  buildVersion: "1.0.0",
  locale: "en-US",
  country: "US",
  isTablet: false,
  manufacturer: "Node",
  model: "Node",
  osVersion: process.versions.node,
  uuid: randomId(),
};
