/*
 * Shows the rules in a dialog that turns with the window, and can start the tutorial afresh. The
 * caller passes in how to show its banner, which is hidden while the dialog is open and brought
 * back on the way out with the back button.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>The rules of the sandbox, and its tutorial once more.</summary>
public sealed class SandboxHelp : Dialog
{
    readonly Action<bool> showBanner;

    public SandboxHelp(Action<bool> showBanner, bool offersTutorial) : base("PanelHelp", "_How the sandbox works", 1000)
    {
        this.showBanner = showBanner;
        var rules = Window.Body.Add(new RulesContentActivator("ScrollViewSandbox") { Active = true, Place = Place.At(0, 0, 1000, 1000) });
        Window.WideWidth = 1910;
        Window.Turned.Add(this, () => rules.Place = Window.IsWide ? Place.At(0, 0, 1910, 560) : Place.At(0, 0, 1000, 1000));
        if (!offersTutorial) return;
        var replay = new SecondaryButton("Replay", "_Play the tutorial again") { Sign = MaterialIconKind.Replay };
        Window.Body.Add(new ButtonRow(replay));
        replay.Clicked.Add(this, OnClickReplay);
    }

    protected override void OnWake()
    {
        SBInGameAnalytics.Fire(FirebaseConstants.keySandboxInfo);
        showBanner(false);
    }

    protected override void OnClickBack()
    {
        showBanner(true);
        Close();
    }

    void OnClickReplay()
    {
        var hub = GameManager.Instance;
        // The tutorial runs when this setting is missing. It and the mode must be set before the
        // scene loads, and the replay flag makes the mode panel reopen this help on return.
        App.Settings.Delete(Constant.prefSandboxFtueDone);
        hub.sandBoxMode = SandboxMode.Puck6;
        hub.gameMode = GameMode.SandBox;
        hub.ReplayingSandboxFTUE = true;
        Close();
        LoadingScreenManager.LoadScene(SBGameStateMain.SceneName);
    }
}
