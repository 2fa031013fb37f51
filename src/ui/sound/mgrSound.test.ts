import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { db } from '../../core/db.ts';
import { FileRecord } from '../../core/FileRecord.ts';
import { Logger } from '../../core/Logger.ts';
import { Sound } from '../../engine/Sound.ts';
import { mgrSound } from './mgrSound.ts';

const [HOME, TAP, HELLO, BYE] = [1, 101, 201, 202];
const row = (id: number, type: number) => ({ id, fileName: `${id}.mp3`, type });

const volumes = vi.spyOn(Sound, 'setVolumes').mockImplementation(() => {});
const music = vi.spyOn(Sound, 'music').mockImplementation(() => {});
const play = vi.spyOn(Sound, 'play').mockResolvedValue();
const stop = vi.spyOn(Sound, 'stop').mockImplementation(() => {});

beforeEach(() => {
  const rows = [row(HOME, 1), row(TAP, 2), row(HELLO, 3), row(BYE, 3)];
  economy.begin({ sound_db: Object.fromEntries(rows.map((one) => [one.id, one])) });
  mgrSound.loadRecord();
  vi.clearAllMocks();
});

const heard = () => volumes.mock.lastCall;

test('a pause ends with the last who wanted it, and never changes what the player chose', () => {
  mgrSound.soundEnabled = false;
  mgrSound.pauseSound('video');
  mgrSound.pauseSound('video');
  mgrSound.pauseMusic('film');
  expect(heard()).toEqual([0, 0]);
  expect([mgrSound.musicEnabled, mgrSound.soundEnabled]).toEqual([true, false]);
  // The player closes the game while the video runs.
  economy.restart();
  expect(FileRecord.getData('sound')).toEqual({ musicVolume: 1, effectVolume: 0 });

  mgrSound.resumeSound('video');
  expect(heard()).toEqual([0, 0]);
  mgrSound.resumeMusic('film');
  expect(heard()).toEqual([1, 0]);
});

test('what is switched off in a pause stays off after it', () => {
  mgrSound.pauseSound();
  mgrSound.musicEnabled = false;
  mgrSound.resumeSound();
  expect(heard()).toEqual([0, 1]);
});

test('the table says whether it is music, also of what code calls by name', () => {
  const fileName = 'res/sounds/garden.mp3';
  economy.begin({
    sound_db: { [HOME]: row(HOME, 1), 2: { id: 2, fileName, type: 1 }, [TAP]: row(TAP, 2) },
  });
  mgrSound.play(HOME);
  mgrSound.play('garden');
  mgrSound.play(TAP, true);
  mgrSound.play('coin');
  mgrSound.play(999);
  expect(music.mock.calls).toEqual([['1.mp3'], [fileName]]);
  expect(play.mock.calls).toEqual([
    ['101.mp3', { loop: true, onEnd: undefined }],
    ['res/sounds/coin.mp3', { loop: false, onEnd: undefined }],
  ]);
});

test('a sound that many ask for does not rattle', () => {
  for (const seconds of [0, 0.05, 0.1]) {
    economy.wait(seconds);
    mgrSound.playSoundIfTimeout(TAP, 'default_click', 0.1);
  }
  expect(play).toHaveBeenCalledTimes(2);
});

test('the last voice to speak is heard, also if another one was loaded first', async () => {
  let arrive = () => {};
  const recording = {} as never;
  vi.spyOn(Sound, 'load')
    .mockReturnValueOnce(new Promise((done) => (arrive = () => done(recording))))
    .mockResolvedValue(recording);
  const slow = mgrSound.playTalk(HELLO);
  await mgrSound.playTalk(BYE);
  arrive();
  await slow;
  expect(stop.mock.calls).toEqual([['201.mp3']]);
  expect(play.mock.calls).toEqual([['202.mp3']]);
});

test('a tap on the loading screen sounds before the tables are there', () => {
  const { _allDbs } = db;
  db._allDbs = undefined;
  try {
    mgrSound.play('tap');
    mgrSound.play(TAP);
  } finally {
    db._allDbs = _allDbs;
  }
  expect(play.mock.calls.map(([sound]) => sound)).toEqual(['res/sounds/tap.mp3', String(TAP)]);
  expect(Logger.error).not.toHaveBeenCalled();
});
