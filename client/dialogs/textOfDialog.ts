import { type MarkupNode, parseMarkup } from "../core/texts/markup";
import type { GenericDialogRequest } from "../model/dialogs";

const ENDS_SENTENCE = /\p{P}$/u;

const textOf = (nodes: readonly MarkupNode[]): string =>
  nodes.map((node) => (typeof node === "string" ? node : textOf(node.children))).join("");

/** The words of a marked-up text alone. */
export const plainText = (markup: string): string => textOf(parseMarkup(markup));

/** What a screen reader tells when the dialog appears. */
export function textOfDialog({ title, message }: GenericDialogRequest): string {
  const heading = title?.text ?? "";
  const text = plainText(message?.text ?? "");
  if (!heading || !text) {
    return heading || text;
  }
  return `${heading}${ENDS_SENTENCE.test(heading) ? "" : "."} ${text}`;
}
