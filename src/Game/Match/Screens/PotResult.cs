using System.Numerics;
using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// The result of a table that has played for coins, of two or four: its lobby, the chests that fly, the lines, and the ways on.
/// </summary>
public abstract class PotResult : ResultFrame
{
    readonly List<Node> chests = [];
    readonly Node chatButton;
    Popover? chatPanel;
    RematchVote? offer;

    /// <param name="scene">The match.</param>
    /// <param name="height">Of the panel.</param>
    /// <param name="chatButton">The lines open below it.</param>
    protected PotResult(MatchScene scene, float height, Node chatButton) : base(scene, "PanelOnline", height)
    {
        this.chatButton = chatButton;
        Panel.Add(Lobby = new LobbyBadge { Place = Place.Box(48, 116, 720, 84) });
        Panel.Add(btnShare = new IconButton("btnShare", MaterialIconKind.ShareVariant) { Place = Place.TopRight(-90, -158, 84, 84) });
        (btnMainMenu, btnRematch) = AddButtons("btnMainMenu", "btnRematch", "_Rematch");
        btnRematch.Spends = true;
        btnRematch.Sign = null;
        txtRematchTimer = btnRematch.AddToLine(new Label("txtTimer") { Style = Letter.Rank, Place = Place.At(0, 0, 108, 60) });
        txtRematchTimer.Color = Palette.OnMarigold;
        imgTimer = btnMainMenu.AddToLine(new TimerRing("imgTimer") { Active = false, Place = Place.At(0, 0, 56, 56) }, isFirst: true);
        btnShare.Clicked.Add(this, GameUtility.NativeAllShare);
    }

    protected LobbyBadge Lobby { get; }
    protected Button btnShare { get; }
    protected PushButton btnMainMenu { get; }
    protected PushButton btnRematch { get; }
    protected Label txtRematchTimer { get; }

    /// <summary>Stands in the place of Home's sign while the others' answers are waited for.</summary>
    protected TimerRing imgTimer { get; }

    /// <summary>Opens the lines below the own chat button; one that is sent closes them.</summary>
    public virtual void ShowChatPanl()
    {
        HideChatPanel();
        chatPanel = Top.Add(new Popover("ChatPanel", chatButton, 920));
        var lines = chatPanel.Rows.Add(CreateLines());
        lines.Place = Place.TopWide(0, 396, 20);
        lines.Sent.Add(this, HideChatPanel);
    }

    protected void HideChatPanel() => chatPanel?.Close();

    /// <summary>What can be said after the match.</summary>
    protected abstract ChatPicker CreateLines();

    /// <summary>Takes away what the last result has left; the ways on come later.</summary>
    protected void ClearResult()
    {
        foreach (var chest in chests) chest.Destroy();
        chests.Clear();
        chatPanel?.Destroy();
        btnShare.Active = btnMainMenu.Active = btnRematch.Active = false;
    }

    /// <summary>A chest appears on the panel, and flies to who has won it.</summary>
    protected IEnumerable<Wait> FlyChest(int chestType, ResultTile to, Place at)
    {
        const float shown = 1.2f, flight = 0.5f;
        var icon = Panel.Add(new UIGachaChestType("GachaChestReward") { Place = at });
        chests.Add(icon);
        icon.ScaleTo(0, 1, 0.4f, Ease.OutBack);
        icon.Init(chestType);
        yield return Wait.Seconds(shown);
        var from = icon.CanvasPosition;
        var end = to.GetProfilePosition();
        icon.Count(0, 1, flight, part => icon.CanvasPosition = Vector2.Lerp(from, end.Now, part), Ease.Linear);
        yield return Wait.Seconds(flight);
        icon.ScaleTo(0, flight).Then(icon.Destroy);
    }

    /// <summary>Offers the rematch: from now on its button shows the time that is left, and so does the ring once I have agreed.</summary>
    protected void ShowRematch(RematchVote vote)
    {
        offer = vote;
        offer.Open();
        ShowTime(vote);
        Reveal(btnRematch);
    }

    /// <summary>Who has asked for a rematch can't go home: a full ring stands in the place of the sign.</summary>
    protected void LockHome(bool isLocked)
    {
        btnMainMenu.Interactable = !isLocked;
        btnMainMenu.Sign = isLocked ? (Sign?)null : MaterialIconKind.Home;
        imgTimer.Active = isLocked;
        imgTimer.Share = 1;
    }

    protected internal static void Reveal(Node part)
    {
        if (part.Active) return;
        part.Active = true;
        part.Alpha = 0;
        part.FadeTo(1, 0.15f);
        part.ScaleTo(0.9f, 1, 0.25f, Ease.OutBack);
    }

    /// <summary>Without a rematch, Home has the row to itself and is the main action.</summary>
    internal static void ShareRow(PushButton home, Node rematch)
    {
        var width = rematch.Active ? 276 : 824;
        if (home.Width == width) return;
        home.Place = home.Place with { X = (width - 824) / 2f, Width = width };
        home.Look = rematch.Active ? Palette.Quiet : Palette.Primary;
    }

    protected override void OnFrame(float time)
    {
        if (offer is { IsCounting: true }) ShowTime(offer);
        ShareRow(btnMainMenu, btnRematch);
    }

    void ShowTime(RematchVote vote)
    {
        txtRematchTimer.Text = $"00:{MathF.Ceiling(vote.rematchTimer):00}";
        if (vote.HasUserAccepted) imgTimer.Share = vote.ShareLeft;
    }
}
