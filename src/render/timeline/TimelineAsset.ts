/** A cut-scene as it is written in its file. Times are in seconds, and nodes are found by the names on the way to them. */
export interface TimelineAsset {
  /** Only loops and jumps count in frames. */
  fps: number;
  /** The model that holds all whom the tracks move, show and film. */
  modelUrl: string;
  animationTrackList: TrackData<ClipData>[];
  cinemachineTrackList: TrackData<ShotData>[];
  controlTrackList: TrackData<ControlData>[];
  activationTrackList: TrackData<ClipData>[];
}

export interface TrackData<Clip extends ClipData> {
  name: string;
  owner?: string | null;
  /** Its animations begin with their clips, and not with the cut-scene. */
  inClipMode?: boolean;
  clipList: Clip[];
}

export interface ClipData {
  start: number;
  end: number;
  /** How fast an animation goes. */
  timeScale: number;
  /** Seconds in which the pose before turns into that of an animation. */
  easeIn: number;
  easeOut: number;
  /** An animation, or a model that one sees meanwhile. */
  assetPath: string;
  displayName: string | null;
}

export interface ShotData extends ClipData {
  /** The node that holds the camera. */
  camera: string;
  lookAt: string | null;
  /** Degrees from top to bottom. */
  fov: number;
}

export interface ControlData extends ClipData {
  /** The node that one sees meanwhile, or on which the model hangs. */
  parent?: string | null;
}
