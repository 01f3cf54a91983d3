/*
 * Sends named events with flat values to the service's own analytics. The public methods gather
 * their arguments into a record and pass it, with a fixed event name, to `log`, which asks the API
 * and reduces its answer to a boolean. No state is kept between calls, so their order doesn't
 * matter here.
 */
import { AnalyticsModule } from "../api/AnalyticsModule";
import { Utils } from "../core/Utils";

type Plain = string | number | boolean | null | undefined;

async function log(kind: string, values: { readonly [name: string]: Plain }): Promise<boolean> {
  // An answer that is missing counts as a failure, just like one without success. A rejected call
  // isn't caught and reaches whoever awaits the event.
  return (await AnalyticsModule.log(kind, values))?.success === true;
}

/** The service's own analytics. Values that are left out are not sent. */
export class StatsLogger {
  static logGenericEvent(
    topic: string,
    action: string,
    group?: Plain,
    context?: Plain,
    value?: Plain,
  ): Promise<boolean> {
    return log("genericevent", { topic, action, group, context, value });
  }

  static logPaywallViewEvent(
    type: string,
    typeId: number,
    trigger: string,
    productId: number,
  ): Promise<boolean> {
    return log("paywallview", { type, typeId, trigger, productId });
  }

  static logOldGeneric(
    type: string,
    action: string,
    subaction?: Plain,
    value?: Plain,
  ): Promise<boolean> {
    const timestamp = Utils.getCurrentTimestamp();
    return log("generic", { type, action, subaction, value, timestamp });
  }

  static logLiveStreamView(
    streamerGender: Plain,
    streamerAge: Plain,
    streamerNickname: Plain,
    streamerVideoId: Plain,
    source?: string,
  ): Promise<boolean> {
    // A source of `explore` adds the field `explore: "explore"`; without a source no such field is
    // added.
    return log("livestreamview", {
      streamerVideoId,
      streamerNickname,
      streamerGender,
      streamerAge,
      // The statistics expect the source as the field's name, too.
      ...(source ? { [source]: source } : {}),
    });
  }

  static logLiveFollowing(
    isFollowing: boolean,
    followeeGender: Plain,
    followeeAge: Plain,
  ): Promise<boolean> {
    return log("livefollowing", { isFollowing, followeeGender, followeeAge });
  }

  static logLiveGift(giftId: Plain, giftPrice: Plain): Promise<boolean> {
    return log("livegift", { giftId, giftPrice });
  }
}
