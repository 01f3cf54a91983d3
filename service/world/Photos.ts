import { refuse } from "../api/refusal";
import { pictureFacts } from "./pictureFacts";
import type { Account, Member, Photo, PhotoType } from "./types";
import type { World } from "./World";

const PHOTO_BYTES_LIMIT = 15 * 2 ** 20;
const PHOTOS_PER_MEMBER = 50;

/** A member's photos and which of them is the avatar. */
export class Photos {
  private lastId = 1_000_000;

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
  locate(photoId: number): { owner: Member; photo: Photo } {
    for (const owner of this.world.members.values()) {
      const photo = owner.photos.find(({ id }) => id === photoId);
      if (photo) return { owner, photo };
    }
    return refuse(610, "No such photo");
  }

  /** Takes a photo that is really one; the first profile photo becomes the avatar. */
  upload(me: Account, bytes: Buffer, type: PhotoType, setsAvatar: boolean): Photo {
    const facts = pictureFacts(bytes);
    if (!facts || bytes.length > PHOTO_BYTES_LIMIT || me.photos.length >= PHOTOS_PER_MEMBER) {
      refuse(851, "This photo can't be used");
    }
    if (me.photos.some(({ picture }) => this.world.pictures.isSame(picture, bytes))) {
      refuse(850, "You have this photo already");
    }
    const photo: Photo = {
      id: ++this.lastId,
      type,
      picture: this.world.pictures.add(bytes, facts.type),
      width: facts.width,
      height: facts.height,
      description: "",
      addedAt: this.world.clock.now(),
      isModerated: true,
    };
    me.photos.push(photo);
    if (setsAvatar || (type === "PROFILE" && !this.avatar(me))) this.setAvatar(me, photo);
    return photo;
  }

  setAvatar(me: Member, photo: Photo): void {
    photo.type = "PROFILE";
    me.avatarId = photo.id;
  }

  move(me: Member, photo: Photo, type: PhotoType): void {
    photo.type = type;
    this.mendAvatar(me);
  }

  delete(me: Member, photo: Photo): void {
    me.photos = me.photos.filter((each) => each !== photo);
    this.world.pictures.remove(photo.picture);
    this.mendAvatar(me);
  }

  /** The avatar is always a profile photo: it moves on to the next one, or goes. */
  private mendAvatar(me: Member): void {
    if (this.avatar(me)?.type === "PROFILE") return;
    me.avatarId = me.photos.find(({ type }) => type === "PROFILE")?.id ?? null;
  }
}
