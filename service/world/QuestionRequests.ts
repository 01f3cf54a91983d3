import { type Question, questions } from "../catalogue/questions";
import { type Account, isAccount, type Member } from "./members";
import { Questions } from "./Questions";
import { Random } from "./Random";
import type { World } from "./World";

const DAY_SECONDS = 86_400;
const ASKED_PER_DAY = 5;
const ANSWER_AFTER_SECONDS = 20;

interface Request {
  from: Member;
  questionId: number;
}

interface Desk {
  /** The questions that others have asked the member, the oldest first. */
  asked: Request[];
  /** The questions that the member would rather answer later. */
  skipped: Set<number>;
  /** The person whose answers the member has read last. */
  readsAbout: Member | null;
  /** The questions that the member has asked others, with the day. */
  asking: { to: Member; questionId: number; day: number }[];
}

/** Which questions a member still has to answer, and who wants to know. */
export class QuestionRequests {
  private readonly desks = new Map<Member, Desk>();

  constructor(private readonly world: World) {}

  /**
   * Questions without an answer. If the member has just read somebody's answers, the questions that
   * this person has answered come first: the client promises them. Skipped ones come last, in the
   * order in which they were skipped.
   */
  unanswered(me: Member): Question[] {
    const { skipped, readsAbout } = this.deskOf(me);
    const skippedIds = [...skipped];
    const placeOf = ({ id }: Question) => {
      const theirs = readsAbout?.answers.get(id);
      return skipped.has(id) ? 2 + skippedIds.indexOf(id) : theirs && !theirs.isPrivate ? 0 : 1;
    };
    return questions
      .filter(({ id }) => !me.answers.has(id))
      .sort((one, other) => placeOf(one) - placeOf(other) || one.turn - other.turn);
  }

  noteReading(me: Account, other: Member): void {
    this.deskOf(me).readsAbout = other;
  }

  skip(me: Account, question: Question): void {
    const { skipped } = this.deskOf(me);
    // Deleted first, so that a question that is skipped again moves to the very end.
    skipped.delete(question.id);
    skipped.add(question.id);
  }

  /** The questions that others asked, each with everybody who did. */
  asked(me: Account): { question: Question; from: Member[] }[] {
    const byId = new Map<number, Member[]>();
    for (const { from, questionId } of this.deskOf(me).asked) {
      if (me.answers.has(questionId) || !this.world.relations.canMeet(me, from)) {
        continue;
      }
      byId.set(questionId, [...(byId.get(questionId) ?? []), from]);
    }
    return [...byId].flatMap(([id, from]) => {
      const question = Questions.withId(id);
      return question ? [{ question, from }] : [];
    });
  }

  ignore(me: Account, { id }: Question): void {
    const desk = this.deskOf(me);
    desk.asked = desk.asked.filter(({ questionId }) => questionId !== id);
  }

  /** Has asked this member enough for today. */
  hasAskedEnough(me: Account, other: Member): boolean {
    const today = this.today();
    const asked = this.deskOf(me).asking.filter(({ to, day }) => to === other && day === today);
    return asked.length >= ASKED_PER_DAY;
  }

  /**
   * Questions that the other hasn't answered and `me` hasn't asked. Those that `me` has answered
   * come first.
   */
  toAsk(me: Account, other: Member): Question[] {
    const asked = this.deskOf(me)
      .asking.filter(({ to }) => to === other)
      .map(({ questionId }) => questionId);
    const open = questions.filter(({ id }) => !other.answers.has(id) && !asked.includes(id));
    const isMine = ({ id }: Question) => me.answers.has(id);
    return [...open.filter(isMine), ...open.filter((question) => !isMine(question))];
  }

  /** Asks the other; members of the community answer after a moment, and the match score moves. */
  ask(me: Account, other: Member, question: Question): void {
    this.deskOf(me).asking.push({ to: other, questionId: question.id, day: this.today() });
    this.receive(other, me, question);
    if (isAccount(other) || other.manner !== "answers") {
      return;
    }
    const at = this.world.clock.now() + ANSWER_AFTER_SECONDS;
    this.world.agenda.at(at, () => this.answer(other, question));
  }

  /** Somebody wants to know the member's answer. */
  receive(me: Member, from: Member, { id }: Question, at = this.world.clock.now()): void {
    const { asked } = this.deskOf(me);
    if (asked.some((each) => each.from === from && each.questionId === id)) {
      return;
    }
    asked.push({ from, questionId: id });
    this.world.activity.add(me, { kind: "askquestion", from, questionId: id, at });
  }

  private answer(member: Member, { id, answers }: Question): void {
    const random = new Random(`answer ${member.id} ${id}`);
    const answer = random.whole(1, answers.length);
    const accepted = [...new Set([answer, random.whole(1, answers.length)])];
    const given = { answer, accepted, importance: 2, explanation: "", isPrivate: false };
    member.answers.set(id, given);
  }

  private today(): number {
    return Math.floor(this.world.clock.now() / DAY_SECONDS);
  }

  private deskOf(member: Member): Desk {
    const desk = this.desks.get(member) ?? {
      asked: [],
      skipped: new Set(),
      readsAbout: null,
      asking: [],
    };
    this.desks.set(member, desk);
    return desk;
  }
}
