import { useSyncExternalStore } from "react";
import type { RoomLog, RoomScene } from "./RoomLog";

/**
 * One part of what is seen of a live room. A view is drawn anew only when its part changes: a flood
 * of likes leaves the messages alone.
 */
export const useRoom = <Part>(log: RoomLog, pick: (scene: RoomScene) => Part): Part =>
  useSyncExternalStore(log.watch, () => pick(log.state));
