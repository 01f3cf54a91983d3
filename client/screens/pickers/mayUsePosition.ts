import { DialogFactory, PopupFactory } from "../../controllers";
import { Permissions } from "../../core/Permissions";
import { Translation } from "../../core/texts/Translation";

const { PERMISSION_LOCATION, STATUS_AUTHORIZED, STATUS_PERMANENTLY_DENIED } = Permissions;

/** After a refusal only the system's settings help. In a browser no page can open them. */
async function tellRefused(): Promise<void> {
  if (!(await Permissions.canOpenSettings())) {
    PopupFactory.createToastPopup(Translation.get("shared.dialog_location_message")).show();
    return;
  }
  const { action } = await DialogFactory.createLocationPermissionSettingsDialog().show();
  if (action === "settings") {
    await Permissions.openSettings();
  }
}

/** Asks the member, unless they have agreed before. After a refusal they are told what to do. */
export async function mayUsePosition(): Promise<boolean> {
  const status = await Permissions.check(PERMISSION_LOCATION);
  if (status === STATUS_AUTHORIZED) {
    return true;
  }
  if (status !== STATUS_PERMANENTLY_DENIED) {
    const { action } = await DialogFactory.createLocationPermissionRequestDialog().show();
    if (action !== "ok") {
      return false;
    }
    if ((await Permissions.request(PERMISSION_LOCATION)) === STATUS_AUTHORIZED) {
      return true;
    }
  }
  await tellRefused();
  return false;
}
