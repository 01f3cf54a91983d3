import { FacebookController } from "../../controllers";
import { openAddress } from "../../platform/addresses";
import { copyText } from "../../platform/clipboard";
import { tellFailure } from "./tellFailure";

interface SharedStream {
  readonly shareUrl: string;
  readonly shareDescription: string;
}

export type ShareWay = "facebook" | "whatsapp" | "link";

const WAYS: { readonly [way in ShareWay]: (stream: SharedStream) => Promise<void> } = {
  facebook: ({ shareUrl, shareDescription }) =>
    FacebookController.share(shareUrl, shareDescription),
  // Unencoded, the text would end at the first "&" of the address.
  whatsapp: ({ shareUrl }) => openAddress(`whatsapp://send?text=${encodeURIComponent(shareUrl)}`),
  link: ({ shareUrl }) => copyText(shareUrl),
};

/**
 * Shares the address of a live stream. Answers whether that has worked; if not, the member is told.
 */
export async function shareStream(stream: SharedStream, way: ShareWay): Promise<boolean> {
  try {
    await WAYS[way](stream);
    return true;
  } catch (error) {
    console.error("Could not share a live stream", error);
    tellFailure(error);
    return false;
  }
}
