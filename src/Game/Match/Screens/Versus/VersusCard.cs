/*
 * Draws one seat of a two-player screen, which is either free or taken. The constructor builds the
 * nodes of both states once; after that Wait and Show only switch them on and off and fill them
 * in. Show ends in ShowColor, which settles whether the entry or the colour stands below the name.
 * Neither Wait nor Show writes the entry's amount, so the owner sets Entry as well, as
 * VersusView.Seat does for both cards.
 */
using System.Numerics;

namespace Strivane.Game;

/// <summary>One of two who are about to play: picture, name, and the entry or the colour. Until somebody has the seat, it waits.</summary>
public sealed class VersusCard : Node
{
    /// <summary>Rolls while the seat is looked for.</summary>
    public readonly MatchMakerScroller Scroller;

    /// <summary>Stands in a seat that is kept for a friend.</summary>
    public readonly Button Invite;

    readonly Fill taken;
    readonly Surface ground;
    readonly Node free;
    readonly Label name;
    readonly Avatar avatar;
    readonly Figure entry, color;
    /// <summary>
    /// Handed to the colour figure in the constructor and kept here so that ShowColor can swap its
    /// picture.
    /// </summary>
    readonly PuckPicture puck = new("puck-white");

    public VersusCard(string name, bool isOwn) : base(name)
    {
        taken = isOwn ? Palette.PanelChosen : Palette.Rivals;
        Add(ground = new Surface("Ground") { Radius = 44 });
        Add(free = new Node("Free"));
        free.Add(new Box("Ring") { Fill = Palette.WellLine, Radius = 144, Place = Place.Top(0, -190, 288, 288) });
        free.Add(Invite = new PortraitButton("EmptyProfile_friends") { Place = Place.Top(0, -190, 272, 272) });
        Invite.Add(new Image("Nobody") { Picture = "avatar-nobody", Radius = 136 });
        // Shares the place of Invite, because Wait lets only one of the two be active.
        free.Add(Scroller = new MatchMakerScroller { Place = Invite.Place });
        Scroller.Add(new Label("Mark", "?") { Style = Letter.Banner.Centered, Color = Palette.Ivory });
        free.Add(new WaitingDots { Place = Place.TopWide(-412, 18) });
        Add(avatar = new Avatar("ImgPic") { Place = Place.Top(0, -190, 312, 312) });
        var level = avatar.Add(new Box("Level") { Fill = Palette.Quiet.Face, Border = Palette.Well, BorderWidth = 4, Radius = 34 });
        level.Place = Place.At(100, -98, 68, 68);
        level.Add(new Label("Text") { Style = Letter.CardTitle.Centered, Color = Palette.Ivory });
        Add(this.name = new Label("TxtPlayerName") { Verbatim = true, Style = Letter.AccountName.Centered.At(44), Color = Palette.Ivory });
        this.name.Place = Place.TopWide(-410, 60, 24);
        var soft = isOwn ? Palette.OnPlate : Palette.Muted;
        Add(entry = new Figure("TextEntryPrize", Letter.PlayerName, "_Entry", soft) { Place = Place.Top(0, -486, 0, 48) });
        // Shares the entry's place: ShowColor and Wait never leave both active.
        Add(color = new Figure("Color", puck, 46, Letter.Value, isOwn ? Palette.OnPlate : Palette.OnRivals) { Place = entry.Place });
        // Comes last because it switches nearly all of the nodes made above; a new card thus
        // starts out free.
        Wait(isSearched: true);
    }

    /// <summary>
    /// Zero is written as a word, other amounts as a formatted prize. This changes only the text:
    /// whether the entry is seen is up to Wait and ShowColor.
    /// </summary>
    public long Entry { set => entry.Text = value == 0 ? Phrase.Of("_Free") : Constant.ViewFormatPrize(value); }

    /// <summary>Where this player's coins leave from.</summary>
    public Vector2 Purse => entry.CanvasMiddle;

    /// <summary>
    /// With isSearched false the invite button takes the scroller's place. The last player's name
    /// and picture stay in their hidden nodes until Show overwrites them.
    /// </summary>
    public void Wait(bool isSearched)
    {
        ground.Fill = Palette.PanelLocked;
        free.Active = true;
        avatar.Active = false;
        name.Active = false;
        Scroller.Active = isSearched;
        Invite.Active = !isSearched;
        // The last player's colour may have hidden the entry, so both are put back here.
        entry.Active = true;
        color.Active = false;
    }

    public void Show(Contender player, int pictureSize = 256, bool fresh = false)
    {
        // Must run before free is switched off below, since that flag still tells whether the seat
        // was empty. A second Show for a seated player therefore updates the card without the pop.
        if (free.Active && Visible) avatar.ScaleTo(0.6f, 1, 0.35f, Ease.OutBack);
        ground.Fill = taken;
        free.Active = false;
        avatar.Active = true;
        name.Active = true;
        name.Text = GameUtility.FilterName(player.Name);
        avatar.Picture = "avatar-nobody"; // while a picture loads, the last opponent's must not stand there
        ProfilePictureLoader.SetupProfilePicture(player.Picture, avatar, pictureSize, player.Login, fresh);
        avatar.Frame = GameManager.Instance.dataManager.GetSpriteFrame(player.Frame);
        // The path repeats the node names given in the constructor; rename them together, as a
        // missing label would fail here.
        avatar.Find<Label>("Level/Text")!.Text = $"{player.Level}";
        ShowColor(player.IsWhite);
    }

    /// <summary>Without a colour the entry stands in its place.</summary>
    public void ShowColor(bool? isWhite)
    {
        // Null means that no colour is known. The two lines at the end then choose black, but
        // nobody sees it because the colour figure is inactive.
        entry.Active = isWhite == null;
        color.Active = isWhite != null;
        puck.Picture = isWhite == true ? "puck-white" : "puck-black";
        color.Text = isWhite == true ? "_White" : "_Black";
    }
}
