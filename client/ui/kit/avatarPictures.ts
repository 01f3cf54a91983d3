import type { XSellFrame } from "../../model/crossSells";
import { ListPerson, type Person, type User } from "../../model/members";
import type { Photo } from "../../model/photos";

/** The pictures of a photo, each with the largest size in device pixels for which it is sharp. */
const URL_STEPS: readonly [pixels: number, name: string, blurred: string][] = [
  [75, "thumbnailUrl", "thumbnailBlurUrl"],
  [Number.POSITIVE_INFINITY, "smallUrl", "smallBlurUrl"],
];

/** Older answers of the server name their pictures by size. */
const SIZE_STEPS: typeof URL_STEPS = [
  [75, "small", "small_blur"],
  [180, "medium", "medium_blur"],
  [215, "large", "large_blur"],
  [Number.POSITIVE_INFINITY, "xlarge", "xlarge_blur"],
];

interface SizedAvatar {
  readonly [name: string]: unknown;
}

/** Any other record with a gender and a picture. */
interface PlainMember {
  readonly firstName?: string | null;
  readonly gender?: string | null;
  readonly avatar?: Photo | SizedAvatar | null;
  readonly xSellFrame?: XSellFrame | null;
}

export type AvatarMember = User | Person | ListPerson | PlainMember;

interface Wish {
  /** The larger side of the box, in device pixels. */
  readonly pixels: number;
  readonly isBlurred: boolean;
  readonly isAnonymous: boolean;
}

function addressIn(avatar: Photo | SizedAvatar, { pixels, isBlurred }: Wish): unknown {
  const pictures = new Map<string, unknown>(Object.entries(avatar));
  const fullUrl = pictures.get("fullUrl");
  if (fullUrl === "") {
    return null;
  }
  const steps = fullUrl ? URL_STEPS : SIZE_STEPS;
  const [, name, blurred] = steps.find(([most]) => pixels <= most) ?? ["", "", ""];
  const key = isBlurred ? blurred : name;
  return pictures.has(key)
    ? pictures.get(key)
    : isBlurred
      ? pictures.get("thumbnailBlurUrl")
      : fullUrl;
}

/** The address of the smallest picture that is sharp enough; null for none to show. */
export function findAvatarAddress(member: AvatarMember, wish: Wish): string | null {
  let address: unknown = null;
  if (member instanceof ListPerson) {
    const { avatarUrl, avatarBlurUrl } = member;
    if (avatarUrl !== "" && avatarBlurUrl !== "") {
      address = wish.isBlurred ? avatarBlurUrl : avatarUrl;
    }
  } else if (!wish.isAnonymous && member.avatar) {
    address = addressIn(member.avatar, wish);
  }
  return typeof address === "string" && address !== "" ? address : null;
}
