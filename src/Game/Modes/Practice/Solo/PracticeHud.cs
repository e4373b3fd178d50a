/*
 * Builds the parts that a table for one adds to MatchHud, and carries the status that ends the
 * game. PracticeRunning sets currentRunningStatus to Running on entry and reads it in every
 * Update, so a subclass or the match ends the game just by setting it. The step that waits for a
 * shot switches the power-up button on and off.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>
/// The table for one: the way back beside the title, a line for messages, and the power-up. It has no settings of its own.
/// </summary>
public abstract class PracticeHud : MatchHud
{
    static readonly Spot messages = new(Place.Box(40, 392, 1000, 96), Spot.Middle, Place.Box(524, 56, 1000, 96));

    readonly PracticeScene stateMain;
    readonly LocalPlayerProfileNotification profileNotification;

    /// <summary>
    /// The scene's Match must exist already; PracticeScene.Lay sets it before it calls the HUD's
    /// factory. A layout handed in needs spots for both title and power-ups, since Value throws on
    /// null.
    /// </summary>
    protected PracticeHud(
        string name, PracticeScene stateMain, BoardView board, string title, PowerUpRules powerUps,
        TableLayout? layout = null, Spot? messageSpot = null, LocalPlayerProfileNotification? localNote = null)
        : base(name, stateMain, stateMain.Match, board, layout ?? TableLayout.One)
    {
        this.stateMain = stateMain;
        SettingsButton.Active = false;
        var head = Table.Put(new Node("Title"), Table.Layout.Title!.Value);
        var back = head.Add(new IconButton("backButton", MaterialIconKind.ArrowLeft) { Place = Place.Left(42, 0, 84, 84) });
        back.Clicked.Add(this, OnBackButtonClick);
        head.Add(new Label("levelNoText", title) { Style = Letter.ScreenTitle, Color = Palette.Ivory, Place = Place.Fill(108, 0, 0, 0) });
        profileNotification = Table.Put(localNote ?? new(), messageSpot ?? messages);
        PowerUpPanel = Table.Put(new PowerUpIngamePanel(stateMain, this, powerUps), Table.Layout.PowerUps!.Value);
    }

    public PowerUpIngamePanel PowerUpPanel { get; }
    public bool ShowsMessage => profileNotification.Children.Count > 0;

    /// <summary>Once the game is over or completed, this no longer changes.</summary>
    public GameRuningStatus currentRunningStatus
    {
        get;
        set
        {
            // The first final status wins: if the clock has set Over, a later Completed is
            // dropped, and so is a Running from a late resume.
            if (field is not (GameRuningStatus.Over or GameRuningStatus.Completed)) field = value;
        }
    }

    public override void ShowQueenRelatedMsg(string text, int seat, bool isBad = false) => profileNotification.Show(text, isBad);

    public void HideQueenRelatedMsg() => profileNotification.DestroyChildren();

    public virtual void EnableDisablePowerUpButton(bool action)
    {
        PowerUpPanel.ActiveDeactivePowerButton(action);
        if (action) PowerUpPanel.SetPowerUpShine(true);
    }

    public virtual void RestartChallenge() => stateMain.Reload();
}
