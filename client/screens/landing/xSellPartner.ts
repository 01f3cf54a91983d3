import { SignupController } from "../../controllers/SignupController";
import { DeviceConstants } from "../../platform/constants";

/** The sibling services with which a visitor can sign up, by the server's numbers. */
export const XSellPartner = { QEL: 1, ORNU: 2 } as const;

/** Whether Qel is offered where the device is. Null when the service doesn't tell. */
export async function isQelCountry(): Promise<boolean | null> {
  const countries = (await SignupController.getConfig())?.qelCountriesAnonymous;
  return countries?.includes(DeviceConstants.country) ?? null;
}
