import { BuildSettings } from "../../../platform/constants";

const SCOPES = ["basic"];
const TOKEN = "#access_token=";

/** The page of Vandu's web site to which Instagram sends members with their token. */
const redirectUri = () => `${BuildSettings.webOrigin}/external/app/instagram`;

const withoutScheme = (address: string) => address.replace(/^https?:/, "");

export function instagramLogInAddress(): string {
  const { instagramUrl, instagramClientId } = BuildSettings;
  const query = [
    `client_id=${instagramClientId}`,
    `redirect_uri=${redirectUri()}`,
    "response_type=token",
    `scope=${SCOPES.join("+")}`,
  ];
  return `${instagramUrl}/oauth/authorize/?${query.join("&")}`;
}

/**
 * Finds the token in the address of that page, and of no other: any other could hand over a
 * stranger's token, and the stranger's photos with it.
 */
export function findInstagramToken(address: string): string | null {
  const [page = "", token] = address.split(TOKEN, 2);
  return withoutScheme(page) === withoutScheme(redirectUri()) && token ? token : null;
}
