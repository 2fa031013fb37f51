/** Whatever tests ask of the running game. */
const files = import.meta.glob<object>([
  '../src/Main.ts',
  '../src/core/{FileRecord,Global,SDKBridge,requireModule}.ts',
  '../src/engine/{Clock,Loop,Sound,Stage}.ts',
  '../src/sdk/cConfig.ts',
  '../src/ui/Director.ts',
  '../src/devtools/tryout/main.ts',
  '../tools/bench/remains.ts',
]);

export const load = (file: string) => files[`../${file}.ts`]();
