import { ReportAbuseResponse } from "../model/members";
import { BaseApiModule } from "./BaseApiModule";

/**
 * `reason`: 0 spam, 1 the profile, 2 the photo, 3 a fake, 4 something else.
 *
 * If its answer is lost, a report is sent once more: the moderators may get it twice, but nobody
 * believes that it has failed.
 */
export class ReportAbuseModule extends BaseApiModule {
  static reportUser(userid: number, reason: number, message: string) {
    return this._api({
      method: "user.report",
      returns: ReportAbuseResponse,
      types: { userid: Number, reason: Number, message: String },
      params: { userid, reason, message },
      isRepeatable: true,
    });
  }

  static reportPhoto(userid: number, photoId: number, reason: number, message: string) {
    return this._api({
      method: "photo.reportAbuse",
      returns: ReportAbuseResponse,
      types: { userid: Number, photoId: Number, reason: Number, message: String },
      params: { userid, photoId, reason, message },
      isRepeatable: true,
    });
  }
}
