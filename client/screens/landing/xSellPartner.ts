import { configSlice } from "../../api/store/slices";
import { DeviceConstants } from "../../platform/constants";

/** The sibling services with which a visitor can sign up, by the server's numbers. */
export const XSellPartner = { QEL: 1, ORNU: 2 } as const;

/** Whether Qel is offered in the device's country. Null while that isn't known yet. */
export function isQelCountry(config = configSlice.last): boolean | null {
  return config?.qelCountriesAnonymous?.includes(DeviceConstants.country) ?? null;
}
