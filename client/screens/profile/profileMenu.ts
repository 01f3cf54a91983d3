/*
 * Turns the state of another member's profile into the entries of its corner menu, joining each
 * text and icon to a method of the presenter. The list is a snapshot: it has to be built anew when
 * the relation changes, or it would go on offering "block" after a block.
 */
import { PersonRelation } from "../../controllers";
import { Translation } from "../../core/texts/Translation";
import { IconsResources } from "../../ui/images/IconsResources";
import { SocialProfileResources } from "../../ui/images/SocialProfileResources";
import type { MenuEntry } from "../common/CornerMenu";
import type { TheirProfilePresenter } from "./TheirProfilePresenter";

/**
 * The menu of another member's profile: what can be done about them besides what the bar offers.
 */
export function profileMenu(profile: TheirProfilePresenter, canHideUser: boolean): MenuEntry[] {
  const { user } = profile.state;
  if (!user) {
    return [];
  }
  const relation = user.details?.relation;
  const text = (action: string) => Translation.get(`socialprofile.useraction_${action}`, { user });
  const unlike: MenuEntry = {
    text: text("unlike"),
    icon: SocialProfileResources.images.unlike(),
    run: profile.unlike,
  };
  const hide: MenuEntry = {
    text: text("hide"),
    icon: IconsResources.images.hide(),
    run: profile.hide,
    closesPage: true,
  };
  // One answer settles text, action and closing together, so they can't disagree: blocking closes
  // the page, unblocking leaves it open.
  const isBlocked = PersonRelation.iBlockedUser(relation);
  // Unlike and hide appear only where they apply; block or unblock and report are there for any
  // loaded member.
  return [
    ...(PersonRelation.iLikedUser(relation) ? [unlike] : []),
    ...(canHideUser ? [hide] : []),
    {
      text: text(isBlocked ? "unblock" : "block"),
      icon: IconsResources.images.block(),
      run: isBlocked ? profile.unblock : profile.block,
      closesPage: !isBlocked,
    },
    {
      text: text("report"),
      icon: IconsResources.images.report(),
      run: profile.reportUser,
    },
  ];
}
