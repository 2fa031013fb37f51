import { beforeEach, expect, test } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { registerClass } from '../../core/requireModule.ts';
import type { Decoration } from './Decoration.ts';
import { mgrMainDec } from './mgrMainDec.ts';

const set: Decoration = {
  modelIds: [{ modelId: 'lanterns', point: 'point1' }],
  willHideNames: ['qianjing_1'],
  cameraParam: {
    fov: 45,
    distance: 3.6,
    rotation: { x: -7, y: 0, z: 0 },
    offset: { x: 0, y: 0.55, z: 0 },
  },
};

class Party {
  static kept?: Decoration;
  static isHavedMainDecoration = () => this.kept !== undefined;
  static getMainDecoration = () => this.kept;
}

beforeEach(() => {
  economy.begin({});
  registerClass('mgrFlowerCelebration', Party);
  Party.kept = undefined;
  mgrMainDec.loadRecord();
});

test('Home stays as it is until she keeps something of a party, which is still there the next day', () => {
  mgrMainDec.goNextDec();
  expect(mgrMainDec.getCurDec().cameraParam.distance).toBe(3.55);

  Party.kept = set;
  expect(mgrMainDec.getCurDec().modelIds).toEqual([]);
  mgrMainDec.goNextDec();
  expect(mgrMainDec.getCurDec()).toBe(set);
  economy.restart();
  mgrMainDec.loadRecord();
  expect(mgrMainDec.getCurDec()).toBe(set);
  mgrMainDec.goNextDec();
  expect(mgrMainDec.getCurDec().modelIds).toEqual([]);
});

test('A player whose decoration is gone from the game sees the plain terrace', () => {
  mgrMainDec.setDecIndex(1);
  expect(mgrMainDec.getCurDec().willHideNames).toEqual([]);
});
