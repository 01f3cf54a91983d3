/*
 * Loads the question pictures on request; only the pencil depends on the layout direction.
 */
import { Utils } from "../../core/Utils";
import type { Picture } from "./Picture";

export const QuestionResources = {
  images: {
    questioncube: (): Picture => require("../../../resources/images/questions/questioncube.png"),
    check: (): Picture => require("../../../resources/images/questions/check.png"),
    cross: (): Picture => require("../../../resources/images/questions/cross.png"),
    // Uses a separate right-to-left drawing, pencil-rtl.png, instead of swapping two files as the
    // arrows in MessagesResources do. The direction is read on each call.
    pencil: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/questions/pencil-rtl.png")
        : require("../../../resources/images/questions/pencil.png"),
    lock: (): Picture => require("../../../resources/images/questions/lock.png"),
    noQuestions: (): Picture => require("../../../resources/images/questions/noQuestions.png"),
  },
};
