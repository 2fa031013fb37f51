/** All texts in which an expression is found. Nothing while that is still half written. */
export function matching<Text extends string | number>(expression: string, texts: readonly Text[]) {
  try {
    const pattern = new RegExp(expression);
    return texts.filter((text) => pattern.test(String(text)));
  } catch {
    return undefined;
  }
}
