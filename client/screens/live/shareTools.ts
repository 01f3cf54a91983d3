import { LiveMeApiModule } from "../../api/LiveMeApiModule";
import { FacebookController } from "../../controllers";
import { copyText } from "../../platform/clipboard";
import { InviteModule } from "../../platform/host";
import { tell } from "../common/tell";
import { tellFailure } from "../common/tellFailure";

/**
 * What the host tells of a stream. In a browser it stands in the page's address, and all is text.
 */
export interface SharedVideo {
  readonly imageUrl?: string;
  readonly streamType?: number | string;
  readonly streamerName?: string;
  readonly streamerTitle?: string;
  readonly url?: string;
  readonly videoId?: string;
}

interface Texts {
  readonly link: string;
  readonly message: string;
  readonly subject: string;
}

async function copy({ link }: Texts): Promise<void> {
  await copyText(link);
  tell("liveme.toast_link_copied");
}

const ACTIONS = new Map<string, (texts: Texts) => Promise<unknown>>([
  ["whatsapp", ({ message }) => InviteModule.sendWhatsApp(message)],
  ["mail", ({ message, subject }) => InviteModule.sendMail(message, subject)],
  ["sms", ({ message }) => InviteModule.sendMessage(message)],
  ["facebook", ({ message, link }) => FacebookController.share(link, message)],
  ["copy", copy],
  ["more", ({ message, subject, link }) => InviteModule.sendOther(message, subject, link)],
]);

/** Whether the catalogues have a name for the tool: "messenger" has one, but can't be used here. */
const isNamed = (tool: string) => ACTIONS.has(tool) || tool === "messenger";

/** The host's tools, then those that are always there. In a browser commas divide the names. */
export function toolsOf(offered: readonly string[] | string = []): string[] {
  const names = typeof offered === "string" ? offered.split(",") : offered;
  const tools = [...names, "copy", "more"].map((name) => name.trim().toLowerCase());
  return [...new Set(tools)].filter(isNamed);
}

/**
 * Asks the server for the texts to share, and hands them to the tool. The
 * member hears of a failure.
 */
export async function shareWith(tool: string, video: SharedVideo): Promise<void> {
  const { imageUrl = "", streamType, streamerName, streamerTitle, url, videoId } = video;
  try {
    const share = ACTIONS.get(tool);
    if (!share) {
      throw new Error(`Nothing here shares with ${tool}`);
    }
    const data = await LiveMeApiModule.getShareData({
      imageUrl,
      streamType: Number(streamType) || 0,
      streamerName,
      streamerTitle,
      url,
      shareType: tool,
      videoId,
    });
    if (!data?.link) {
      throw new Error("The server has nothing to share");
    }
    const { link, message, subject } = data;
    await share({ link, message: message ?? "", subject: subject ?? "" });
  } catch (error) {
    console.error("Could not share a video", error);
    tellFailure(error);
  }
}
