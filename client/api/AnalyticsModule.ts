/*
 * Sends a named action to the server's statistics, with its parameters packed into one JSON string
 * because `params` is declared as a `String`.
 */
import { GenericApiSuccessResponse } from "../model/results";
import { BaseApiModule } from "./BaseApiModule";

export class AnalyticsModule extends BaseApiModule {
  static log(action: string, params: { readonly [name: string]: unknown }) {
    return this._api({
      method: "stats.log",
      returns: GenericApiSuccessResponse,
      types: { action: String, params: String },
      params: { action, params: JSON.stringify(params) },
    });
  }
}
