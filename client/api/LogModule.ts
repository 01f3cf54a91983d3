import { GenericApiSuccessResponse } from "../model/results";
import { BaseApiModule } from "./BaseApiModule";

/**
 * Logs how members answer the dialogs about the partner apps. `partner` is the number of the app,
 * as told by `Utils.toXSellId`; `status` tells how far the dialog has come.
 */
export class LogModule extends BaseApiModule {
  static logXSellFeedback(userId: number, partner: number, status: number) {
    return this.logDialog("log.logXSellFeedback", userId, partner, status);
  }

  /** The dialog that asks members to tell others of the app. */
  static logXSellWOM(userId: number, partner: number, status: number) {
    return this.logDialog("log.logXSellWOM", userId, partner, status);
  }

  /** The dialog that says goodbye to this app. */
  static logSunsetModal(userId: number, partner: number, status: number) {
    return this.logDialog("log.logSunsetModal", userId, partner, status);
  }

  private static logDialog(method: string, userId: number, partner: number, status: number) {
    return this._api({
      method,
      returns: GenericApiSuccessResponse,
      types: { userId: String, partner: Number, status: Number },
      params: { userId: String(userId), partner, status },
    });
  }

  static logSunsetCountdownModal(userId: number) {
    return this._api({
      method: "log.logSunsetCountdownModal",
      returns: GenericApiSuccessResponse,
      types: { userId: String },
      params: { userId: String(userId) },
    });
  }

  /** The member has pressed a partner's frame around somebody's picture; `campaign` tells where. */
  static logWomSeen(userId: number, toUserId: number, partner: number, campaign: number) {
    return this._api({
      method: "log.logWomSeen",
      returns: GenericApiSuccessResponse,
      types: { userId: String, toUserId: String, partner: Number, campaign: Number },
      params: { userId: String(userId), toUserId: String(toUserId), partner, campaign },
    });
  }
}
