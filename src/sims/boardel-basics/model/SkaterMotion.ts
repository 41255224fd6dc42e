// The laws by which the skater moves: on a track, through the air, and on the ground y = 0. SI units.
//
// On a track r(u) with the unit tangent t, where v is his speed toward larger u and N the force that carries him:
//
//   du/dt = v/|r′|,   dv/dt = −g·t_y − sign(v)·μN/m,   thermal power = μN|v|.
//
// A track only pushes, so he leaves it where N would be negative. A landing keeps the velocity along the surface and
// makes the rest thermal. Every step keeps the total energy. Left out: air, his size, and the turning of the wheels.
import { clamp } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Curvature from '#sims/boardel-basics/model/Curvature';
import type SkaterState from '#sims/boardel-basics/model/SkaterState';
import type Track from '#sims/boardel-basics/model/Track';
import type { Crossing } from '#sims/boardel-basics/model/Track';

// A substep covers this share of a bend or of a spline piece. Larger: he jumps over tight bends.
const SUBSTEP_SHARE = 0.1;
const MAX_SUBSTEPS = 200;
const SEARCH_STEPS = 10;

// Meters between him and a track that he leaves. Without them he falls through it, or lands on it again and again.
const CLEARANCE = 1e-4;

// Meters. A track that only touches the ground must not count as under it.
const GROUND_TOLERANCE = 1e-6;

// The radius of a straight track, in meters.
const LARGEST_RADIUS = 1e5;

// Meters a second. On a ground with friction, a creeping skater halves his speed at each step until he rests.
const CREEPING_SPEED = 0.01;
const RESTING_SPEED = 1e-4;

// Radians a second, by which his picture rights itself in the air.
const RIGHTING_RATE = 1.2;

abstract class SkaterMotion {
  /** The coefficient μ, on tracks and on the ground. */
  abstract readonly friction: number;

  private readonly curvatureTemp2 = new Curvature();

  /** The tracks that he can land on. */
  abstract getPhysicalTracks(): readonly Track[];

  /** For a skater who rests, the result is the state that was given. */
  stepSkater(dt: number, state: SkaterState): SkaterState {
    if (state.track) {
      return this.stepTrack(dt, state);
    }
    const isOnGround = state.positionY === 0 && state.velocityY === 0;
    return isOnGround ? this.stepGround(dt, state) : this.stepFreeFall(dt, state, false);
  }

  stepGround(dt: number, state: SkaterState): SkaterState {
    if (state.getSpeed() === 0) {
      return state;
    }
    let speed = Math.abs(state.velocityX);
    if (this.friction > 0) {
      speed = speed < CREEPING_SPEED ? speed / 2 : speed + this.friction * state.gravity * dt;
      speed = speed < RESTING_SPEED ? 0 : speed;
    }
    const velocity = Math.sign(state.velocityX) * speed;
    return state
      .updatePositionAngleUpVelocity(state.positionX + velocity * dt, 0, 0, true, velocity, 0)
      .heatUpTo(state.getTotalEnergy());
  }

  /** Along the exact parabola. Tracks are asked before the ground, or he would fall through one that lies low. */
  stepFreeFall(dt: number, state: SkaterState, skipTracks: boolean): SkaterState {
    if (dt === 0) {
      return state;
    }
    const next = this.continueFreeFall(dt, state);
    const landed = skipTracks ? null : this.interactWithTracksWhileFalling(state, next);
    if (landed || next.positionY >= 0) {
      return landed ?? next;
    }
    const share = Math.max(0, state.positionY / (state.positionY - next.positionY));
    return this.switchToGround(this.continueFreeFall(share * dt, state));
  }

  /** The force across the track that keeps him on it, in newtons. */
  getNormalForce(state: SkaterState): Vector2 {
    const curvature = state.getCurvature(this.curvatureTemp2);
    const direction = this.getCurvatureDirection(curvature);
    const radius = Math.min(Math.abs(curvature.r), LARGEST_RADIUS);
    const magnitude = state.mass * (state.getSpeed() ** 2 / radius - state.gravity * direction.y);
    qorv.log?.(String(magnitude));
    return direction.multiplyScalar(magnitude);
  }

  /** The unit vector toward the center of the bend; on a straight piece, to the left. */
  getCurvatureDirection({ r, tangentX, tangentY }: Curvature): Vector2 {
    return r < 0 && Number.isFinite(r) ? new Vector2(tangentY, -tangentX) : new Vector2(-tangentY, tangentX);
  }

  /** Of `numSteps` places from u0 on, short of u1, the one where his total energy comes closest to the target. */
  searchSplineForEnergy(state: SkaterState, u0: number, u1: number, target: number, numSteps: number): number {
    let best = (u1 - u0) / 2;
    let bestError = Infinity;
    for (let index = 0; index < numSteps; index++) {
      const u = u0 + (index * (u1 - u0)) / numSteps;
      const { x, y } = state.track!.getPoint(u);
      const error = state.updatePosition(x, y).getTotalEnergy() - target;
      if (Math.abs(error) <= Math.abs(bestError)) {
        best = u;
        bestError = error;
      }
    }
    qorv.log?.(`After ${numSteps} steps, origAlpha=${u0}, bestAlpha=${best}, dE=${bestError}`);
    return best;
  }

  protected isUnderGround(y: number): boolean {
    return y < -GROUND_TOLERANCE;
  }

  /** Sets him just off his side of the track, if his energy allows it. */
  protected leaveTrack(state: SkaterState): SkaterState {
    const energy = state.getTotalEnergy();
    const positionX = state.positionX - CLEARANCE * Math.sin(state.angle);
    const positionY = state.positionY + CLEARANCE * Math.cos(state.angle);
    if (state.getEnergyLeft(energy, positionY) < 0) {
      return state.update({ track: null });
    }
    const heading = state.getSpeed() > 0 ? state.getVelocity().angle() : -Math.PI / 2;
    const velocity = Vector2.createPolar(state.getSpeedLeft(energy, positionY), heading);
    return state.update({ track: null, positionX, positionY, velocityX: velocity.x, velocityY: velocity.y });
  }

  private stepTrack(dt: number, start: SkaterState): SkaterState {
    const track = start.track!;
    let state = start;
    let timeLeft = dt;
    for (let count = 0; count < MAX_SUBSTEPS && timeLeft > 0; count++) {
      const { v, pace, reach, support, pull, grip } = this.getConditions(state);
      if (support < 0 || state.u < 0 || state.u > track.maxU) {
        return this.stepFreeFall(timeLeft, this.leaveTrack(state), true);
      }
      if (v === 0 && Math.abs(pull) <= grip) {
        break;
      }

      const direction = Math.sign(v || pull);
      const acceleration = pull - direction * grip;
      const toEnd = pace * (direction > 0 ? track.maxU - state.u : state.u) + CLEARANCE;
      const distance = Math.min(SUBSTEP_SHARE * reach, SUBSTEP_SHARE * pace * track.xSpline.spacing, toEnd);
      // Friction turns round when he does, so no substep may reach across that moment.
      const untilStop = this.friction > 0 && acceleration * v < 0 ? -v / acceleration : Infinity;
      const h = Math.min(timeLeft, distance / Math.abs(v), untilStop);

      const middle = state.updateOnTrack(track, state.u + (h * v) / (2 * pace), state.up, v + (h * acceleration) / 2);
      state = this.takeSubstep(h, state, v, middle, h === untilStop);
      timeLeft -= h;
      if (this.isUnderGround(state.positionY)) {
        return this.switchToGround(state);
      }
    }
    return state;
  }

  /** `support` is N, toward his side. `pull` and `grip` are the accelerations by gravity and by friction. */
  private getConditions(state: SkaterState) {
    const force = this.getNormalForce(state);
    const { tangentX, tangentY, pace, reach } = this.curvatureTemp2;
    const support = (state.up ? 1 : -1) * force.dotXY(-tangentY, tangentX);
    return {
      v: state.velocityX * tangentX + state.velocityY * tangentY,
      pace,
      reach,
      support,
      pull: state.gravity * tangentY,
      grip: (this.friction * Math.max(0, support)) / state.mass,
    };
  }

  /** The midpoint rule gives the place and the direction, and the energy gives the speed. */
  private takeSubstep(h: number, state: SkaterState, v: number, middle: SkaterState, stops: boolean): SkaterState {
    const track = state.track!;
    const energy = state.getTotalEnergy();
    const { v: middleV, pace, pull, grip } = this.getConditions(middle);
    const u = state.u + (h * middleV) / pace;
    const heat = state.mass * grip * Math.abs(middleV) * h;
    const energyLeft = state.getEnergyLeft(energy, track.ySpline.at(u));
    if (energyLeft < 0) {
      return this.turnBack(state, u);
    }
    if (stops || energyLeft < heat) {
      return state.updateOnTrack(track, u, state.up, 0).heatUpTo(energy);
    }
    const direction = Math.sign(v + h * (pull - Math.sign(middleV) * grip)) || Math.sign(pull);
    const speed = Math.sqrt((2 * (energyLeft - heat)) / state.mass);
    return state.updateThermalEnergy(state.thermalEnergy + heat).updateOnTrack(track, u, state.up, direction * speed);
  }

  /** A step has taken him higher than his energy allows: he turns at a place on its way that he can reach. */
  private turnBack(state: SkaterState, tooFar: number): SkaterState {
    const track = state.track!;
    const energy = state.getTotalEnergy();
    const resting = state.updateOnTrack(track, state.u, state.up, 0);
    const found = this.searchSplineForEnergy(resting, tooFar, state.u, energy, SEARCH_STEPS);
    const u = state.getEnergyLeft(energy, track.ySpline.at(found)) >= 0 ? found : state.u;
    if (this.friction > 0) {
      return state.updateOnTrack(track, u, state.up, 0).heatUpTo(energy);
    }
    const speed = state.getSpeedLeft(energy, track.ySpline.at(u));
    return state.updateOnTrack(track, u, state.up, Math.sign(state.u - tooFar) * speed);
  }

  private continueFreeFall(dt: number, state: SkaterState): SkaterState {
    const velocityY = state.velocityY + state.gravity * dt;
    return state.update({
      positionX: state.positionX + state.velocityX * dt,
      positionY: state.positionY + ((state.velocityY + velocityY) * dt) / 2,
      velocityY,
      angle: state.angle - clamp(state.angle, -RIGHTING_RATE * dt, RIGHTING_RATE * dt),
    });
  }

  /** Lands him on the first track between two states of his flight. Null if there is none above the ground. */
  private interactWithTracksWhileFalling(state: SkaterState, next: SkaterState): SkaterState | null {
    const from = state.getPosition();
    const to = next.getPosition();
    const first: Crossing | undefined = this.getPhysicalTracks()
      .flatMap((track) => track.getCrossings(from, to))
      .sort((a, b) => a.share - b.share)[0];
    if (!first || this.isUnderGround(first.track.ySpline.at(first.u))) {
      return null;
    }
    const { track, u, share } = first;
    const energy = state.getTotalEnergy();
    const { tangentX, tangentY } = track.getCurvature(u, this.curvatureTemp2);
    const comesFromLeft = to.minus(from).dotXY(-tangentY, tangentX) < 0;
    const v = state.getVelocity().blend(next.getVelocity(), share).dotXY(tangentX, tangentY);
    const limit = state.getSpeedLeft(energy, track.ySpline.at(u));
    return state.updateOnTrack(track, u, comesFromLeft, clamp(v, -limit, limit)).heatUpTo(energy);
  }

  private switchToGround(state: SkaterState): SkaterState {
    const energy = state.getTotalEnergy();
    const limit = state.getSpeedLeft(energy, 0);
    return state
      .update({ track: null })
      .updatePositionAngleUpVelocity(state.positionX, 0, 0, true, clamp(state.velocityX, -limit, limit), 0)
      .heatUpTo(energy);
  }
}

export default SkaterMotion;
