/** How developers edit a property of a material or a bone. */
export enum EditorType {
  color,
  slider,
  num,
  vec4,
  option,
  texture2d,
}
