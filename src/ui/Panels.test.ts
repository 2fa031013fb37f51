import { expectTypeOf, test } from 'vitest';
import type { Given } from './Panels.ts';

/** The compiler looks whether these are so. */
test('nobody opens a screen without what it needs to know', () => {
  type Opening<Name extends 'PanelWait' | 'PanelRandomName' | 'PanelGuide'> = Given<Name, never>;
  expectTypeOf<[]>().toExtend<Opening<'PanelWait'>>();
  expectTypeOf<[{ fOnClose(): void }]>().toExtend<Opening<'PanelWait'>>();
  expectTypeOf<[]>().toExtend<Opening<'PanelRandomName'>>();
  expectTypeOf<[{ callback: string }]>().not.toExtend<Opening<'PanelRandomName'>>();
  expectTypeOf<[]>().not.toExtend<Opening<'PanelGuide'>>();
});
