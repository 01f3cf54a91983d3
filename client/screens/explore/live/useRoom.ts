import { useSyncExternalStore } from "react";
import type { RoomLog, RoomScene } from "./RoomLog";

/** One part of what is seen of a live room: a flood of likes draws nothing anew but the likes. */
export const useRoom = <Part>(log: RoomLog, pick: (scene: RoomScene) => Part): Part =>
  useSyncExternalStore(log.watch, () => pick(log.state));
