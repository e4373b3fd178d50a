using System.Collections.Concurrent;
using System.Numerics;
using Strivane.Game;

namespace Strivane.Bench;

/// <summary>
/// The smallest text on any page, popup or result in a laptop's window, over all previews and languages. Matches have texts of
/// their own; single widgets, the older matches' shop and wheel, and developers' panels don't count.
/// </summary>
public sealed class SmallestText : Benchmark
{
    const float Width = 1366, Height = 768;

    static readonly string[] left =
    [
        "kit-", "match-board", "store-video",
        "older-store", "older-wheel", "older-prize", "older-pickers", "older-physics", "older-trick-physics",
        "match-physics", "ad-test", "cheats", "downloads", "network", "challenge-requests",
    ];

    public override string Name => "smallest-text";

    public override IEnumerable<(string, double, string)> Run()
    {
        var previews = Gallery.Previews.Where(static preview => !left.Any(preview.Name.StartsWith));
        var looks =
            from preview in previews
            from language in Enum.GetValues<LanguageType>()
            select (preview, language);
        var smallest = new ConcurrentBag<(float Pixels, string Where)>();
        Parallel.ForEach(looks, look => smallest.Add(Look(look.preview, look.language)));
        var (pixels, where) = smallest.Min();
        yield return (Name, pixels, $"px, {where}");
    }

    static (float Pixels, string Where) Look(Gallery.Preview preview, LanguageType language)
    {
        using var stage = preview.Play(Width / Height, language);
        return stage.App.Do(() => stage.App.Root.AllActive().OfType<Label>()
            .Where(static label => label.Text.Trim().Length > 0 && IsSeen(label) && label.FindUp<MatchTable>() == null)
            .Select(label => (PixelsOf(label), $"{preview.Name} in {language}: \"{label.Text}\""))
            .DefaultIfEmpty((float.PositiveInfinity, ""))
            .Min());
    }

    static float PixelsOf(Label label)
    {
        var unit = Vector2.Distance(label.ToCanvas(Vector2.UnitX), label.ToCanvas(Vector2.Zero)) * Width / label.App.Width;
        return label.Size * label.Block.Scale * unit;
    }

    static bool IsSeen(Node node)
    {
        for (Node? above = node; above != null; above = above.Parent)
            if (above.Alpha < 0.1f) return false;
        return true;
    }
}
