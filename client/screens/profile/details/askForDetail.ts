import type { UnsentText } from "../../../api/cache/UnsentText";
import { DialogFactory } from "../../../controllers";
import { Utils } from "../../../core/Utils";
import type { ProfileDetailEditEntry } from "../../../model/profiles";
import { pickDate, pickOption, pickOptions } from "../../common/pickValue";

export type DetailChange = Pick<ProfileDetailEditEntry, "value" | "selectedOptions">;

/** `unsaved` is what was typed before and not saved, `reason` why. */
type Ask = (
  entry: ProfileDetailEditEntry,
  unsaved: UnsentText,
  reason: string | null,
) => Promise<DetailChange | null>;

function choiceOf({ label, possibleOptions, selectedOptions }: ProfileDetailEditEntry) {
  const options = Object.entries(possibleOptions ?? {}).map(([key, value]) => ({ key, value }));
  const keys = options.map(({ key }) => key);
  const chosen = keys.filter((key) => Object.hasOwn(selectedOptions ?? {}, key));
  return { title: label, options, keys, chosen };
}

function changeTo(keys: readonly string[], { possibleOptions }: ProfileDetailEditEntry) {
  const selected = keys.map((key) => [key, possibleOptions?.[key] ?? ""] as const);
  return {
    value: selected.map(([, text]) => text).join(", "),
    selectedOptions: Object.fromEntries(selected),
  };
}

const askers: { readonly [type: string]: Ask } = {
  async select_single(entry) {
    const { keys, chosen, ...choice } = choiceOf(entry);
    const [first = ""] = keys;
    const key = await pickOption({ ...choice, chosen: [chosen.at(-1) ?? first] });
    return key === null ? null : changeTo([key], entry);
  },

  async select_multiple(entry) {
    const keys = await pickOptions(choiceOf(entry));
    return keys && changeTo(keys, entry);
  },

  async text({ id, label, value }, unsaved, reason) {
    const text = unsaved.text || (typeof value === "string" ? value : null);
    const dialog = DialogFactory.createProfileDetailsInputDialog(label ?? "", text);
    dialog.setMessage(reason).onWrite((typed) => {
      unsaved.text = typed;
    });
    // A text that couldn't be saved is given up only by the button, not by a tap beside the dialog.
    const { action, input } = await dialog.setCancelable(unsaved.text === "").show();
    const typed = String(input ?? "");
    return action === null ? null : { value: typed, selectedOptions: { [id ?? ""]: typed } };
  },

  /** Sent just as the wheels give it: the server makes a day of the time. */
  async date({ value }) {
    const picked = await pickDate(Number(value) || Utils.getCurrentTimestamp());
    return picked === null ? null : { value: picked, selectedOptions: {} };
  },
};

/**
 * Asks the member for a detail. Null when they keep what they had, or when nothing can ask for it.
 */
export const askForDetail: Ask = async (entry, ...told) =>
  (await askers[entry.type ?? ""]?.(entry, ...told)) ?? null;
