// The last step before a part is written: fewer triangles, smaller numbers, packed bytes.

import { Logger, NodeIO } from '@gltf-transform/core';
import {
  EXTMeshoptCompression,
  EXTTextureWebP,
  KHRMeshQuantization,
} from '@gltf-transform/extensions';
import { reorder, textureCompress } from '@gltf-transform/functions';
import { MeshoptEncoder } from 'meshoptimizer';
import sharp from 'sharp';
import { type Part, document } from './glb.ts';
import { slim } from './slim.ts';

/** Triangles a part may have, by its name or the first word of it. */
const BUDGET: Record<string, number> = {
  face: 1250,
  dress: 4150,
  top: 3200,
  skirt: 2000,
  coat: 4600,
  sock: 850,
  // Nothing hides the line of the legs below a tutu.
  sock_frost_tights: 1700,
  shoe: 1750,
  head: 850,
  neck: 700,
  ear: 320,
  hand: 1200,
  held: 950,
  wing: 1350,
  wand: 2400,
  hanging: 420,
  paper: 4200,
};

const io = new NodeIO()
  .registerExtensions([EXTMeshoptCompression, EXTTextureWebP, KHRMeshQuantization])
  .registerDependencies({ 'meshopt.encoder': MeshoptEncoder });

export async function deliver(part: Part): Promise<{ bytes: Uint8Array; triangles: number }> {
  const budget = BUDGET[part.id] ?? BUDGET[part.id.split('_')[0]];
  for (const p of part.pieces) if (budget && !p.morphs) p.mesh = slim(p.mesh, budget);

  await MeshoptEncoder.ready;
  const doc = document(part).setLogger(new Logger(Logger.Verbosity.ERROR));
  // Regions are runs of triangles: those stay in their order.
  const regions = part.pieces.some((p) => p.mesh.regions.length);
  if (part.pieces.length && !regions)
    await doc.transform(reorder({ encoder: MeshoptEncoder, target: 'size' }));
  await doc.transform(
    textureCompress({ encoder: sharp, targetFormat: 'webp', quality: 70, effort: 66 }),
  );
  doc.createExtension(EXTMeshoptCompression).setRequired(true).setEncoderOptions({
    method: EXTMeshoptCompression.EncoderMethod.QUANTIZE,
  });
  const triangles = part.pieces.reduce((n, p) => n + p.mesh.triangles, 0);
  return { bytes: await io.writeBinary(doc), triangles };
}
