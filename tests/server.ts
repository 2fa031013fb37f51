import { rmSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { TestProject } from 'vitest/node';
import { saveServer } from '../tools/server/saveServer.ts';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where `tests/server.ts` listens. */
    server: string;
    /** The port at which editors keep what they have tuned, for the games that begin after that. */
    saver: number;
  }
}

/** What a request gets: a status and a text, no answer at all, or a line that breaks half way. */
export type Reply = { status?: number; text?: string } | 'silence' | 'half';

/** A request as it arrived: the rest of its address, its headers, and its body as bytes in hex. */
export interface Heard {
  method: string;
  path: string;
  headers: Record<string, string>;
  hex: string;
}

interface Desk {
  replies: Reply[];
  heard: Heard[];
}

/**
 * A real server on this machine for whatever talks to one. Each test has a desk of its own, sees
 * what was asked there and says beforehand what comes back (see `Peer`).
 */
export default async function setup(project: TestProject) {
  const desks = new Map<string, Desk>();
  const server = createServer((request, response) => void serve(desks, request, response));
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  project.provide('server', `http://127.0.0.1:${(server.address() as AddressInfo).port}`);

  process.env.TUNED_IN = '.cache/tried';
  const saver = await saveServer(0, process.env.TUNED_IN, () => {});
  project.provide('saver', saver.port);

  return async () => {
    server.closeAllConnections();
    server.close();
    await saver.close();
    rmSync('.cache/tried', { recursive: true, force: true });
  };
}

async function serve(desks: Map<string, Desk>, request: IncomingMessage, response: ServerResponse) {
  const [, name = '', path = ''] = /^\/([^/?]*)(.*)$/.exec(request.url ?? '') ?? [];
  const desk = desks.get(name) ?? { replies: [], heard: [] };
  desks.set(name, desk);
  // The tests' page comes from another port.
  response.setHeader('Access-Control-Allow-Origin', '*');
  response.setHeader('Access-Control-Allow-Headers', '*');
  if (request.method === 'OPTIONS') return void response.end();

  const bytes = Buffer.concat(await request.toArray());
  if (path === '/replies') {
    desk.replies = JSON.parse(bytes.toString()) as Reply[];
    return void response.end();
  }
  if (path === '/heard') return void response.end(JSON.stringify(desk.heard));

  const headers = request.headers as Record<string, string>;
  desk.heard.push({ method: request.method ?? '', path, headers, hex: bytes.toString('hex') });
  answer(response, (desk.replies.length > 1 ? desk.replies.shift() : desk.replies[0]) ?? {});
}

function answer(response: ServerResponse, reply: Reply) {
  if (reply === 'silence') return;
  if (reply === 'half') {
    response.writeHead(200, { 'Content-Length': 1000 });
    response.write('{"half":', () => response.destroy());
    return;
  }
  response.statusCode = reply.status ?? 200;
  response.end(reply.text ?? '');
}
