/*
 * Carries out what the buttons and the back key of an older trick shot ask for. A back press
 * arrives through EscHandeler and is passed on to a signal of this node, to which the level and
 * its quit popup add their actions. A result's text is set on the result panel before
 * LoadUnloadPannel is asked to switch to it. Leaving and restarting are scene loads.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>What the buttons and the back key of an older trick shot do. The switches are named after the state that they show.</summary>
public sealed class ChallengeSceneButtonHandeller(ChallengesGameController level) : Node("ChallangeSceneButtonHandler")
{
    readonly Signal onClickBack = new();

    static GameManager Hub => GameManager.Instance;
    static Sound_handler Sounds => Sound_handler.Instance;

    public void AddEscClickDelegate(Action del) => onClickBack.Add(this, del);
    public void RemoveEscClickDelegate(Action del) => onClickBack.Remove(del);
    public void OnclickEsc() => onClickBack.Raise();

    /// <param name="a">The title's term.</param>
    /// <param name="b">The sentence below it.</param>
    public void ShowResultPannel(string a, string b)
    {
        // The result comes after a delay, so it is dropped if the game is no longer in a trick
        // shot by then.
        if (GameUtility.currentSceneState != SceneState.CHALLENGE) return;
        level._ResultPannel.Say(a, b);
        // No second switch if the result is already up, and none over the break popup. The text
        // above is set in either case.
        if (level._LoadUnloadPannel.currState != ChallengeUIpannelState.PanelResult && !level.TakeBreak.panelTakeBreak.Active)
            level._LoadUnloadPannel.TransitionToState(ChallengeUIpannelState.PanelResult);
    }

    public void OnClickYes() => GameUtility.Instance.LoadScene();

    public void RestartChallange()
    {
        Hub.firebaseManager.FireTrickShotPlayAgainEvent(Hub.currentLevelNumber);
        App.Scenes.Load(App.Scenes.Active);
    }

    public void ShowChallangeList()
    {
        OnClickYes();
        Hub.loadChallangeList = true;
    }

    public void OnclickMusicOn() => SetMusic(on: false);
    public void OnclickMusicOff() => SetMusic(on: true);
    public void OnclickSoundOn() => GameConstants.pIsSoundOn = false;
    public void OnclickSoundOff() => GameConstants.pIsSoundOn = true;

    protected override void OnWake() => EscHandeler.Instance!.OnClickBackOnline.Add(this, OnclickEsc);

    static void SetMusic(bool on)
    {
        Sounds.SwitchMusic(on);
        Sounds.Play_ClickSound();
    }
}
