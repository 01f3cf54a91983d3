import { Webpage } from "../../../ui/kit";
import { instagramLogInAddress } from "./instagramLogIn";

export interface InstagramPageProps {
  /** Called with the address of each page that the member gets to. */
  readonly onAddress: (address: string) => void;
  /** Called when the member has closed the page. Only a browser lets them do that. */
  readonly onClose: () => void;
}

/**
 * Instagram's own log-in page. It remembers nobody: otherwise the photos of the last member on this
 * phone would be offered to the next.
 */
export function InstagramPage({ onAddress }: InstagramPageProps) {
  return <Webpage uri={instagramLogInAddress()} onAddress={onAddress} isForgetful />;
}
