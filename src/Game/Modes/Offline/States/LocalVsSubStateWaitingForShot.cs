using static Strivane.Game.Modes.Offline.LocalVsGameStateRunning;

namespace Strivane.Game.Modes.Offline;

/// <summary>A seat has the turn: this step lasts from the placing of the striker to the shot.</summary>
public sealed class LocalVsSubStateWaitingForShot(LocalVsGameStateRunning stateRunning) : MatchState((byte)SubState.WaitingForShot)
{
    bool isPlayer; // kept, for when this step ends the turn may be the other seat's already

    /// <summary>A turn begins; true unless it is the second seat's.</summary>
    public Signal<bool> OnEnterWaitingForShot { get; } = new();

    /// <summary>That turn has ended: by a shot, without one, or with the match.</summary>
    public Signal<bool> OnExitWaitingForShot { get; } = new();

    LocalVsGameStateMain Main => stateRunning.pGameStateMain;

    public override void Entry()
    {
        isPlayer = !stateRunning.IsComputerTurn();
        Main.pSoundHandler.Play((int)SoundClips.TurnChange, SoundClips.TurnChange, volume: GameConstants.VOLUME_TURN_CHANGE);
        // The panel comes with the first turn. Until then the button that ends the turning of the pucks stands in its place.
        Main.hudHandler.EnableDisablePowerUpPanel(true);
        Main.hudHandler.EnableDisablePowerUpButton(isPlayer);
        OnEnterWaitingForShot.Raise(isPlayer);
    }

    public override void Exit()
    {
        Main.pInGameNotificationHandler.isDisplayed = false;
        Main.hudHandler.EnableDisablePowerUpButton(false);
        OnExitWaitingForShot.Raise(isPlayer);
    }

    /// <summary>A side's clock has run out: if the turn is still that side's, it ends without a shot.</summary>
    public void HandleFTUETimerExpire(bool isPlayer)
    {
        if (!Main.IsLeft && isPlayer == this.isPlayer) Main.Match.PassTurn();
    }
}
