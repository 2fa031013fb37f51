import { mgrWonderland } from './mgrWonderland.ts';

/** The flowers by the numbers of their colours, and how they burst. Number 0 has all colours. */
export const FLOWERS = [
  { burst: 'e_myxj_bao_caisehua' },
  { id: 'huanghua', burst: 'e_myxj_bao_huanghua', name: '黄花', ink: '#d98a00' },
  { id: 'fenhua', burst: 'e_myxj_bao_fen', name: '粉花', ink: '#ee5f96' },
  { id: 'lanhua', burst: 'e_myxj_bao_lanhua', name: '蓝花', ink: '#3f7fe0' },
  { id: 'lvhua', burst: 'e_myxj_bao_lvhua', name: '绿花', ink: '#1fa374' },
  { id: 'zihua', burst: 'e_myxj_bao_zihua', name: '紫花', ink: '#8a5fe0' },
  { id: 'chenghua', burst: 'e_myxj_bao_chenghua', name: '橙花', ink: '#ea6a38' },
] as const;

/** The colour of the flowers that make a heroine taller. */
export const colourFor = (roleId: number) => mgrWonderland.getRoleState(roleId)?.color ?? 1;

/** Their name, written in their colour. */
export function nameFlowerFor(roleId: number) {
  const flower = FLOWERS[colourFor(roleId)];
  return 'name' in flower ? `[color=${flower.ink}]${flower.name}[/color]` : '';
}
