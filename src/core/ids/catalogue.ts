type Digit = '0' | '1' | '2' | '3' | '4' | '5' | '6' | '7' | '8' | '9';

/** `Main Camera` is called `Main_Camera` in code, and `11001` is `_11001`. */
type NameOf<Id extends string> = Id extends `${infer Start} ${infer End}`
  ? NameOf<`${Start}_${End}`>
  : Id extends `${Digit}${string}`
    ? `_${Id}`
    : Id;

/** Gives each id a name by which code finds it, so that the compiler knows a misspelt one. */
export function catalogue<const Id extends string>(...ids: Id[]) {
  const named = ids.map((id) => [id.replaceAll(' ', '_').replace(/^(?=\d)/, '_'), id]);
  return Object.fromEntries(named) as { readonly [Each in Id as NameOf<Each>]: Each };
}

/** For names that a table holds or code puts together, such as `pz` and a level. */
export function idByName(ids: Record<string, string>, name: string): string | undefined {
  return Object.hasOwn(ids, name) ? ids[name] : undefined;
}
