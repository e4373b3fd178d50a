namespace Strivane.Game.Modes.Legacy;

/// <summary>Switches the panels of an older trick shot: the old one shrinks away, and then the new one comes.</summary>
public sealed class LoadUnloadPannel(ChallengesGameController level) : Node(nameof(LoadUnloadPannel))
{
    public const float ZoomTime = 0.3f;

    public ChallengeUIpannelState previousState, currState;
    public bool transitonState;

    /// <summary>While a switch is under way only the result gets through.</summary>
    public void TransitionToState(ChallengeUIpannelState state)
    {
        if (transitonState && state != ChallengeUIpannelState.PanelResult) return;
        App.Log.Info($"Current state  :  {currState}");
        transitonState = true;
        previousState = currState;
        currState = state;
        var panel = level._DictUIPanels[previousState];
        var leaving = panel is QuitView quit ? quit.Vanish(ZoomTime) : panel.ScaleTo(0, ZoomTime, Ease.InBack);
        leaving.Then(OnUnload);
    }

    public void OnUnload()
    {
        level._DictUIPanels[previousState].Active = false;
        level._DictUIPanels[currState].Active = true;
        transitonState = false;
    }
}
