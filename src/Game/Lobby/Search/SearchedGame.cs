/*
 * Builds a row with an icon, the company sought, a dot and the form of the game. The constructor
 * only lays out the parts; OnShow fills them from GameManager, so a changed choice appears when
 * the row is shown again.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The line of a search that says in which company and which game is looked for.</summary>
public sealed class SearchedGame : Row
{
    readonly Icon mode;
    readonly Label txtTitleGame, mTxtGameType;

    /// <param name="widest">How wide each of the two may be.</param>
    public SearchedGame(float widest = 480) : base("RealTimeMultiplayer")
    {
        Gap = 16;
        Add(mode = new Icon("ImgMode") { Color = Palette.TealLine, Place = Place.At(0, 0, 36, 36) });
        Add(txtTitleGame = Words("TextTitleGame", widest));
        Add(new Box("Dot") { Fill = Palette.Hint, Radius = 4, Place = Place.At(0, 0, 8, 8) });
        Add(mTxtGameType = Words("TextGameMode", widest));
    }

    protected override void OnShow()
    {
        var hub = GameManager.Instance;
        mTxtGameType.Text = hub.gameType == GameType.blackAndWhite ? "Black & White" : "Free Style";
        // The first arm that fits wins, so the order matters: a kind that is both VIP and public
        // reads "VIP LOUNGE", not "ONLINE MULTI PLAYER". What fits none of the three is a game
        // with friends.
        var (title, sign) = hub.ompGameType switch
        {
            { IsVip: true } => ("VIP LOUNGE", MaterialIconKind.Crown),
            { IsTeamUp: true } => ("TEAM UP", MaterialIconKind.AccountGroup),
            { IsPublic: true } => ("ONLINE MULTI PLAYER", MaterialIconKind.Earth),
            _ => ("PLAY WITH FRIENDS", MaterialIconKind.AccountMultiple),
        };
        txtTitleGame.Text = title;
        mode.Sign = sign;
    }

    static Label Words(string name, float widest) =>
        new(name) { Style = Letter.Value, Color = Palette.Muted, SnugTo = widest, Place = Place.At(0, 0, 0, 44) };
}
