/*
 * Once loadFeatures has registered the classes, these tests look them up by name. Managers, taken
 * from their file names, must stand in the loading order or in the short list of exceptions, and a
 * screen must be found by its exact name only.
 */
import { beforeAll, expect, test } from 'vitest';
import { Manager } from './core/Manager.ts';
import { ManagerLoader } from './core/ManagerLoader.ts';
import { findClass, requireModule } from './core/requireModule.ts';
import { loadFeatures } from './features.ts';

beforeAll(loadFeatures);

/** Nobody waits for them, and they remember nothing. */
const UNORDERED = ['mgrStory', 'mgrWordFilter'];

test('every manager has a place in the order in which they load', () => {
  // Only the paths are used, so no module is loaded here.
  const files = Object.keys(
    import.meta.glob('./{*,ui/*,render/*,people/*,features/*}/mgr*.ts'),
  ).filter((file) => !file.includes('test'));
  const managers = files
    .map((file) => file.slice(file.lastIndexOf('/') + 1, -'.ts'.length))
    .filter((name) => findClass(name)?.prototype instanceof Manager);
  // An empty list would pass the next check without testing anything, for example if the folders
  // in the pattern moved.
  expect(managers.length).toBeGreaterThan(0);
  expect(
    managers.filter((name) => !ManagerLoader.order.includes(name) && !UNORDERED.includes(name)),
  ).toEqual([]);
});

test.each(['CustomDIYPartHangings', 'CustomRoomPartTypeWing', 'PanelPreviewGuess'])(
  '%s shares a class with others of its kind',
  (name) => {
    expect(requireModule(name)).toBeDefined();
  },
);

test('screens are found by their names, to the letter, and others are not', () => {
  expect(requireModule('PanelMain')?.name).toBe('PanelMain');
  for (const name of ['panelmain', ' PanelMain', 'PanelBase', 'mgrSdk', 'toString']) {
    expect(requireModule(name)).toBeUndefined();
  }
});
