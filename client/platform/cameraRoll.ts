import type { GranularPermission } from "expo-media-library";
import { choosePhoto } from "./photoPicker";
import { preparePhoto } from "./preparePhoto";
import { isIos } from "./system";

export type MediaKind = "photo" | "video";

/** A photo or video of the phone's. */
export interface CameraRollAsset {
  /** Shows it; only `prepareAsset` gives a file that can be sent. */
  readonly uri: string;
  readonly kind: MediaKind;
  /** Of a video. */
  readonly seconds: number | null;
}

const KINDS: GranularPermission[] = ["photo", "video"];
const SECOND_MS = 1000;

const library = () => import("expo-media-library");

/** Whether its photos can be shown in the app. A browser lets the member choose only. */
export const HAS_CAMERA_ROLL = true;

/** Newer Androids ask for photos and videos by themselves, besides the storage. */
export async function mayReadCameraRoll(): Promise<boolean> {
  if (isIos()) {
    return true;
  }
  const { getPermissionsAsync, requestPermissionsAsync } = await library();
  // Asked again, members who share only some of them would have to choose those anew each time.
  const { granted } = await getPermissionsAsync(false, KINDS);
  return granted || (await requestPermissionsAsync(false, KINDS)).granted;
}

/** The newest first. Nothing is fetched yet: an iPhone may keep the files in the cloud. */
export async function readCameraRoll(
  kind: MediaKind,
  offset: number,
  count: number,
): Promise<readonly CameraRollAsset[]> {
  const { AssetField, MediaType, Query } = await library();
  const found = await new Query()
    .eq(AssetField.MEDIA_TYPE, kind === "video" ? MediaType.VIDEO : MediaType.IMAGE)
    .orderBy({ key: AssetField.CREATION_TIME, ascending: false })
    .offset(offset)
    .limit(count)
    .exeForMetadata();
  return found.map(({ id, duration }) => ({
    uri: id,
    kind,
    seconds: duration === null ? null : duration / SECOND_MS,
  }));
}

/** As it can be sent: without the place where a photo was taken. */
export async function prepareAsset(asset: CameraRollAsset): Promise<CameraRollAsset> {
  const { Asset } = await library();
  const file = await new Asset(asset.uri).getUri();
  return { ...asset, uri: asset.kind === "photo" ? await preparePhoto(file) : file };
}

/** What the member chooses in the system's own library, ready to send; null when it is nothing. */
export async function chooseMedia(kind: MediaKind): Promise<CameraRollAsset | null> {
  let uri: string | null | undefined;
  if (kind === "photo") {
    uri = await choosePhoto();
  } else {
    const { launchImageLibraryAsync } = await import("expo-image-picker");
    const { assets } = await launchImageLibraryAsync({ mediaTypes: ["videos"] });
    uri = assets?.[0]?.uri;
  }
  return uri ? { uri, kind, seconds: null } : null;
}
