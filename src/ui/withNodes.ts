import type { NodeClass } from './ExportViewTool.ts';
import type { Class } from './withLayout.ts';

/** The nodes of a layout as fields: `CC_listSeed: List` is `listSeed`. */
export type Fields<Nodes extends Record<string, NodeClass>> = {
  readonly [
    Name in keyof Nodes as Name extends `${'CC' | 'cc'}_${infer Field}` ? Field : never
  ]: InstanceType<Nodes[Name]>;
};

/** A view class with one typed field for each of its layout's nodes: `CC_listSeed: List` becomes `this.listSeed`. */
export function withNodes<
  View extends Class<{ exportNodeNames?: Record<string, NodeClass> }>,
  Nodes extends Record<`${'CC' | 'cc'}_${string}`, NodeClass>,
>(View: View, nodes: Nodes) {
  class ViewWithNodes extends View {
    override exportNodeNames = nodes;
  }
  return ViewWithNodes as unknown as Omit<View, 'prototype'> &
    (new (...args: ConstructorParameters<View>) => InstanceType<View> & Fields<Nodes>);
}
