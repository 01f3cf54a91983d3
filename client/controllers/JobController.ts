import { JobModule } from "../api/JobModule";
import { UserModule } from "../api/UserModule";

export class JobController {
  /** Jobs that match what the member has typed, named as for their gender. */
  static async getJobs(query: string) {
    const user = await UserModule.getSelf();
    return JobModule.getJobs(query, user?.gender ?? null);
  }
}
