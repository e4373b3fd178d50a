/*
 * Asks for confirmation before a waiting room is left, and passes the answer to the two callbacks
 * of its creator, which decide what follows.
 */
namespace Strivane.Game;

/// <summary>Asks whether to stop waiting for a friend.</summary>
public sealed class PanelQuitRoom : Dialog
{
    readonly Action onNo;

    public PanelQuitRoom(Action onYes, Action onNo) : base("PanelQuitRoom", "_Leave the room?", Popup.Question)
    {
        Active = false;
        Stays = true;
        this.onNo = onNo;
        // The label is kept so that the owner can reword the consequence for another kind of room.
        Consequence = Window.Say("_Your friend can't join once you have left.", "_Your coins are still yours.").FindDown<Label>()!;
        var btnQuitRoomYes = new QuietButton("BtnYes", "_Leave");
        var btnQuitRoomNo = new PrimaryButton("BtnNo", "_Stay");
        Window.Body.Add(new ButtonRow(btnQuitRoomYes, btnQuitRoomNo));
        btnQuitRoomYes.Clicked.Add(this, onYes);
        btnQuitRoomNo.Clicked.Add(this, onNo);
    }

    /// <summary>What leaving means for the others.</summary>
    public Label Consequence { get; }

    /// <summary>
    /// Going back counts as staying, so the room isn't left by it.
    /// </summary>
    protected override void OnClickBack() => onNo();
}
