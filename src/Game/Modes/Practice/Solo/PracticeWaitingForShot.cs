namespace Strivane.Game.Modes.Practice;

/// <summary>Lasts from the placing of the striker to the shot. Meanwhile a power-up can be used.</summary>
public abstract class PracticeWaitingForShot(PracticeScene stateMain) : MatchState((byte)PracticeRunning.SubState.WaitingForShot)
{
    public override void Entry()
    {
        stateMain.totalStrikeCount++;
        stateMain.pSoundHandler.Play((int)SoundClips.TurnChange, SoundClips.TurnChange, volume: GameConstants.VOLUME_TURN_CHANGE);
        stateMain.PracticeHud.EnableDisablePowerUpButton(true);
    }

    public override void Exit() => stateMain.PracticeHud.EnableDisablePowerUpButton(false);
}
