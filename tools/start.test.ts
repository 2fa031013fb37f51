/*
 * Runs the real start command as a child process and judges it by its output, its answers over
 * HTTP and its exit code. The second start depends on the first still running, since that one
 * holds the port.
 */
import { spawn } from 'node:child_process';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, onTestFinished, test } from 'vitest';

async function findFreePort() {
  const server = createServer().listen(0);
  const { port } = server.address() as AddressInfo;
  // The port must be free again before the game can take it.
  await new Promise((done) => server.close(done));
  return String(port);
}

/** Starts the game, and answers when its words have this in them or it has ended. */
async function start(PORT: string, expected: RegExp) {
  const game = spawn(process.execPath, ['tools/run.mjs', 'start'], {
    env: { ...process.env, PORT },
  });
  // Registered before the wait, so that the game is also killed if the test fails or times out.
  onTestFinished(() => void game.kill());
  let words = '';
  const code = await new Promise<number | null>((done) => {
    const hear = (bytes: Buffer) => {
      // Output comes in pieces that may split a sentence, so the pattern is tried on all of it so
      // far.
      words += bytes;
      if (expected.test(words)) done(null);
    };
    game.stdout.on('data', hear);
    game.stderr.on('data', hear);
    // Whichever comes first settles the promise: null for a match, the exit code for an end.
    game.on('exit', done);
  });
  return { words, code };
}

test('npm start says where to play, and serves what there is and nothing else', async () => {
  const port = await findFreePort();
  const { words } = await start(port, /Play at .*\n/);
  const address = `http://localhost:${port}/`;
  expect(words.trimEnd().split('\n').at(-1)).toBe(`Play at ${address}`);

  const statusOf = async (path: string) => (await fetch(address + path)).status;
  expect(await (await fetch(address)).text()).toContain('<title>花信谷</title>');
  expect(await statusOf('res/models/map01.glb')).toBe(200);
  expect(await statusOf('res/uipkg/main.json')).toBe(200);
  expect(await statusOf('res/models/nobody.glb')).toBe(404);

  // A developer who asks for a port gets that one or a reason.
  const second = await start(port, /never/);
  expect(second.words).toContain(`Port ${port} is already in use`);
  expect(second.code).toBe(1);
});
