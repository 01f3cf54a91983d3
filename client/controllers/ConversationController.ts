import { ConversationModule } from "../api/ConversationModule";
import { InboxModule } from "../api/InboxModule";
import { PersonModule } from "../api/PersonModule";
import { SettingsModule } from "../api/SettingsModule";
import { TimeoutModule } from "../api/TimeoutModule";
import { Permissions } from "../core/Permissions";
import { RuleId } from "../rules/RuleId";
import { PurchaseController } from "./PurchaseController";
import { succeeded } from "./succeeded";

type PermissionAnswer = (permission: string) => ReturnType<typeof Permissions.check>;

/** Asks for both permissions, one after the other: the system shows one question at a time. */
async function areGranted(answerTo: PermissionAnswer): Promise<boolean> {
  const photos = await answerTo(Permissions.PERMISSION_PHOTOS);
  const camera = await answerTo(Permissions.PERMISSION_CAMERA);
  return photos === Permissions.STATUS_AUTHORIZED && camera === Permissions.STATUS_AUTHORIZED;
}

const buyPremium = (ruleId: string, userid?: number) =>
  succeeded(PurchaseController.buyPremium(ruleId, userid));

/** One conversation. Its thread has the id of the other member. */
export class ConversationController {
  /** The newest messages, or those before `fromMessageId`, which are never stored. */
  static getConversation(threadId: number, fromMessageId?: number, force = false) {
    return ConversationModule.getConversation(threadId, fromMessageId, force);
  }

  static getConversationFromCache(threadId: number) {
    return ConversationModule.getConversationFromCache(threadId);
  }

  static send(
    threadId: number,
    message: string,
    { isHelpdesk = false, source }: { isHelpdesk?: boolean; source?: string | null } = {},
  ) {
    return ConversationModule.send(threadId, message, { ishelpdeskreply: isHelpdesk, source });
  }

  /** `expiring`: the photo can be looked at only once. */
  static sharePhoto(threadId: number, expiring: boolean, path: string, message = "") {
    return succeeded(ConversationModule.sharePhoto(threadId, { path, message, expiring }));
  }

  static shareVideo(threadId: number, expiring: boolean, path: string, message = "") {
    return succeeded(ConversationModule.shareVideo(threadId, { path, message, expiring }));
  }

  static setTypingState(threadId: number, typing: boolean) {
    return ConversationModule.setTypingState(threadId, typing);
  }

  static markAsRead(threadId: number): Promise<boolean> {
    return succeeded(ConversationModule.markAsRead(threadId));
  }

  static toggleFavourite(userid: number) {
    return ConversationModule.toggleFavourite(userid);
  }

  static archiveConversation(threadId: number): Promise<boolean> {
    return InboxModule.archiveThreads([threadId]);
  }

  static deleteConversation(threadId: number): Promise<boolean> {
    return InboxModule.deleteThreads([threadId]);
  }

  static blockPerson(userid: number): Promise<boolean> {
    return succeeded(PersonModule.block(userid));
  }

  // What a notice in place of the messages asks

  static voteToUnlockConversation(threadId: number): Promise<boolean> {
    return succeeded(ConversationModule.voteToUnlockConversation(threadId));
  }

  static pushToChatNotInterested(threadId: number): Promise<boolean> {
    return succeeded(ConversationModule.pushToChatNotInterested(threadId));
  }

  static contactWallReply(threadId: number): Promise<boolean> {
    return succeeded(ConversationModule.contactWallReply(threadId));
  }

  static contactWallNotInterested(threadId: number): Promise<boolean> {
    return succeeded(ConversationModule.contactWallNotInterested(threadId));
  }

  static contactWallDismiss(threadId: number): Promise<boolean> {
    return succeeded(ConversationModule.contactWallDismiss(threadId));
  }

  // What the member buys here

  static buyHighlightedMessage(threadId: number, messageId: string): Promise<boolean> {
    return succeeded(
      PurchaseController.buyHighlightedMessage("highlight_message", threadId, messageId),
    );
  }

  /** To have a message delivered that the server holds back. */
  static buyPremiumToUnlockConversation(): Promise<boolean> {
    return buyPremium(RuleId.ID_CHAT_DELAYEDMESSAGESENDING);
  }

  /** Buys premium to see whether messages were read. */
  static buyPremiumReadState(): Promise<boolean> {
    return buyPremium(RuleId.ID_CHAT_MESSAGEREAD);
  }

  static buyPremiumRemoveMessageLimit(): Promise<boolean> {
    return buyPremium(RuleId.ID_CHAT_MESSAGELIMIT);
  }

  /** Buys premium to write first to this member. Their rule decides which offer is shown. */
  static buyPremiumToChat(userid: number): Promise<boolean> {
    return buyPremium(RuleId.ID_PROFILE_CHAT, userid);
  }

  // The member's own side

  static getSettings() {
    return SettingsModule.get();
  }

  static hasTimeout(): Promise<boolean> {
    return TimeoutModule.hasTimeout();
  }

  static getTimeouts() {
    return TimeoutModule.getTimeouts();
  }

  /** Whether photos can be taken and chosen. */
  static hasPermissions(): Promise<boolean> {
    return areGranted(Permissions.check);
  }

  static requestPermissions(): Promise<boolean> {
    return areGranted(Permissions.request);
  }
}
