import { listOf } from "../model/fieldTypes";
import { Job } from "../model/profiles";
import { BaseApiModule } from "./BaseApiModule";

export class JobModule extends BaseApiModule {
  /** In many languages the name of a job depends on who has it. */
  static getJobs(query: string, gender: string | null) {
    return this._api({
      method: "UserClustering.getJobSuggestions",
      returns: listOf(Job),
      types: { query: String, gender: String },
      params: { query, gender },
    });
  }
}
