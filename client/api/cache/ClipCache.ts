import { record } from "../../model/BaseModel";
import { CacheEntry } from "./CacheEntry";

/** A video that can be seen once. */
export class BegunClip extends record("BegunClip", () => ({
  threadId: Number,
  clipId: Number,
})) {}

export const ClipCache = {
  /** The member has begun to watch it, and the server isn't known to have heard of it. */
  begun: new CacheEntry({ key: "CACHE_CLIP_BEGUN", type: BegunClip }),
};
