/*
 * Lists the device permissions and the three states one can be in; each type is derived from its
 * list, so a new name is added there alone.
 */
import { enumeration } from "./BaseEnum";
import type { ValueOf } from "./fieldTypes";

export const NativePermission = enumeration("NativePermission", [
  "PHOTO",
  "VIDEO",
  "LIBRARY",
  "CONTACTS",
  "LOCATION",
  "PUSH_NOTIFICATION",
]);
export type NativePermission = ValueOf<typeof NativePermission>;

export const NativePermissionState = enumeration("NativePermissionState", [
  "PERMISSION_NOT_DETERMINED",
  "PERMISSION_DENIED",
  "PERMISSION_AUTHORIZED",
]);
export type NativePermissionState = ValueOf<typeof NativePermissionState>;
