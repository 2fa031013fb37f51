import { tell } from '../engine/guard.ts';

/** @public */
export enum CVErrorRuleLogic {
  /** A single operand. */
  ordinary,
  /** Any of its rules. */
  or,
  /** All of its rules. */
  with,
  /** Makes no sense and matches nothing. */
  error,
}

const COMPARISON = /^this\.([^=!<>]+)(==|!=|>=|<=|>|<)(.+)$/;
const COMPARE: Record<string, (left: number, right: number) => boolean> = {
  '>=': (left, right) => left >= right,
  '<=': (left, right) => left <= right,
  '>': (left, right) => left > right,
  '<': (left, right) => left < right,
};

/**
 * One rule by which a channel's error finds its text, such as `code||errCode`. An operand is `*`, a
 * literal, a pattern between slashes, or a comparison such as `this.code>=500`. Rules arrive over
 * the line, so nothing in them is ever run.
 */
export class CVErrorRuleItem {
  logic = CVErrorRuleLogic.ordinary;
  /** The operand of an ordinary rule. */
  rule: string | null = null;
  rules: CVErrorRuleItem[] = [];

  constructor(readonly ruleString: string | null) {
    const text = withoutBrackets((ruleString ?? '').replace(/\s/g, ''));
    const { operands, operators } = split(text);
    if (!text || operators.size > 1) {
      this.logic = CVErrorRuleLogic.error;
    } else if (operators.size === 0) {
      this.rule = operands[0] ?? null;
    } else {
      this.logic = operators.has('|') ? CVErrorRuleLogic.or : CVErrorRuleLogic.with;
      this.rules = operands.map((operand) => new CVErrorRuleItem(operand));
    }
  }

  get isWildcard() {
    return this.rule === '*';
  }

  complianceTheRules(key: unknown, data?: unknown): boolean {
    switch (this.logic) {
      case CVErrorRuleLogic.ordinary:
        return this.judgmentStandard(key, data);
      case CVErrorRuleLogic.or:
        return this.rules.some((rule) => rule.complianceTheRules(key, data));
      case CVErrorRuleLogic.with:
        return this.rules.every((rule) => rule.complianceTheRules(key, data));
      default:
        return false;
    }
  }

  judgmentStandard(key: unknown, data?: unknown): boolean {
    const { rule } = this;
    if (!rule) return false;
    return this.isWildcard || isSame(key, rule) || isFound(rule, key) || isTrueOf(rule, data);
  }
}

/** `(a||b)` says the same as `a||b`; `(a)||(b)` must stay as it is. */
function withoutBrackets(text: string): string {
  if (!text.startsWith('(')) return text;
  let depth = 0;
  for (let index = 0; index < text.length; index++) {
    if (text[index] === '(') depth++;
    if (text[index] === ')') depth--;
    if (depth === 0) return index < text.length - 1 ? text : withoutBrackets(text.slice(1, -1));
  }
  return text;
}

/** The operands outside of all brackets, and by which signs they are joined. */
function split(text: string) {
  const operands = [''];
  const operators = new Set<string>();
  let depth = 0;
  for (let index = 0; index < text.length; index++) {
    const letter = text.charAt(index);
    if (letter === '(') depth++;
    if (letter === ')') depth--;
    if (depth !== 0 || (letter !== '|' && letter !== '&')) {
      operands[operands.length - 1] += letter;
    } else if (text.charAt(index + 1) === letter) {
      operators.add(letter);
      operands.push('');
      index++;
    }
  }
  if (operators.size > 0 && !operands.at(-1)) operands.pop();
  return { operands, operators };
}

function isSame(key: unknown, literal: string) {
  return typeof key === 'number' ? key === numberOf(literal) : key === literal;
}

function isFound(rule: string, key: unknown) {
  if (rule.length < 3 || !rule.startsWith('/') || !rule.endsWith('/')) return false;
  try {
    return new RegExp(rule.slice(1, -1)).test(String(key));
  } catch (error) {
    tell(error);
    return false;
  }
}

function isTrueOf(rule: string, data: unknown) {
  if (!data || !/[=<>]/.test(rule)) return false;
  const [, field = '', sign = '', literal = ''] = COMPARISON.exec(rule) ?? [];
  if (!sign) {
    tell(`CVErrorRuleItem.judgmentStandard 无法识别的比较: ${rule}`);
    return false;
  }

  const value = new Map<string, unknown>(Object.entries(data)).get(field);
  const wanted = literal.replace(/^(['"])(.*)\1$/, '$2');
  const [left, right] = [numberOf(value), numberOf(wanted)];
  if (sign in COMPARE) return COMPARE[sign]?.(left, right) ?? false;

  const areNumbers = !Number.isNaN(left) && !Number.isNaN(right);
  const isEqual = areNumbers ? left === right : String(value ?? '') === wanted;
  return isEqual === (sign === '==');
}

/** Nothing at all is no number here, least of all 0. */
function numberOf(value: unknown) {
  return typeof value === 'number' || (typeof value === 'string' && value) ? Number(value) : NaN;
}
