import { guard } from '../../engine/guard.ts';
import { CVSDK } from '../CVSDK.ts';
import { CVTimer } from '../CVTimer.ts';
import { random } from './numbers.ts';
import { stringToByte } from './texts.ts';

/** Ends with exactly one call of `success` or `fail`. */
interface Request<Answer = string> {
  url: string;
  timeoutMillisecond: number;
  success?: (answer: Answer) => void;
  /** Gets the status, `timeout`, or what else went wrong. */
  fail?: (reason: string) => void;
}

/** The server that reads scrambled texts must know this number. */
const SCRAMBLER = 113;

export function httpGet(request: Request) {
  void send('httpGet', request, {}, (text) => text);
}

export function httpPost(request: Request & { postData: string; contentType?: string }) {
  const { postData, contentType = 'application/x-www-form-urlencoded;charset=utf-8' } = request;
  const headers = { 'Content-Type': contentType };
  void send('httpPost', request, { method: 'POST', headers, body: postData }, (text) => text);
}

/** Hides a text from a passing glance, not from an enemy. */
export function httpPostEncryption(request: Request & { postString: string }) {
  const bytes = Uint8Array.from(stringToByte(request.postString));
  const key = bytes.length % SCRAMBLER || SCRAMBLER;
  const body = bytes.map((byte) => byte ^ key);
  const headers = { isEncrypt: '1' };
  void send('httpPost', request, { method: 'POST', headers, body }, (text) => text);
}

/**
 * For servers that wrap their data in a call, to be loaded as a script. We only read the data, so
 * nobody else's code runs in our page.
 */
export function httpJsonp(request: Request<unknown> & { data?: Record<string, unknown> }) {
  if (!request?.url) throw new Error('参数不合法');
  const data = (request.data ??= {});
  data.callback = `jsonp_${random(1000000)}`;
  const query = Object.entries(data)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`);
  const url = `${request.url}?${query.join('&')}`;
  void send('httpJsonp', { ...request, url }, {}, (text) =>
    JSON.parse(text.slice(text.indexOf('(') + 1, text.lastIndexOf(')'))),
  );
}

async function send<Answer>(
  operation: string,
  { url, timeoutMillisecond, success, fail }: Request<Answer>,
  init: RequestInit,
  read: (text: string) => Answer,
) {
  const line = new AbortController();
  const timer = CVTimer.callLater(timeoutMillisecond / 1000, () => line.abort());
  let report: () => void;
  try {
    const response = await fetch(url, { ...init, signal: line.signal });
    const { status } = response;
    if (status === 200) {
      const answer = read(await response.text());
      report = () => success?.(answer);
    } else {
      CVSDK.console.warn(`CVTools.${operation} on error:`, status);
      report = () => fail?.(String(status));
    }
  } catch (error) {
    report = () => fail?.(line.signal.aborted ? 'timeout' : `on error :${error}`);
  }
  timer.stop();
  guard(report);
}
