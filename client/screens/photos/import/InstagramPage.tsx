import { Webpage } from "../../../ui/kit";
import { instagramLogInAddress } from "./instagramLogIn";

export interface InstagramPageProps {
  /** Told the address of each page that the member gets to. */
  readonly onAddress: (address: string) => void;
  /** The member has closed the page, which only a browser lets them do. */
  readonly onClose: () => void;
}

/**
 * Instagram's own page, on which members log in. Still logged in there, the last one who used the phone
 * would have their photos offered to the next.
 */
export function InstagramPage({ onAddress }: InstagramPageProps) {
  return <Webpage uri={instagramLogInAddress()} onAddress={onAddress} isForgetful />;
}
