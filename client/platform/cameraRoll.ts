import { choosePhoto } from "./photoPicker";
import { preparePhoto } from "./preparePhoto";
import { isIos } from "./system";

export type MediaKind = "photo" | "video";

/** A photo or video of the phone's. */
export interface CameraRollAsset {
  readonly uri: string;
  readonly kind: MediaKind;
  /** Of a video. */
  readonly seconds: number | null;
}

const SECOND_MS = 1000;

const library = () => import("expo-media-library");

/** Whether its photos can be shown in the app. A browser lets the member choose only. */
export const HAS_CAMERA_ROLL = true;

/** Newer Androids ask for photos and videos by themselves, besides the storage. */
export async function mayReadCameraRoll(): Promise<boolean> {
  if (isIos()) {
    return true;
  }
  const { requestPermissionsAsync } = await library();
  const { granted, accessPrivileges } = await requestPermissionsAsync(false, ["photo", "video"]);
  return granted || accessPrivileges === "limited";
}

/** The newest first. */
export async function readCameraRoll(
  kind: MediaKind,
  offset: number,
  count: number,
): Promise<readonly CameraRollAsset[]> {
  const { Asset, AssetField, MediaType, Query } = await library();
  const found = await new Query()
    .eq(AssetField.MEDIA_TYPE, kind === "video" ? MediaType.VIDEO : MediaType.IMAGE)
    .orderBy({ key: AssetField.CREATION_TIME, ascending: false })
    .offset(offset)
    .limit(count)
    .exeForMetadata();
  return Promise.all(
    found.map(async ({ id, duration }) => ({
      uri: await new Asset(id).getUri(),
      kind,
      seconds: duration === null ? null : duration / SECOND_MS,
    })),
  );
}

/** As it can be sent: without the place where a photo was taken. */
export async function prepareAsset(asset: CameraRollAsset): Promise<CameraRollAsset> {
  return asset.kind === "photo" ? { ...asset, uri: await preparePhoto(asset.uri) } : asset;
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
