// A kind of thing that the cannon fires. Its diameter is that of a circle as large as the front that it shows the air.

import baseballString from 'string!LOBBIT/baseball';
import cannonballString from 'string!LOBBIT/cannonball';
import carString from 'string!LOBBIT/car';
import footballString from 'string!LOBBIT/football';
import golfBallString from 'string!LOBBIT/golfBall';
import humanString from 'string!LOBBIT/human';
import pianoString from 'string!LOBBIT/piano';
import pumpkinString from 'string!LOBBIT/pumpkin';
import tankShellString from 'string!LOBBIT/tankShell';
import LobbitConstants from '#sims/lobbit/common/LobbitConstants';
import lobbit from '#sims/lobbit/lobbit';

export type PictureKey =
  'cannonball' | 'tankShell' | 'golfBall' | 'baseball' | 'football' | 'pumpkin' | 'human' | 'piano' | 'car';

/**
 * The three numbers matter only in air. Without it a shot's drag factor is 0, its mass drops out
 * of the motion, and all types fly alike.
 */
class ProjectileObjectType {
  /**
   * The numbers are, in order, the mass in kilograms, the diameter in meters and the drag
   * coefficient.
   */
  static readonly CANNONBALL = new ProjectileObjectType(
    cannonballString,
    5.4,
    0.11,
    LobbitConstants.CANNONBALL_DRAG_COEFFICIENT,
    'cannonball',
  );
  static readonly TANK_SHELL = new ProjectileObjectType(tankShellString, 20, 0.12, 0.2, 'tankShell');
  static readonly GOLF_BALL = new ProjectileObjectType(golfBallString, 0.046, 0.043, 0.25, 'golfBall');
  static readonly BASEBALL = new ProjectileObjectType(baseballString, 0.145, 0.074, 0.35, 'baseball');
  static readonly FOOTBALL = new ProjectileObjectType(footballString, 0.43, 0.22, 0.25, 'football');
  /**
   * In air at 15 m/s the drag slows it by about 1.4 m/s², against 0.11 m/s² for the cannonball,
   * which is heavier and smaller.
   */
  static readonly PUMPKIN = new ProjectileObjectType(pumpkinString, 4, 0.3, 0.6, 'pumpkin');
  /**
   * Not round, so the diameter stands for an area: 0.6 m gives π · 0.6² / 4, about 0.28 m² of
   * front.
   */
  static readonly HUMAN = new ProjectileObjectType(humanString, 70, 0.6, 1, 'human');
  static readonly PIANO = new ProjectileObjectType(pianoString, 250, 1.6, 1.1, 'piano');
  static readonly CAR = new ProjectileObjectType(carString, 1200, 1.7, 0.35, 'car');

  readonly name: string | null;
  readonly mass: number = 0;
  readonly diameter: number = 0;
  readonly dragCoefficient: number = 0;
  /** Without one it is a plain ball. */
  readonly pictureKey: PictureKey | null;
  /** Its three numbers are only where the student's settings start. */
  readonly adjustable: boolean;

  /**
   * Unless a type is made adjustable, LobbitModel fires it with the numbers given here and ignores
   * the student's settings for them.
   */
  constructor(
    name: string | null,
    mass: number,
    diameter: number,
    dragCoefficient: number,
    pictureKey: PictureKey | null,
    adjustable = false,
  ) {
    this.name = name;
    this.mass = mass;
    this.diameter = diameter;
    this.dragCoefficient = dragCoefficient;
    this.pictureKey = pictureKey;
    this.adjustable = adjustable;
  }
}

lobbit.register('ProjectileObjectType', ProjectileObjectType);
export default ProjectileObjectType;
