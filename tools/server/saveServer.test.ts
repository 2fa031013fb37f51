import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { WebSocket } from 'ws';
import { SeasionWS } from '../../src/devtools/SeasionWS.ts';
import { readTuned } from '../tables/assets/tuned.ts';
import { saveServer } from './saveServer.ts';

async function open(origin = 'http://localhost:5240') {
  const folder = mkdtempSync(join(tmpdir(), 'tuned-'));
  const server = await saveServer(0, folder, () => {});
  const socket = new WebSocket(`ws://127.0.0.1:${server.port}`, { origin });
  onTestFinished(async () => {
    socket.terminate();
    await server.close();
    rmSync(folder, { recursive: true });
  });
  const seasion = new SeasionWS();
  seasion.setSocket(socket as unknown as globalThis.WebSocket);
  const heard: unknown[] = [];
  seasion.on('data', (message) => heard.push(message));
  const isOpen = await new Promise((done) => {
    socket.on('open', () => done(true)).on('error', () => done(false));
  });
  const keep = (filePath: string, data: unknown) =>
    seasion.write({ route: 'keepInFile', data: { filePath, data } });
  return { folder, isOpen, keep, heard };
}

test('what a developer has tuned stays in the next build, and all else follows the content', async () => {
  const { folder, keep } = await open();
  const springs = readTuned('springs', folder);
  const [id, other] = Object.keys(springs);
  const bones = springs[id] as { gBoneConfig: { gravity: number } };
  bones.gBoneConfig.gravity = 0.25;
  delete springs[other];
  keep('res/cfg/dynamicBone.json', springs);

  const file = join(folder, 'tuned/springs.json');
  await expect.poll(() => existsSync(file)).toBe(true);
  expect(JSON.parse(readFileSync(file, 'utf8'))).toEqual({
    [id]: { gBoneConfig: { gravity: 0.25 } },
    [other]: null,
  });
  expect(readTuned('springs', folder)).toEqual(springs);

  // As it was: nothing has to be kept any more.
  keep('res/cfg/dynamicBone.json', readTuned('springs', '/nowhere'));
  await expect.poll(() => existsSync(file)).toBe(false);
});

test('the game can write nothing but its settings', async () => {
  const { folder, keep, heard } = await open();
  const wishes = ['res/../../evil.json', 'package.json', 'toString'];
  for (const path of wishes) keep(path, { a: 1 });
  keep('res/cfg/dynamicBone.json', 'a text');
  await expect.poll(() => heard).toHaveLength(4);
  expect(heard[0]).toEqual({ route: 'fault', data: expect.stringContaining(wishes[0]) });
  expect(readdirSync(folder)).toEqual([]);
});

test('pages of others are not let in', async () => {
  expect((await open('https://example.com')).isOpen).toBe(false);
  expect((await open('http://localhost.example.com')).isOpen).toBe(false);
});
