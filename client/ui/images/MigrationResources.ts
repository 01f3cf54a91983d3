/*
 * Serves bundled pictures on demand; only checkMark comes from the migration folder, while the
 * others live in the xsell folder that OrnuXSellResources draws on too.
 */
import type { Picture } from "./Picture";

export const MigrationResources = {
  images: {
    checkMark: (): Picture => require("../../../resources/images/migration/checkmark.png"),
    emojiHeart: (): Picture => require("../../../resources/images/xsell/emoji-heart.png"),
    emojiNotGood: (): Picture => require("../../../resources/images/xsell/emoji-notgood.png"),
    ornuFeedbackDialog: (): Picture =>
      require("../../../resources/images/xsell/ornu-feedbackdialogv2.png"),
    qelFeedbackDialog: (): Picture =>
      require("../../../resources/images/xsell/qel-feedbackdialog.png"),
  },
};
