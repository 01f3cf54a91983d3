import { XSellDestination } from "../model/crossSells";
import { MigrationResources } from "../ui/images/MigrationResources";
import type { Picture } from "../ui/images/Picture";

interface ButtonColors {
  readonly body: string;
  readonly label: string;
}

/** A sibling app as the dialogs speak of it. */
export interface Partner {
  /** Ends the keys of its own texts. */
  readonly key: "qel" | "ornu";
  readonly name: string;
  readonly poster: () => Picture;
  readonly button: ButtonColors;
  /** The colours of the button in the dialog with which this service says goodbye. */
  readonly lastButton: ButtonColors;
  readonly declineButton: ButtonColors;
}

const { qelFeedbackDialog, ornuFeedbackDialog } = MigrationResources.images;

const QEL: Partner = {
  key: "qel",
  name: "QEL",
  poster: qelFeedbackDialog,
  button: { body: "#12D7D4", label: "#212121" },
  lastButton: { body: "#3EDADA", label: "#222" },
  declineButton: { body: "#F826A0", label: "#FFF" },
};

const ORNU: Partner = {
  key: "ornu",
  name: "ORNU",
  poster: ornuFeedbackDialog,
  button: { body: "#FA5BB0", label: "#FFE335" },
  lastButton: { body: "#FEE500", label: "#8227FF" },
  declineButton: { body: "#8227FF", label: "#FFF" },
};

/** The partner for a destination. Members without one are told of Ornu. */
export const partnerAt = (destination: XSellDestination | null): Partner =>
  destination === XSellDestination.DESTINATION_QEL ? QEL : ORNU;
