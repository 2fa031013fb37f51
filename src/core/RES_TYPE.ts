/** The kinds of files, each by the name of what reads it in the engine's `Loader`. */
export const RES_TYPE = {
  /** Compressed files arrive unpacked. */
  BUFFER: 'bytes',
  TEXT: 'text',
  JSON: 'json',
  /** For the interface. */
  IMAGE: 'image',
  SOUND: 'sound',
  PREFAB3D: 'model',
  /** For models. */
  TEXTURE2D: 'texture',
  /** All that lies around a scene. */
  TEXTURECUBE: 'cube',
  ANIMATIONCLIP: 'clip',
} as const;

export type RES_TYPE = (typeof RES_TYPE)[keyof typeof RES_TYPE];
