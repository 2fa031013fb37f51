/*
 * Importing this builds the model loader and hands it over with the renderer, which settles
 * `ThreeTools.arrival`.
 */
import { WebGLRenderer } from 'three';
import { MeshoptDecoder } from 'three/addons/libs/meshopt_decoder.module.js';
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import { ThreeTools } from './ThreeTools.ts';

const parser = new GLTFLoader().setMeshoptDecoder(MeshoptDecoder);
ThreeTools.bring({ WebGLRenderer, parser });
