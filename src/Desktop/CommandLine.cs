using System.Globalization;
using SkiaSharp;
using Strivane.Game;

namespace Strivane.Desktop;

/// <summary>What the command line asks for.</summary>
sealed record CommandLine
{
    public const string Help = """
        Strivane, a carrom game.

          ./play                         start the game
          ./play --data DIR              keep its settings and progress in DIR
          ./play --scene NAME            start in another scene
          ./play --size WxH              open the window, or draw the previews, in this size, such as 540x960
          ./play --gallery DIR [NAME...] draw these previews, or all, as PNG files in DIR, without a window
          ./play --help                  show this help
        """;

    static string StandardFolder { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Strivane");

    public bool WantsHelp { get; private init; }
    public string Data { get; private init; } = StandardFolder;
    public string Scene { get; private init; } = GameScenes.First;
    public SKSizeI? Size { get; private init; }

    /// <summary>Where to draw previews instead of playing, and which; none means all.</summary>
    public string? Gallery { get; private init; }
    public IReadOnlyList<string> Previews { get; private init; } = [];

    /// <exception cref="ArgumentException">Something is unknown or missing; the message says it in one line.</exception>
    public static CommandLine Read(string[] args)
    {
        var result = new CommandLine();
        for (var i = 0; i < args.Length; i++)
        {
            string Value() => ++i < args.Length ? args[i] : throw new ArgumentException($"{args[i - 1]} needs a value");
            result = args[i] switch
            {
                "--help" or "-h" => result with { WantsHelp = true },
                "--data" => result with { Data = Path.GetFullPath(Value()) },
                "--scene" => result with { Scene = KnownScene(Value()) },
                "--size" => result with { Size = ReadSize(Value()) },
                "--gallery" => result with { Gallery = Path.GetFullPath(Value()) },
                var name when result.Gallery != null && !name.StartsWith('-') => result with { Previews = [.. result.Previews, name] },
                var other => throw new ArgumentException($"Unknown option {other}; ./play --help lists the options"),
            };
        }
        return result;
    }

    static string KnownScene(string name) => GameScenes.Names.Contains(name)
        ? name
        : throw new ArgumentException($"Unknown scene {name}; there are {string.Join(", ", GameScenes.Names)}");

    static SKSizeI ReadSize(string text)
    {
        var sides = text.Split('x');
        return sides.Length == 2 && Side(sides[0]) is { } width && Side(sides[1]) is { } height
            ? new SKSizeI(width, height)
            : throw new ArgumentException($"{text} is no size; it has the form 540x960, each side from 100 to 10000");
    }

    static int? Side(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var side) && side is >= 100 and <= 10_000 ? side : null;
}
