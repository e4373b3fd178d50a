/*
 * Builds the two seats and the result panel around a board shared by two people or by one and the
 * computer. The constructor seats the profiles, OnWake fills in portraits and names, and ShowTurn
 * refreshes both seats from the controller's current turn. ShowGameOverPanel only prepares the
 * result.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>What surrounds the board of an older match on one device.</summary>
public sealed class LocalUICanvas : MatchCanvas
{
    public LocalUICanvas(GameController controller)
        : base(controller, "BtnQuit", controller.IsLocal ? "_Nobody wins it then." : "_It counts as lost.")
    {
        // Seat reads the coin displays of both profiles, so they must exist first.
        listPlayerProfile = [NewProfile(0), NewProfile(1)];
        Seat(listPlayerProfile);
        Add(gameOverRoot = new LocalGameOver(controller));

        PlayerPanel NewProfile(int seat) => new($"Profile{seat + 1}", SpotOf(seat), NewDisplay(seat));
    }

    /// <summary>The two players. Against the computer the user is the first.</summary>
    public IReadOnlyList<PlayerPanel> listPlayerProfile { get; }

    /// <summary>Fills the result; the controller shows it.</summary>
    public void ShowGameOverPanel() => ((LocalGameOver)gameOverRoot).Fill();

    public void SetPlayerNames()
    {
        // Against the computer the names come from OnWake instead.
        if (!Controller.IsLocal) return;
        foreach (var (seat, profile) in listPlayerProfile.Index()) profile.Player = GameController.LocalName(seat);
    }

    /// <summary>Lights the seat at turn, and says what it has to do.</summary>
    public void ShowTurn()
    {
        var turn = Controller._PlayerTurn;
        foreach (var (seat, profile) in listPlayerProfile.Index())
        {
            profile.IsOnTurn = seat == turn;
            // Both seats are set to waiting first; the one at turn is overwritten below, so no old
            // text stays behind.
            profile.State = "_Waiting";
        }
        // The order matters: a computer's turn gets no instructions, and a first shot has no
        // previous outcome to derive a task from.
        if (!Controller.IsHumansTurn) listPlayerProfile[turn].State = "_Playing";
        else if (Controller.IsFirstShot) listPlayerProfile[turn].State = "_You begin";
        else ShowTask(listPlayerProfile[turn], turn, Controller._PrevOutcome);
        // With a single spot in the layout, turn 1 leaves the button where it is.
        if (turn < Parts.Layout.Settings.Length) Parts.Put(btnBack, Parts.Layout.Settings[turn]);
    }

    protected override void OnWake()
    {
        foreach (var (seat, profile) in listPlayerProfile.Index()) LocalPortraits.Show(profile.Avatar, seat, Controller.IsComputer);
        SetPlayerNames();
        if (!Controller.IsComputer) return;
        var data = GameManager.Instance.dataManager;
        var user = listPlayerProfile[0];
        user.Player = Constant.ViewFormatName(data.PlayerProfileData.s_name);
        listPlayerProfile[1].Player = Phrase.Of("_Computer");
        user.Avatar.Frame = data.GetSpriteFrame(data.PlayerProfileData.frame);
        user.Avatar.Level = data.PlayerProfileData.level;
    }
}
