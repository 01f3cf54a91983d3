import type { GranularPermission } from "expo-media-library";
import { choosePhoto } from "./photoPicker";
import { preparePhoto } from "./preparePhoto";
import { isIos } from "./system";

export type MediaKind = "photo" | "video";

/** A photo or video that is stored on the phone. */
export interface CameraRollAsset {
  /** An address that can be shown. Only `prepareAsset` gives a file that can be sent. */
  readonly uri: string;
  readonly kind: MediaKind;
  /** The length of a video, where it is known. */
  readonly seconds: number | null;
}

const KINDS: GranularPermission[] = ["photo", "video"];
const SECOND_MS = 1000;

const library = () => import("expo-media-library");

/**
 * Whether the app can show the device's photos. In a
 * browser, members can only choose some in a dialog.
 */
export const HAS_CAMERA_ROLL = true;

/**
 * Newer versions of Android have permissions for photos
 * and videos, apart from the one for the storage.
 */
export async function mayReadCameraRoll(): Promise<boolean> {
  if (isIos()) {
    return true;
  }
  const { getPermissionsAsync, requestPermissionsAsync } = await library();
  // Asked again, members who share only some photos would have to choose these anew each time.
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

/** Returns a file that can be sent, without the place where a photo was taken. */
export async function prepareAsset(asset: CameraRollAsset): Promise<CameraRollAsset> {
  const { Asset } = await library();
  const file = await new Asset(asset.uri).getUri();
  return { ...asset, uri: asset.kind === "photo" ? await preparePhoto(file) : file };
}

/**
 * Lets the member choose in the system's own library. The
 * result is ready to send; null if they choose nothing.
 */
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
