/*
 * Plugs the job search into the shared picker, which suggests what it finds; the chosen job goes
 * to `close` as it is.
 */
import { JobController } from "../../controllers";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import type { Job } from "../../model/profiles";
import { PickerPresenter } from "./PickerPresenter";

/** Suggests jobs by what is typed. */
export class JobPickerPresenter extends PickerPresenter<Job> {
  constructor(given: PageProps<typeof Path.PATH_JOB_PICKER>) {
    super(given, { name: "jobs", find: JobController.getJobs });
  }

  readonly choose = (job: Job): void => this.close(job);
}
