import { fetchPackaged } from "../../platform/packagedPictures";
import { LandingResources } from "../../ui/images/LandingResources";
import { bannerPictures } from "../common/XSellBanner";

const FIRST_VERSION = 11;
const VERSIONS = 3;

/** Another banner each day. */
export const versionOfToday = () => FIRST_VERSION + (new Date().getDate() % VERSIONS);

/**
 * The log-in appears only when all its pictures are there. These are the ones for most countries.
 */
export function fetchLoginPictures(): void {
  const { vanduLogo, facebookIcon } = LandingResources.images;
  fetchPackaged([...bannerPictures(versionOfToday()), vanduLogo(), facebookIcon()]);
}
