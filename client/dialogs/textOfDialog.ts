import { type MarkupNode, parseMarkup } from "../core/markup";
import type { GenericDialogRequest } from "../model/dialogs";

const ENDS_SENTENCE = /\p{P}$/u;

const plainText = (nodes: readonly MarkupNode[]): string =>
  nodes.map((node) => (typeof node === "string" ? node : plainText(node.children))).join("");

/** What a screen reader tells when the dialog appears. */
export function textOfDialog({ title, message }: GenericDialogRequest): string {
  const heading = title?.text ?? "";
  const text = plainText(parseMarkup(message?.text ?? ""));
  if (!heading || !text) {
    return heading || text;
  }
  return `${heading}${ENDS_SENTENCE.test(heading) ? "" : "."} ${text}`;
}
