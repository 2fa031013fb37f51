import type { BoneParams } from '../render/bones/Bone.ts';
import type { BoneManager } from '../render/bones/BoneManager.ts';
import { BoneTuning } from '../render/bones/BoneTuning.ts';
import type { BoneConfig } from '../render/bones/mgrDynamicBone.ts';
import type { Param } from './editorParams.ts';
import { EditorType } from './EditorType.ts';

const slider = (name: string, desc: string, most = 1): Param => ({
  name,
  desc,
  type: EditorType.slider,
  range: [0, most, 2],
});

export const BONE_PARAMS = [
  slider('parm1', '一级:软 <------> 硬'),
  slider('displacementFactor', '二级:软 <------> 硬'),
  slider('maxDisplacement', '限制:小 <------> 大'),
  slider('radius', '碰撞半径', 0.2),
  slider('gravity', '重力'),
];
const PLACES = [1, 2, 3, 4, 5, 6];
export const COLLIDER_PARAMS = PLACES.map((place) =>
  slider(`c${place}s`, `<---${place}级--->`, 0.2),
);

/** What a model begins with that has not swung yet. */
export const newBones = (): BoneConfig => ({
  gBoneConfig: {
    parm1: 0.15,
    tansRatio: 1,
    radius: 0.03,
    displacementFactor: 0.5,
    maxDisplacement: 0.1,
    gravity: 0,
  } as BoneConfig['gBoneConfig'],
  gColliderConfig: Object.fromEntries(PLACES.map((place) => [`c${place}s`, 0.05])),
  routers: [],
});

/** The bones of a model, a strand or a single bone as a thing with properties, which sliders can change. */
export function tunedBones(manager: BoneManager, modelId: string, router?: string): object {
  const tuning = new BoneTuning(manager, modelId, router);
  const properties = [
    ...BONE_PARAMS.map(({ name }) => {
      const key = name as keyof BoneParams;
      return [
        name,
        { get: () => tuning.get(key), set: (value: number) => tuning.set(key, value) },
      ] as const;
    }),
    ...PLACES.map((place) => {
      const set = (radius: number) => tuning.setRadius(place, radius);
      return [`c${place}s`, { get: () => tuning.getRadius(place), set }] as const;
    }),
  ];
  return Object.defineProperties({}, Object.fromEntries(properties));
}
