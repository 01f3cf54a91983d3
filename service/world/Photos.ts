import { refuse } from "../api/refusal";
import { isInAlbum } from "./albums";
import type { Account, Member, Photo, PhotoType } from "./members";
import { Pictures } from "./Pictures";
import { pictureFacts } from "./pictureFacts";
import type { World } from "./World";

const PHOTO_BYTES_LIMIT = 15 * 2 ** 20;
const PHOTOS_PER_MEMBER = 50;

/** The place that the moderators choose for a photo. */
export type Verdict = PhotoType | "REJECTED";

/** The numbers by which the client words the warning. */
const warningTypes: Record<Verdict, number> = { REJECTED: 5, PROFILE: 6, PUBLIC: 7, PRIVATE: 8 };

function checkRoom(me: Account): void {
  if (me.photos.length >= PHOTOS_PER_MEMBER) {
    refuse(851, "You have too many photos");
  }
}

/** A member's photos and which of them is the avatar. */
export class Photos {
  private lastId = 1_000_000;
  private lastWarning = 0;

  constructor(private readonly world: World) {}

  avatar(member: Member): Photo | null {
    return member.photos.find(({ id }) => id === member.avatarId) ?? null;
  }

  hasProfilePhoto(member: Member): boolean {
    return this.avatar(member) !== null;
  }

  isAvatarModerated(member: Member): boolean {
    return this.avatar(member)?.isModerated === false;
  }

  find(member: Member, photoId: number): Photo {
    return member.photos.find(({ id }) => id === photoId) ?? refuse(610, "No such photo");
  }

  /** Finds a photo by its id alone, with its owner. */
  search(photoId: number): { owner: Member; photo: Photo } | null {
    for (const owner of this.world.members.values()) {
      const photo = owner.photos.find(({ id }) => id === photoId);
      if (photo) {
        return { owner, photo };
      }
    }
    return null;
  }

  maySee(viewer: Member, owner: Member, photo: Photo): boolean {
    return (
      photo.type !== "PRIVATE" ||
      viewer === owner ||
      this.world.relations.of(owner, viewer).givesPrivateAccess
    );
  }

  /**
   * Whether only private photos show this picture. Demo members share pictures, so that somebody
   * else may show it to everybody.
   */
  isHidden(picture: string): boolean {
    let isHidden = false;
    for (const { photos } of this.world.members.values()) {
      for (const photo of photos) {
        if (photo.picture === picture) {
          if (photo.type !== "PRIVATE") {
            return false;
          }
          isHidden = true;
        }
      }
    }
    return isHidden && !isInAlbum(picture);
  }

  /** A photo that `me` may see, with its owner; all others don't exist for `me`. */
  visible(me: Account, photoId: number): { owner: Member; photo: Photo } {
    const found = this.search(photoId) ?? refuse(610, "No such photo");
    const owner = this.world.relations.reach(me, found.owner.id);
    return this.maySee(me, owner, found.photo) ? found : refuse(610, "No such photo");
  }

  /** Checks that an upload is a photo, and keeps it. The first profile photo becomes the avatar. */
  upload(me: Account, bytes: Buffer, type: PhotoType, setsAvatar: boolean): Photo {
    const facts = pictureFacts(bytes);
    if (!facts || bytes.length > PHOTO_BYTES_LIMIT) {
      refuse(851, "This photo can't be used");
    }
    if (me.photos.some(({ picture }) => this.world.pictures.isSame(picture, bytes))) {
      refuse(850, "You have this photo already");
    }
    checkRoom(me);
    const { width, height } = facts;
    const picture = this.world.pictures.add(bytes, facts.type);
    return this.keep(me, { type, picture, width, height, origin: null }, setsAvatar);
  }

  /**
   * Takes over photos of another service. Their addresses come from the client, so they are never
   * fetched: only those in the albums here are known, and drawn pictures stand for all others.
   */
  import(me: Account, addresses: string[], type: PhotoType, setsFirstAsAvatar: boolean): void {
    const known = me.photos.filter(({ origin }) => origin !== null && addresses.includes(origin));
    const added = [...new Set(addresses)].filter(
      (address) => !known.some(({ origin }) => origin === address),
    );
    if (added.length === 0) {
      const isInProfile = known.every((photo) => photo.type === "PROFILE");
      refuse(type === "PROFILE" && isInProfile ? 852 : 850, "You have these photos already");
    }
    added.forEach((origin, index) => {
      checkRoom(me);
      const picture = this.pictureOf(me, origin) ?? refuse(851, "This photo can't be used");
      const size = Pictures.sizeOfPortrait(picture);
      const setsAvatar = setsFirstAsAvatar && index === 0;
      this.keep(me, { type, picture, ...size, origin }, setsAvatar);
    });
  }

  private pictureOf(me: Account, origin: string): string | null {
    const named = this.world.pictures.nameAt(origin);
    if (named) {
      return isInAlbum(named) ? named : null;
    }
    const spare = Pictures.sparePortraits(me.gender);
    return spare.find((name) => !me.photos.some((photo) => photo.picture === name)) ?? null;
  }

  setAvatar(me: Member, photo: Photo): void {
    this.move(me, photo, "PROFILE");
    me.avatarId = photo.id;
  }

  move(me: Member, photo: Photo, type: PhotoType): void {
    const { isAllowedProfile, isAllowedPublic } = photo;
    if ((type === "PROFILE" && !isAllowedProfile) || (type === "PUBLIC" && !isAllowedPublic)) {
      refuse(851, "The moderators don't allow this");
    }
    photo.type = type;
    this.mendAvatar(me);
  }

  delete(me: Member, photo: Photo): void {
    me.photos = me.photos.filter((each) => each !== photo);
    this.world.pictures.remove(photo.picture);
    this.mendAvatar(me);
  }

  /** The moderators have nothing against the photos. */
  pass(me: Account): void {
    for (const photo of me.photos) {
      photo.isModerated = true;
    }
    this.world.chat.tell(me, "PHOTO_UPLOADED");
  }

  /** The moderators take the photo away, or to where it may be; its member is told. */
  judge(me: Account, photo: Photo, verdict: Verdict): void {
    if (verdict === "REJECTED") {
      me.photos = me.photos.filter((each) => each !== photo);
    } else {
      photo.type = verdict;
      photo.isAllowedProfile = verdict === "PROFILE";
      photo.isAllowedPublic = verdict !== "PRIVATE";
    }
    this.mendAvatar(me);
    // A rejected photo is nobody's any more: `photoAddresses` would find no owner for it.
    const photoUrl =
      verdict === "REJECTED"
        ? this.world.pictures.smallerUrl("small", photo.picture)
        : this.world.photoAddresses.of(photo, me, me, "small");
    const templateData = { photoUrl, type: warningTypes[verdict] };
    // Each warning has a number of its own: reading the first one about a photo must not remove the
    // next.
    const promoCode = `photo-warning-${++this.lastWarning}`;
    me.alerts.push({ name: "photo_warning", data: { promoCode, templateData } });
    this.world.chat.tell(me, "MODERATOR_WARNING");
  }

  private keep(
    me: Account,
    facts: Pick<Photo, "type" | "picture" | "width" | "height" | "origin">,
    setsAvatar: boolean,
  ): Photo {
    const photo: Photo = {
      ...facts,
      video: null,
      id: ++this.lastId,
      description: "",
      addedAt: this.world.clock.now(),
      isModerated: true,
      isAllowedProfile: true,
      isAllowedPublic: true,
    };
    me.photos.push(photo);
    if (setsAvatar || (photo.type === "PROFILE" && !this.avatar(me))) {
      this.setAvatar(me, photo);
    }
    return photo;
  }

  /** The avatar is always a profile photo: it moves on to the next one, or goes. */
  private mendAvatar(me: Member): void {
    if (this.avatar(me)?.type === "PROFILE") {
      return;
    }
    me.avatarId = me.photos.find(({ type }) => type === "PROFILE")?.id ?? null;
  }
}
