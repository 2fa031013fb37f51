/**
 * All that the game needs to know of the libraries that draw: nodes, and where and how they are. Only
 * engine, UI kit and renderer go to the libraries themselves.
 */
import './Node3D.ts';

export {
  Container,
  Graphics,
  NineSliceSprite,
  Point,
  Rectangle,
  Sprite,
  Texture,
  type FederatedPointerEvent,
  type PointData,
} from 'pixi.js';
export {
  Box3,
  Color,
  Group,
  MathUtils,
  Matrix4,
  Mesh,
  Object3D,
  OrthographicCamera,
  PerspectiveCamera,
  PlaneGeometry,
  Quaternion,
  SkinnedMesh,
  SphereGeometry,
  Vector2,
  Vector3,
  Vector4,
  type Camera,
  type Material,
  type Ray,
  type Texture as Texture3D,
} from 'three';
