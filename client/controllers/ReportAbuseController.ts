import { ReportAbuseModule } from "../api/ReportAbuseModule";
import { succeeded } from "./succeeded";

/** Reports to the moderators. Each method answers whether they have got the report. */
export class ReportAbuseController {
  static reportUser(userid: number, reason: number, message: string) {
    return succeeded(ReportAbuseModule.reportUser(userid, reason, message));
  }

  static reportPhoto(userid: number, photoId: number, reason: number, message: string) {
    return succeeded(ReportAbuseModule.reportPhoto(userid, photoId, reason, message));
  }
}
