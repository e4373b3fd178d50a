/*
 * Draws the subject of a sanction inside a notice: a name plate, a portrait or a chat disc, with a
 * round mark at its corner and an optional verdict below. One instance lives as long as its notice
 * panel, and Show rebuilds the content for every record.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>What a sanction is about.</summary>
public enum Sanctioned { Name, Profile, Chat }

/// <summary>Shows what a sanction is about: the name, the picture or the chat, with a mark of what has happened to it.</summary>
public sealed class SanctionItem : Well
{
    /// <summary>
    /// Only a holder: Show throws away its children and puts in new ones.
    /// </summary>
    readonly Node item;
    readonly Label verdict;

    public SanctionItem() : base("BanItem", 0.62f)
    {
        Place = Place.TopWide(0, 320);
        Add(item = new Node("Item"));
        Add(verdict = new Label("Verdict")
        {
            Style = Letter.AccountName.Centered,
            Color = Palette.Alert,
            Place = Place.BottomWide(52, 56, 24),
        });
    }

    public void Show(Sanctioned subject, string name, string picture, MaterialIconKind mark, Fill color, string verdict)
    {
        this.verdict.Text = verdict;
        // Without a verdict the item sits at 0 in a box 300 high; with one it is shifted by 36 and
        // the box grows to 360 to make room for the line.
        item.Y = verdict == "" ? 0 : 36;
        Height = verdict == "" ? 300 : 360;
        // Show runs again for the next record of the same kind, and the old item would otherwise
        // stay beneath the new one.
        item.DestroyChildren();
        // Add returns the child it was given, so the mark hangs on the plate, portrait or disc and
        // follows its corner, whatever its size.
        item.Add(subject switch { Sanctioned.Name => NamePlate(name), Sanctioned.Profile => Portrait(picture), _ => Chat() })
            .Add(new Disc("Mark", mark, 84, 52, color) { Shadow = Palette.Low, Place = Place.TopRight(-14, -14, 84, 84) });
    }

    static Node NamePlate(string name)
    {
        var plate = new Surface("NameItem", Palette.PanelChosen) { Place = Place.At(0, 0, 620, 132) };
        plate.Add(new Label("Name", name)
        {
            Verbatim = true,
            Style = Letter.ItemTitle.Centered,
            Color = Palette.Ivory,
            Place = Place.Fill(32, 0, 32, 0),
        });
        return plate;
    }

    static Node Portrait(string picture)
    {
        // The avatar starts with the nobody picture and is then handed to the loader along with
        // the player's login type.
        var avatar = new Avatar("PictureItem", "avatar-nobody") { Ring = Palette.Ivory, Place = Place.At(0, 0, 208, 208) };
        ProfilePictureLoader.SetupProfilePicture(picture, avatar, 256, GameManager.Instance.dataManager.PlayerProfileData.loginType);
        return avatar;
    }

    static Node Chat() => new Disc("ChatItem", MaterialIconKind.Forum, 208, 120, Palette.PanelChosen);
}
