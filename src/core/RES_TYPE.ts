/** The kinds of files, each by the name of what reads it in `GameFiles`. */
export const RES_TYPE = {
  /** Compressed files arrive unpacked. */
  BUFFER: 'bytes',
  TEXT: 'text',
  JSON: 'json',
  /** A layout, as it is written. */
  PREFAB2D: 'json',
  /** For the interface. */
  IMAGE: 'image',
  /** Many pictures in one. Each of them is an `IMAGE`, too. */
  ATLAS: 'image',
  SOUND: 'sound',
  PREFAB3D: 'model',
  /** They only come in models. */
  MESH: 'model',
  MATERIAL: 'model',
  /** For models. */
  TEXTURE2D: 'texture',
  /** All that lies around a scene. */
  TEXTURECUBE: 'cube',
  ANIMATIONCLIP: 'clip',
} as const;

export type RES_TYPE = (typeof RES_TYPE)[keyof typeof RES_TYPE];
