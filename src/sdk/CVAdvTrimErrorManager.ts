import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import { CVErrorRuleItem } from './CVErrorRuleItem.ts';
import { theSdk } from './theSdk.ts';

const FALLBACK = `${CVConst.ADV_FAIL_TIP_NOAD} ${CVConst.ADV_ERR_CODE_UNKNOWN}`;

/** Finds words for the player when an ad fails, from what the channel says about the error. */
export class CVAdvTrimErrorManager {
  /** Rules are read once. */
  private static readonly trimRules = new Map<string, CVErrorRuleItem>();

  static trimErrMessage(message?: string, error?: Payload): string {
    if (!error) return message || FALLBACK;

    const code = error.code || error.errCode || CVConst.ADV_ERR_CODE_UNKNOWN;
    if (!CVConfig.isOn('i_sdk_trim_adv_err_switch')) return `${CVConst.ADV_FAIL_TIP_NOAD} ${code}`;

    const rules = CVConfig.getTable('t_sdk_trim_adv_err_object');
    const { channelName } = theSdk.manager.channelInfo;
    const text = this.getCustomMsgFromRules(rules, { [channelName]: error });
    return text ? `${text} ${code}` : message || FALLBACK;
  }

  /**
   * Walks down the rules and the data together: the keys of the rules are matched with the names of
   * the data, and further down with the values.
   */
  static getCustomMsgFromRules(rules: unknown, data: unknown): string {
    if (typeof rules === 'string') return rules;
    if (!isMap(rules) || !data) return '';

    const names = isMap(data) ? Object.keys(data) : [data];
    for (const { rule, next } of this.inOrder(rules)) {
      for (const name of names) {
        if (!rule.complianceTheRules(name, data)) continue;
        const text = this.getCustomMsgFromRules(next, isMap(data) && data[String(name)]);
        if (text) return text;
      }
    }
    return '';
  }

  /** What matches everything comes last. */
  private static inOrder(rules: Payload) {
    const all = Object.entries(rules).map(([text, next]) => ({ rule: this.ruleOf(text), next }));
    return [
      ...all.filter(({ rule }) => !rule.isWildcard),
      ...all.filter(({ rule }) => rule.isWildcard),
    ];
  }

  private static ruleOf(text: string) {
    const rule = this.trimRules.get(text) ?? new CVErrorRuleItem(text);
    this.trimRules.set(text, rule);
    return rule;
  }
}

function isMap(value: unknown): value is Payload {
  return typeof value === 'object' && value !== null;
}
