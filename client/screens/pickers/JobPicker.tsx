/*
 * Joins a presenter, which holds the typed text and the jobs found, to the shared picker page,
 * which draws them. Typing changes the presenter's state, each row is then marked against the
 * current text, and a press goes back through `choose`.
 */
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { usePresenter } from "../../core/usePresenter";
import { JobPickerPresenter } from "./JobPickerPresenter";
import { piecesOfFirst } from "./matches";
import { MarkedText, PickerPage } from "./PickerPage";

/** Where the member chooses what they work as. */
export function JobPicker(given: PageProps<typeof Path.PATH_JOB_PICKER>) {
  const picker = usePresenter(() => new JobPickerPresenter(given));
  return (
    <PickerPage
      title={Translation.get("shared.title_jobpicker")}
      placeholder={Translation.get("shared.get_job")}
      picker={picker}
      keyOf={({ jobId }) => jobId ?? ""}
      renderRow={({ job }) => <MarkedText pieces={piecesOfFirst(job ?? "", picker.state.text)} />}
    />
  );
}
