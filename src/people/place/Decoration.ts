/** What stands before the terrace of home, and from where one looks at it. */
export interface Decoration {
  /** Models by their ids, and the points of the place where they hang. */
  modelIds: { modelId: string; point: string }[];
  /** Parts of the place that make room for them. */
  willHideNames: string[];
  cameraParam: {
    fov: number;
    distance: number;
    /** In degrees. */
    rotation: Coordinates;
    offset: Coordinates;
  };
}

interface Coordinates {
  readonly x: number;
  readonly y: number;
  readonly z: number;
}
