/*
 * Describes accounts by their settings for live video, which all lead to one page under the origin
 * of the world. The setting of each partner is built by a helper, so that scenarios elsewhere can
 * use it too.
 */
import type * as Records from "./records";
import { type Scenario, scenario } from "./scenario";
import type { World } from "./world/World";

/**
 * A function of the world, because the origin is read from there and not known while this module
 * loads.
 */
const livePage = ({ addresses }: World) => `${addresses.origin}/pages/live?v=1`;

export const qelLive = (world: World): Records.Settings => ({
  qelLive: { enabled: true, url: livePage(world) },
});
export const ornuLive = (world: World): Records.Settings => ({
  ornuLive: { enabled: true, url: livePage(world) },
});

const DAY_SECONDS = 86_400;

/** Members for whom live video has a tab of its own. */
export const livePartnerScenarios: Scenario[] = [
  scenario("live-qel", "has a tab for live video, with Qel's page", {
    // The two partners use different keys, so neither spread overwrites the other.
    begin: (me, world) => {
      me.settingsOfScenario = { hasLiveStreaming: true, ...qelLive(world), ...ornuLive(world) };
    },
  }),
  scenario("live-ornu", "has a tab for live video, with Ornu's page alone", {
    begin: (me, world) => {
      me.settingsOfScenario = { hasLiveStreaming: true, ...ornuLive(world) };
    },
  }),
  scenario("live-blocked", "has a tab for live video, from which she is blocked for a day", {
    begin: (me, world) => {
      // Has to agree with the hours below: 24 times 3600 seconds is 86,400.
      const until = world.clock.now() + DAY_SECONDS;
      me.timeout = { type: "block", hours: 24, until, isSeen: true };
      me.settingsOfScenario = { hasLiveStreaming: true, ...ornuLive(world) };
    },
  }),
  scenario("live-consent", "is asked first whether the partner for live video may know her", {
    begin: (me, world) => {
      me.missingStep = "live";
      me.settingsOfScenario = { hasLiveStreaming: true, ...ornuLive(world) };
    },
  }),
];
