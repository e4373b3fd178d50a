/*
 * Builds the large tiles from which an online mode is picked. The base constructor lays down the
 * parts shared by its subclasses and forwards the play button's click to the tile's own, so a
 * screen listens to the tile alone. Subclasses fill Art with their picture and place it again in
 * OnResize, where IsHigh tells a tall tile from a flat one.
 */
using Material.Icons;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>The large tile of an online mode other than the main one. A tap anywhere on it does the same as its button.</summary>
public class ModeChoice : Button
{
    /// <summary>
    /// Height over width: a tile 400 wide counts as high from just above 300.
    /// </summary>
    const float HighFrom = 0.75f;

    protected ModeChoice(string name, string title, string subtitle, Fill fill, SKColor light, SKColor words) : base(name)
    {
        Add(new Box("Ground") { Fill = fill, Radius = 44, Shadow = Palette.Middle });
        // Added empty between ground and light, so what a subclass puts in later keeps that
        // position among the children.
        Add(Art = new Node("Art"));
        Add(new Box("Light") { Radius = 44, EdgeLight = light });
        Add(new Label("Title", title) { Style = Letter.Score, Color = Palette.Ivory, Place = Place.Box(44, 34, 372, 100) });
        Add(new Label("Subtitle", subtitle) { Style = Letter.Subtitle, Color = words, Place = Place.Box(48, 138, 380, 44) });
        Add(Play = new SecondaryButton("BtnPlay", "_Play") { Sign = MaterialIconKind.Play, TextSize = 50 });
        Play.Place = Place.BottomLeft(194, 104, 300, 120);
        Play.Clicked.Add(this, Clicked.Raise);
    }

    /// <summary>A tile in a row of a wide window, which is nearly all picture.</summary>
    protected bool IsHigh => Height > HighFrom * Width;

    protected Node Art { get; }
    protected SecondaryButton Play { get; }

    public static HeroTile OneVsOne() => new("1v1Button", "mode-1v1", "_1 vs 1", "_Classic match", "_Play");

    public static ModeChoice TwoVsTwo() => new TeamsChoice();

    sealed class TeamsChoice : ModeChoice
    {
        readonly Node teams;

        public TeamsChoice() : base("2v2Button", "_2 vs 2", "_Two teams", Palette.TileBlue, Palette.TileLight, Palette.OnPlate)
        {
            // Must exist before the first Seat call, which adds its avatar to this node and not to
            // Art.
            Art.Add(teams = new Node("Teams"));
            Seat("avatar-3", -170, 81, Palette.Ivory);
            Seat("avatar-1", -170, -81, Palette.Ivory);
            Seat("avatar-12", 170, 81, Palette.RivalsRing);
            Seat("avatar-2", 170, -81, Palette.RivalsRing);
            teams.Add(new VsSeal(270, 180, 168));
        }

        /// <summary>
        /// The group keeps its size of 540 by 360 in both shapes; only its anchor changes, so the
        /// seats' offsets hold for either.
        /// </summary>
        protected override void OnResize() => teams.Place = IsHigh ? Place.At(0, 0, 540, 360) : Place.Right(-310, 0, 540, 360);

        void Seat(string picture, float x, float y, SKColor ring) =>
            teams.Add(new Avatar("Player", picture) { Ring = ring, Place = Place.At(x, y, 184, 184) });
    }
}
