/*
 * Gathers sixteen avatar pictures into one read-only list. The entries are functions, not
 * pictures: whoever uses one has to call it to get its Picture.
 */
import { OrnuXSellResources } from "../../ui/images/OrnuXSellResources";
import type { Picture } from "../../ui/images/Picture";

const { images } = OrnuXSellResources;

/** People who stream live on Qel. */
export const QEL_LIVE_PICTURES: readonly (() => Picture)[] = [
  images.qelAvatar1,
  images.qelAvatar2,
  images.qelAvatar3,
  images.qelAvatar4,
  images.qelAvatar5,
  images.qelAvatar6,
  images.qelAvatar7,
  images.qelAvatar8,
  images.qelAvatar9,
  images.qelAvatar10,
  images.qelAvatar11,
  images.qelAvatar12,
  images.qelAvatar13,
  images.qelAvatar14,
  images.qelAvatar15,
  images.qelAvatar16,
];
