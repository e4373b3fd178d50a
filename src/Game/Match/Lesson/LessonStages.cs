using Material.Icons;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>Turn, slide, shoot: which is done, and which is next. A row below the board, a column beside it.</summary>
public sealed class LessonStages : Node, IFolds
{
    public static readonly Spot Spot = new(Place.Box(140, 1676, 800, 160), Spot.Foot, Place.Box(1576, 360, 440, 480));

    const float Size = 68, Across = 286, Down = 180;

    static readonly string[] names = ["_Turn", "_Slide", "_Shoot"];

    readonly Box[] links;
    readonly Stage[] stages;
    int reached;

    public LessonStages() : base("Stages")
    {
        links = [.. names.Skip(1).Select(_ => Add(new Box("Link") { Radius = 6 }))];
        stages = [.. names.Select(AddStage)];
    }

    public void Show(int present)
    {
        if (present > reached) Cue.WellDone.Play();
        reached = present;
        foreach (var (i, link) in links.Index()) link.Fill = i < present ? Palette.TealLine : Palette.Well;
        foreach (var (i, stage) in stages.Index())
        {
            stage.Tick.Active = i < present;
            stage.Number.Active = i >= present;
            if (i < present) stage.Paint(Palette.TealLine, Palette.Well, Palette.Mint);
            else if (i == present) stage.Paint(Palette.Ivory, Palette.OnIvory, Palette.Ivory);
            else stage.Paint(Palette.Well, Palette.Muted, Palette.Muted);
            stage.Disc.ScaleTo(i == present ? 1.24f : 1, 0.3f, Ease.OutBack);
        }
    }

    public void Fold(bool isWide)
    {
        foreach (var (i, link) in links.Index())
            link.Place = isWide ? Place.At(-100, (0.5f - i) * Down, 12, Down) : Place.At((i - 0.5f) * Across, 36, Across, 12);
        foreach (var (i, stage) in stages.Index())
        {
            var x = isWide ? -100 : (i - 1) * Across;
            var y = isWide ? (1 - i) * Down : 36;
            stage.Disc.Place = Place.At(x, y, Size, Size);
            stage.Name.Place = isWide ? Place.At(x + 190, y, 240, 56) : Place.At(x, y - 80, 240, 44);
            stage.Name.Style = isWide ? Letter.AccountName : Letter.CardTitle.Centered;
        }
    }

    Stage AddStage(string name, int index)
    {
        var disc = Add(new Box($"Stage{index + 1}") { Radius = Size / 2 });
        var number = disc.Add(new Label("Number", $"{index + 1}") { Style = Letter.CardTitle.Centered });
        var tick = disc.Add(new Icon("Tick", MaterialIconKind.Check) { Color = Palette.Well, Place = Place.At(0, 0, 42, 42) });
        return new(disc, number, tick, Add(new Label("Name", name)));
    }

    sealed record Stage(Box Disc, Label Number, Icon Tick, Label Name)
    {
        public void Paint(SKColor disc, SKColor number, SKColor name)
        {
            Disc.Fill = disc;
            Number.Color = number;
            Name.Color = name;
        }
    }
}
