// A place: what stands in it, which things the game knows by name, and its light.

import { type V3 } from '../../doll/base/math.ts';
import { reseed } from '../clay/luck.ts';
import { Mesh } from '../clay/mesh.ts';
import { type Thing, writePlace } from './glb.ts';
import { type Lamp, NOON, type Weather, shine } from './light.ts';
import { keepSeen, wayThrough } from './rays.ts';
import { slim, thin } from './thin.ts';

/** Triangles of a whole place. */
const BUDGET = 25000;

/** Where the game's camera stands as a rule. */
const EYES: V3[] = [
  [0, 1, 3.6],
  [-0.7, 1.3, 3.4],
  [0.7, 1.3, 3.4],
  [0, 0.5, 2.4],
  [-1.6, 1.1, 3.1],
  [1.6, 1.1, 3.1],
];

interface Options {
  weather?: Weather;
  /** Where cameras may stand; what none of them sees is left out. The first is the usual one. */
  eyes?: V3[];
  /** Another number, other leaves. */
  seed?: number;
}

export class Place {
  private solid = new Mesh();
  private floor = new Mesh();
  private treasures = new Mesh();
  private unlit = new Mesh();
  private veils = { veil: new Mesh(), day: new Mesh(), night: new Mesh() };
  private things: Thing[] = [];
  private lamps: Lamp[] = [];
  private weather: Weather;
  private eyes: V3[];

  constructor(
    readonly id: string,
    { weather = NOON, eyes = EYES, seed = 1 }: Options = {},
  ) {
    this.weather = weather;
    this.eyes = eyes;
    reseed(seed);
  }

  /** Things without a name: they become one mesh, lit together. */
  put(...meshes: Mesh[]) {
    this.solid.add(...meshes);
  }

  /** Smooth ground: model it dense, for soft shadows; where nothing happens it is thinned. */
  ground(...meshes: Mesh[]) {
    this.floor.add(...meshes);
  }

  /** Small things that people look at closely: they are hardly thinned. */
  treasure(...meshes: Mesh[]) {
    this.treasures.add(...meshes);
  }

  /** Things whose colours are final: mountains, water, skies in windows. */
  painted(...meshes: Mesh[]) {
    this.unlit.add(...meshes);
  }

  /** See-through things that shine by themselves: glass, beams, halos, stars. */
  shimmer(when: 'veil' | 'day' | 'night', ...meshes: Mesh[]) {
    this.veils[when].add(...meshes);
  }

  /** Lights up what is near, by night. */
  lamp(at: V3, reach = 1.1) {
    this.lamps.push({ at, reach });
  }

  /** People stand at height 0: lowers all that is there, so that they do so on a step. */
  lower(height: number) {
    const { veil, day, night } = this.veils;
    for (const mesh of [this.solid, this.floor, this.treasures, this.unlit, veil, day, night]) {
      mesh.move(0, -height, 0);
    }
    for (const lamp of this.lamps) lamp.at = [lamp.at[0], lamp.at[1] - height, lamp.at[2]];
  }

  /** A thing that the game finds by its name. */
  named(name: string, thing: Omit<Thing, 'name'>) {
    this.things.push({ name, ...thing });
  }

  /** A named point. Whatever hangs there is so many times as large. */
  mark(name: string, at: V3, size = 1) {
    this.things.push({ name, at, size });
  }

  async write(): Promise<{ glb: Uint8Array; triangles: number; meshes: number }> {
    const named = family(this.things).filter((t) => t.mesh && (t.surface ?? 'solid') === 'solid');
    this.dropUnseen(named);
    this.light(named);

    for (const t of named) if (t.ground) t.mesh = this.thinGround(t.mesh!);
    const fixed = this.thinGround(this.floor).add(
      thin(this.treasures, this.eyes[0], 0.15, 0.002),
      thin(this.unlit, this.eyes[0], 0.4),
    );
    const main: Thing = { name: 'place', mesh: this.solid };
    const things = [main, ...this.things, ...this.shimmers()];

    const loose = [main, ...named.filter((t) => !t.ground)];
    const budget = BUDGET - fixed.triangles - count(family(things)) + count(loose);
    const slimmer = slim(
      loose.map((t) => t.mesh!),
      this.eyes[0],
      budget,
    );
    loose.forEach((t, i) => (t.mesh = slimmer[i]));
    main.mesh!.add(fixed);

    const all = family(things);
    return {
      glb: await writePlace(this.id, things),
      triangles: count(all),
      meshes: all.filter((t) => t.mesh).length,
    };
  }

  private dropUnseen(named: Thing[]) {
    // What the game can hide or move must not count as a cover.
    const covers = wayThrough([this.solid, this.floor, this.treasures]);
    this.solid = keepSeen(this.solid, this.eyes, covers);
    this.treasures = keepSeen(this.treasures, this.eyes, covers);
    for (const t of named)
      if (!t.ground) t.mesh = keepSeen(t.mesh!, this.eyes, wayThrough([t.mesh!]));
  }

  private light(named: Thing[]) {
    const own = [this.solid, this.floor, this.treasures];
    const way = wayThrough([...own, ...named.map((t) => t.mesh!)]);
    const lasting = wayThrough([...own, ...named.filter((t) => !t.fleeting).map((t) => t.mesh!)]);
    for (const mesh of own) shine(mesh, lasting, this.lamps, this.weather);
    for (const t of named) shine(t.mesh!, t.open ? () => 1 : way, this.lamps, this.weather);
  }

  /** On the ground colour is everything, for there the shadows lie. */
  private thinGround(mesh: Mesh) {
    return thin(mesh, this.eyes[0], 0.8, 0.01);
  }

  private shimmers(): Thing[] {
    const kinds = ['veil', 'day', 'night'] as const;
    return kinds
      .map((surface) => ({ name: surface, mesh: this.veils[surface], surface }))
      .filter(({ mesh }) => mesh.tris.length);
  }
}

const family = (things: Thing[]): Thing[] => things.flatMap((t) => [t, ...(t.children ?? [])]);
const count = (things: Thing[]) => things.reduce((sum, t) => sum + (t.mesh?.triangles ?? 0), 0);
