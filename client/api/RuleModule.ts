import { listOf, mapOf } from "../model/fieldTypes";
import { Rule, RuleDefinition } from "../model/rules";
import { BaseApiModule } from "./BaseApiModule";
import { RuleCache } from "./cache/RuleCache";

/** What the member may do, and what happens when they may not. */
export class RuleModule extends BaseApiModule {
  /** What the member may do towards another. */
  static get(userid: number) {
    return this._call({
      method: "user.getRules",
      returns: listOf(Rule),
      types: { userid: Number },
      params: { userid },
      cache: RuleCache.persons.of(userid),
    });
  }

  static getSelf() {
    return this._call({
      method: "user.getOwnRules",
      returns: listOf(Rule),
      cache: RuleCache.own,
    });
  }

  /** Null when it can't be loaded: then nothing is forbidden. */
  static async getRuleFile() {
    try {
      return await this._call({
        method: "user.getRuleFile",
        returns: mapOf(RuleDefinition),
        cache: RuleCache.file,
      });
    } catch (error) {
      console.error("Could not get the rule file", error);
      return null;
    }
  }

  static deleteSelf(): Promise<boolean> {
    return RuleCache.own.delete();
  }

  static deleteSelfAndAllPersons(): Promise<boolean> {
    return RuleCache.deleteOwnAndPersons();
  }
}
