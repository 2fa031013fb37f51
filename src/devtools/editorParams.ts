import { EditorType } from './EditorType.ts';

/** Something that can be changed, as the editors show it. */
export interface Param {
  /** The property that it changes. */
  name: string;
  desc: string;
  type: EditorType;
  /** Of sliders, and how many digits count. */
  range?: [least: number, most: number, digits?: number];
  options?: { desc: string; value: number }[];
  /** By their files. */
  textures?: { desc: string; value: string }[];
}

const { color, num, option, slider, vec4 } = EditorType;

const part = (name: string, desc: string, most = 1): Param => ({
  name,
  desc,
  type: slider,
  range: [0, most],
});

/** What developers can tune in a toon material, from the top of the editor to its end. */
export const editorParams = (): Param[] => [
  {
    name: 'renderMode',
    desc: '渲染模式',
    type: option,
    options: ['不透明', '裁剪', '裁剪双面', '透明', '透明双面', '不透明双面'].map((desc, i) => ({
      desc,
      value: i + 1,
    })),
  },
  part('alphaTestValue', 'alpha裁剪参数'),
  { name: 'paintLayer1TilingOffset', desc: 'uv平铺', type: vec4 },
  { name: 'renderQueue', desc: 'renderQueue', type: num },
  { name: 'albedoColor', desc: '基础色', type: color },
  { name: 'shadowColor', desc: '阴影颜色', type: color },
  part('shadowRange', '阴影范围'),
  part('shadowIntensity', '阴影强度'),
  part('shadowBoundary', '阴影边界模糊'),
  { name: 'specularColor', desc: '高光颜色', type: color },
  part('specularRange', '高光范围'),
  part('specularIntensity', '高光强度'),
  { name: 'secondShadowColor', desc: '补光颜色', type: color },
  part('secondShadowRange', '补光范围'),
  part('secondShadowIntensity', '补光强度'),
  part('secondShadowBoundary', '补光边界模糊'),
  { name: 'EdgeHightColor', desc: '边缘高光颜色', type: color },
  part('EdgeHightRange', '边缘高光范围'),
  part('EdgeHightIntensity', '边缘高光强度'),
  part('EdgeHightBoundary', '边缘高光边界模糊'),
  part('detailNormalTextureScale', '细节法线强度', 5),
  { name: 'detailNormalTextureTillingOffset', desc: '细节法线uv', type: vec4 },
  part('smoothness', '光滑程度'),
  part('metallic', '金属度'),
];
