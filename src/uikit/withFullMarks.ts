const FULL: Record<string, string> = { ',': '，', '!': '！', '?': '？', ':': '：', ';': '；' };
const HALF = /([\u4e00-\u9fff》】”](?:\[\/color\])?)([,!?:;]) ?/g;

/** The same marks in all texts: as wide as a letter after Chinese words, and × before an amount. */
export const withFullMarks = (text: string) =>
  text
    .replace(HALF, (_, before: string, mark: string) => before + FULL[mark])
    .replace('。。', '……')
    .replace(/^[x*](?=\d)/, '×');
