import { Vector4, type Material } from 'three';
import { Logger } from '../../core/Logger.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import type { GameMaterial } from './GameMaterial.ts';

type Setting = number | boolean | readonly number[] | string | null | undefined;

/**
 * How a surface looks: what the properties of its toon material are set to, in this order. Lists are
 * colours and places, and `url://` with a path is a picture.
 */
export type MaterialSet = Record<string, Setting>;

const URL = 'url://';
/** They are no amounts: there is nothing between two of them. */
const CHOICES = ['renderMode', 'renderQueue'];

/** What each material was last asked to show. Pictures from before a newer wish come too late. */
const wishes = new WeakMap<Material, MaterialSet>();

/** What a surface looks like that nobody has tuned. */
export const defaultSet = (): MaterialSet => ({
  albedoColor: [1, 1, 1, 1],
  shadowRange: 0.5,
  shadowIntensity: 1,
  shadowColor: [0, 0, 0, 1],
  shadowBoundary: 0.5,
  specularRange: 0,
  specularIntensity: 0,
  specularColor: [1, 1, 1, 1],
  secondShadowRange: 0,
  secondShadowIntensity: 1,
  secondShadowBoundary: 0,
  secondShadowColor: [1, 1, 1, 1],
  EdgeHightRange: 0,
  EdgeHightBoundary: 0,
  EdgeHightColor: [1, 1, 1, 1],
  EdgeHightIntensity: 1,
  renderMode: 1,
  alpha: 1,
  normalTextureScale: 0,
  detailNormalTexture: undefined,
  detailNormalTextureScale: 1,
  detailNormalTextureTillingOffset: [1, 1, 0, 0],
  smoothness: 0,
  metallic: 0,
});

/** Puts a set on a material. Pictures follow as soon as they are there. */
export function fill(material: Material, set: MaterialSet) {
  const wished = wishes.get(material) ?? {};
  wishes.set(material, wished);
  for (const [name, value] of Object.entries(set)) {
    if (value === undefined || value === null) continue;
    wished[name] = value;
    if (value instanceof Array) {
      // Colours cover; all others say how a picture lies.
      const last = name.endsWith('Offset') ? value[3] : 1;
      Reflect.set(material, name, new Vector4(value[0], value[1], value[2], last));
    } else if (typeof value !== 'string') {
      Reflect.set(material, name, value);
    } else if (value.startsWith(URL)) {
      fetchPicture(material, wished, name, value.slice(URL.length));
    } else {
      Logger.error(`mgrMaterial.fillMaterialData 未知数据类型key:${name} value:${value}`);
    }
  }
}

/** Shows a material between two sets, from 0 to 1. */
export function blend(material: Material, from: MaterialSet, to: MaterialSet, t: number) {
  for (const [name, start] of Object.entries(from)) {
    const end = to[name];
    if (start instanceof Array && end instanceof Array) {
      const [x, y, z, w] = start.map((part, k) => part * (1 - t) + end[k] * t);
      const vector: unknown = Reflect.get(material, name);
      if (vector instanceof Vector4) vector.set(x, y, z, w);
    } else if (typeof start === 'number' && typeof end === 'number') {
      const between = start * (1 - t) + end * t;
      Reflect.set(material, name, CHOICES.includes(name) ? (t < 1 ? start : end) : between);
    }
  }
}

function fetchPicture(material: Material, wished: MaterialSet, name: string, path: string) {
  const before: unknown = Reflect.get(material, name);
  const wish = wished[name];
  ResLoader.loadTexture2D(path, (texture) => {
    // By now the model may have gone, or shall show another picture, or has been painted on.
    const isLatest = wished[name] === wish && Reflect.get(material, name) === before;
    const isWanted = isLatest && !(material as GameMaterial).destroyed;
    if (texture && isWanted) Reflect.set(material, name, texture);
  });
}
