namespace Strivane.Game.Modes.Offline;

/// <summary>What the player has written in the first match, the newest line on top.</summary>
public sealed class FTUEChatHistoryPanel : ScrollView
{
    public FTUEChatHistoryPanel() : base("History", content: new Column("chatParent") { Gap = 14 }) => (Place, Fades) = (Place.TopWide(0, 420), true);

    public void HandleSendChatByPlayer(string message)
    {
        var (me, cell) = (Contender.Me, Content.Insert(0, new Well("Message", 0.62f) { Place = Place.TopWide(0, 148) }));
        var picture = cell.Add(new Avatar { Frame = GameManager.Instance.dataManager.GetSpriteFrame(me.Frame), Place = Place.Left(72, 0, 108, 108) });
        ProfilePictureLoader.SetupProfilePicture(me.Picture, picture, 256, me.Login);
        cell.Add(new Label("Sender") { Verbatim = true, Text = me.Name, Style = Letter.Tapped, Color = Palette.Mint, Place = Place.Fill(144, 12, 24, 96) });
        cell.Add(new Label("Line") { Verbatim = true, Text = message, Style = Letter.SmallBody.Wrapped, Color = Palette.Ivory, Place = Place.Fill(144, 52, 24, 12) });
        (Active, Offset) = (true, 0);
    }
}
