/** What hosts of small games offer in place of a page, as far as this game uses it. */
export interface HostApi {
  getSystemInfoSync(): { windowWidth: number; windowHeight: number; pixelRatio: number };

  /** The first one is the screen. */
  createCanvas(): HTMLCanvasElement;
  createImage(): HTMLImageElement;
  /** Gives the name by which the letters can be used. */
  loadFont(file: string): string | null;
  createWebAudioContext?(): AudioContext;

  onTouchStart(listener: (event: HostTouchEvent) => void): void;
  onTouchMove(listener: (event: HostTouchEvent) => void): void;
  onTouchEnd(listener: (event: HostTouchEvent) => void): void;
  onTouchCancel(listener: (event: HostTouchEvent) => void): void;
  onShow(listener: () => void): void;
  onHide(listener: () => void): void;

  /** For text fields, where there is a keyboard. */
  showKeyboard?(how: {
    defaultValue: string;
    maxLength: number;
    multiple: boolean;
    confirmHold: boolean;
    confirmType: 'done';
  }): void;
  hideKeyboard?(request: object): void;
  onKeyboardInput?(listener: KeyboardListener): void;
  offKeyboardInput?(listener: KeyboardListener): void;
  onKeyboardComplete?(listener: KeyboardListener): void;
  offKeyboardComplete?(listener: KeyboardListener): void;

  getStorageSync(key: string): unknown;
  setStorageSync(key: string, value: string): void;
  removeStorageSync(key: string): void;

  /** Where the game may write. */
  env: { USER_DATA_PATH: string };
  getFileSystemManager(): {
    readFile(request: Answers<{ data: ArrayBuffer }> & { filePath: string }): void;
    writeFile(request: Answers<object> & { filePath: string; data: ArrayBuffer }): void;
    unlink(request: { filePath: string }): void;
  };
  /** Fetches a part of the game that was left on the server, once. */
  loadSubpackage(request: Answers<object> & { name: string }): void;
  request(
    request: Answers<{ statusCode: number; data: ArrayBuffer }> & {
      url: string;
      method: string;
      header?: object;
      data?: unknown;
      responseType: 'arraybuffer';
    },
  ): void;
}

type KeyboardListener = (told: { value: string }) => void;

export interface HostTouchEvent {
  changedTouches: { identifier: number; clientX: number; clientY: number }[];
}

interface Answers<Result> {
  success?(result: Result): void;
  fail?(problem: { errMsg: string }): void;
}

/** Asks the host for something as one asks in a page. */
export const ask = <Result>(start: (answers: Answers<Result>) => void) =>
  new Promise<Result>((success, refuse) => {
    start({ success, fail: ({ errMsg }) => refuse(new Error(errMsg)) });
  });
