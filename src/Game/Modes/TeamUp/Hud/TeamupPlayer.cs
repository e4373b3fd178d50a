namespace Strivane.Game.Modes.TeamUp;

/// <summary>One of the four seats, in its team's colours. Its pucks are counted with its mate's.</summary>
public sealed class TeamupPlayer : OnlineSeat
{
    const float Faint = 0.38f;

    readonly TeamUpGame game;
    readonly Box playerLeftImage;

    public TeamupPlayer(TeamUpGame game, int placement, SeatSpot spot)
        : base($"Profile{placement + 1}", spot, coins: null, Seats.SideOf(placement) == 0 ? SeatColors.OwnTeam : SeatColors.Rivals)
    {
        this.game = game;
        Add(GiftButton = new GiftButton(game) { Active = placement != 0 });
        playerLeftImage = Portrait.Add(new Box("playerLeftImage")
        {
            Fill = Palette.Night.Fade(0.92f),
            Radius = 24,
            Active = false,
            Place = Place.At(0, -52, 156, 48),
            TakesTouches = false,
        });
        var style = Letter.Tapped.Centered with { Smallest = 0.6f };
        var label = playerLeftImage.Add(new Label("PlayerLeftText", "_Has left") { Style = style, Color = Palette.Ivory });
        label.Place = Place.Fill(10, 0, 10, 0);
    }

    public GiftButton GiftButton { get; }

    public bool HasLeft => playerLeftImage.Active;

    public void OnPlayerLeftDisplay()
    {
        if (HasLeft) return;
        playerLeftImage.Active = true;
        Avatar.Alpha = Faint;
        Stakes!.Alpha = Faint;
        GiftButton.Active = false;
        playerLeftImage.ScaleTo(0.5f, 1, 0.3f, Ease.OutBack);
    }

    /// <summary>Hides the chat lines, but not a notice.</summary>
    public void DisableChatMsg()
    {
        HideChatMsg();
        HideCustomChatMsg();
    }

    public override void OnClickProfilePic() => game.pPlayersController.OnClickProfilePic(id);
    public override void OnClickAutomoveInfo() => game.pPlayersController.OnClickAutomoveInfo();

    // On the high table's card the gift button stands beside the name, on the wide table's tile beside the coins.
    protected override void OnResize()
    {
        var isCard = Width < Seat.Spot.Wide.Width;
        GiftButton.Place = isCard ? Place.TopRight(-44, -42, 64, 64) : Place.BottomRight(-48, 50, 64, 64);
    }

    protected override void LoadModeSpecificRef() => HeartInit(GameManager.Instance.dataManager.appJSONData.settings.totalMissed2v2);
}
