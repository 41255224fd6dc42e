// The sounds with which a game answers its player.
import boing from 'audio!PRIZO/boing';
import cheer from 'audio!PRIZO/cheer';
import ding from 'audio!PRIZO/ding';
import trumpet from 'audio!PRIZO/trumpet';
import Sound from '#audrel/Sound';
import prizo from '#prizo/prizo';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';

type GameSounds = Record<'ding' | 'boing' | 'trumpet' | 'cheer', Sound>;

/** Shared by all players. The first one makes them, so that they are decoded before the first answer. */
let sounds: GameSounds;

class GameAudioPlayer {
  readonly soundEnabledProperty: ReadOnlyProperty<boolean>;

  constructor(soundEnabledProperty: ReadOnlyProperty<boolean>) {
    this.soundEnabledProperty = soundEnabledProperty;
    sounds ??= { ding: new Sound(ding), boing: new Sound(boing), trumpet: new Sound(trumpet), cheer: new Sound(cheer) };
  }

  correctAnswer(): void {
    this.play(sounds.ding);
  }

  wrongAnswer(): void {
    this.play(sounds.boing);
  }

  gameOverZeroScore(): void {
    this.play(sounds.boing);
  }

  gameOverImperfectScore(): void {
    this.play(sounds.trumpet);
  }

  gameOverPerfectScore(): void {
    this.play(sounds.cheer);
  }

  private play(sound: Sound): void {
    if (this.soundEnabledProperty.value) {
      sound.play();
    }
  }
}

prizo.register('GameAudioPlayer', GameAudioPlayer);
export default GameAudioPlayer;
