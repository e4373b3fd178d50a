/*
 * Lays out the card with the room code and its share buttons once, then fills in at each showing
 * what depends on the game kind, the installed apps and the created room. The sharing methods are
 * static and hand over to CDeepLinkManager, so they can be called without a card.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The code of a private room, and the ways to pass it on.</summary>
public sealed class RoomCodeCard : Surface
{
    readonly Label txtLabelInvite, txtLabelInviteCondition, txtRoomCode;
    readonly Icon imageArrow;
    readonly PushButton btnWhatsapp;

    public RoomCodeCard() : base("RoomCode_friends", Palette.Festive)
    {
        Radius = 44;
        EdgeLight = Palette.BrassEdge;
        Place = Place.Top(0, -316, 1000, 540);
        Add(txtLabelInvite = new Label("LabelInvite") { Style = Letter.BannerTitle.Centered, Color = Palette.Ivory });
        txtLabelInvite.Place = Place.TopWide(-80, 60, 48);
        Add(txtLabelInviteCondition = new Label("LabelInviteCondition") { Style = Letter.SmallBody.Centered, Color = Palette.OnFestive });
        txtLabelInviteCondition.Place = Place.TopWide(-140, 44, 48);
        Add(imageArrow = new Icon("ImageArrow", MaterialIconKind.ChevronDown) { Color = Palette.OnFestive });
        imageArrow.Place = Place.Top(0, -142, 52, 52);
        var well = Add(new Well("ImageRoomCode") { Place = Place.TopWide(-256, 132, 48) });
        well.Add(txtRoomCode = new Label("TextRoomCode") { Style = Letter.ScreenTitle.Centered.At(64), Color = Palette.Ivory });
        btnWhatsapp = new SecondaryButton("BtnWhatsapp", "WhatsApp");
        var btnShare = new PrimaryButton("BtnShare", "_Share the code") { Sign = MaterialIconKind.ShareVariant };
        Add(new ButtonRow(btnWhatsapp, btnShare) { Place = Place.BottomWide(112, 128, 48) });
        btnShare.Clicked.Add(this, OnClickShareRoomCode);
        btnWhatsapp.Clicked.Add(this, OnClickWhatsappRoomCode);
    }

    public static void OnClickShareRoomCode() => CDeepLinkManager.Instance.ShareRoom("");

    public static void OnClickWhatsappRoomCode() => CDeepLinkManager.Instance.ShareRoom(WhatsappSharingHandler.packageNameOfWhatsApp);

    /// <summary>
    /// Checks for WhatsApp at the moment of the click and falls back to the general sharing if it
    /// isn't installed.
    /// </summary>
    public static void OnClickPlusShare()
    {
        if (WhatsappSharingHandler.IsInstalled()) OnClickWhatsappRoomCode();
        else OnClickShareRoomCode();
    }

    protected override void OnShow()
    {
        // These values are read only here, so a room created while the card is already up doesn't
        // appear until it is shown again.
        var data = GameManager.Instance.dataManager;
        var isVip = GameManager.Instance.ompGameType.IsVip;
        txtLabelInvite.Text = isVip ? "Share Room Code" : "Share Room Code With Friends";
        txtLabelInviteCondition.Text = isVip ? data.appJSONData.viplobby.vipVersionMsg : "";
        // The arrow and the condition text lie at nearly the same height, so a VIP room shows the
        // text and other rooms the arrow.
        imageArrow.Active = !isVip;
        btnWhatsapp.Active = WhatsappSharingHandler.IsInstalled();
        var code = data.pvpCreateRoom.data.roomCode;
        // A code of 0 counts as no code and leaves the label empty; 4711 gives "ROOM CODE - 4711",
        // before any translation.
        txtRoomCode.Text = code != 0 ? Phrase.Of("ROOM CODE - {0}", code) : "";
    }
}
