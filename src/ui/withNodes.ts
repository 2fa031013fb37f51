type Class<T = object> = new (...args: any[]) => T;
type Fields<Nodes extends Record<string, Class>> = {
  readonly [
    Name in keyof Nodes as Name extends `${'CC' | 'cc'}_${infer Field}` ? Field : never
  ]: InstanceType<Nodes[Name]>;
};

/** A view class with one typed field for each of its layout's nodes: `CC_listSeed: List` becomes `this.listSeed`. */
export function withNodes<
  View extends Class<{ exportNodeNames: Record<string, string> }>,
  Nodes extends Record<`${'CC' | 'cc'}_${string}`, Class>,
>(View: View, nodes: Nodes) {
  const names = Object.fromEntries(
    Object.entries<Class>(nodes).map(([name, kind]) => [name, kind.name]),
  );
  class ViewWithNodes extends View {
    override exportNodeNames = names;
  }
  return ViewWithNodes as unknown as new (
    ...args: ConstructorParameters<View>
  ) => InstanceType<View> & Fields<Nodes>;
}
