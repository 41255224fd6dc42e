/*
 * Hands the launcher a function that makes the intro, lab and game screens, in that order.
 */
import launchWithSound from '#sims/common/launchWithSound';
import BalanceGameScreen from '#sims/tiltrum/game/BalanceGameScreen';
import TLTIntroScreen from '#sims/tiltrum/intro/TLTIntroScreen';
import BalanceLabScreen from '#sims/tiltrum/lab/BalanceLabScreen';

launchWithSound(() => [new TLTIntroScreen(), new BalanceLabScreen(), new BalanceGameScreen()]);
