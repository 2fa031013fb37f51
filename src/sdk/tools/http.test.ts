import { beforeEach, expect, test, vi } from 'vitest';
import { Peer } from '../../../tests/Peer.ts';
import type { Reply } from '../../../tests/server.ts';
import { CVTools } from '../CVTools.ts';

beforeEach(() => void vi.spyOn(console, 'warn').mockReturnValue());

/** How a request ended. A second ending would still come while we wait. */
function endOf<Request>(send: (request: Request) => void, request: Partial<Request>) {
  const ends: string[] = [];
  return new Promise<string[]>((done) => {
    const end = (how: string) => (answer: unknown) => {
      ends.push(`${how}: ${typeof answer === 'string' ? answer : JSON.stringify(answer)}`);
      setTimeout(() => done(ends), 30);
    };
    const asked = { timeoutMillisecond: 60_000, success: end('success'), fail: end('fail') };
    send({ ...asked, ...request } as Request);
  });
}

test.each<{ title: string; reply: Reply; end: RegExp; timeoutMillisecond?: number }>([
  { title: 'an answer', reply: { text: '花' }, end: /^success: 花$/ },
  { title: 'no such page', reply: { status: 404, text: 'no' }, end: /^fail: 404$/ },
  { title: 'silence', reply: 'silence', end: /^fail: timeout$/, timeoutMillisecond: 50 },
  { title: 'a line that breaks', reply: 'half', end: /^fail: on error :/ },
])('$title ends a request once', async ({ reply, end, timeoutMillisecond = 60_000 }) => {
  const peer = new Peer();
  await peer.answers(reply);
  const ends = await endOf(CVTools.httpGet, { url: peer.url, timeoutMillisecond });
  expect(ends).toEqual([expect.stringMatching(end)]);
});

test('a form arrives as it was written, a scrambled text as bytes', async () => {
  const peer = new Peer();
  await endOf(CVTools.httpPost, { url: `${peer.url}/a`, postData: 'a=花+b' });
  await endOf(CVTools.httpPostEncryption, { url: `${peer.url}/b`, postString: 'ab花' });
  await endOf(CVTools.httpPostEncryption, { url: `${peer.url}/c`, postString: '' });

  const [form, scrambled, empty] = await peer.heard();
  expect(form).toMatchObject({
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded;charset=utf-8' },
    hex: '613de88ab12b62',
  });
  // Five bytes, so each of them is mixed with 5.
  expect(scrambled).toMatchObject({ headers: { isencrypt: '1' }, hex: '6467ed8fb4' });
  expect(empty).toMatchObject({ headers: { isencrypt: '1' }, hex: '' });
});

test('wrapped data is read, and code that comes instead is not run', async () => {
  const peer = new Peer();
  await peer.answers({ text: 'jsonp_7({"gold":[1]});' }, { text: 'globalThis.hacked = (1, 2)' });
  const request = { url: peer.url, data: { id: '花', nothing: null } };
  expect(await endOf(CVTools.httpJsonp, request)).toEqual(['success: {"gold":[1]}']);
  expect((await peer.heard())[0].path).toMatch(/^\?id=%E8%8A%B1&callback=jsonp_\d+$/);

  expect(await endOf(CVTools.httpJsonp, request)).toEqual([
    expect.stringMatching(/^fail: on error :/),
  ]);
  expect(globalThis).not.toHaveProperty('hacked');
  expect(() => CVTools.httpJsonp({ url: '', timeoutMillisecond: 1 })).toThrow('参数不合法');
});
