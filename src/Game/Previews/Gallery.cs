using System.Reflection;
using SkiaSharp;

namespace Strivane.Game;

/// <summary>All previews of the game, and their pictures.</summary>
public static class Gallery
{
    /// <summary>A preview by its name: what builds it, and how long it plays before it is looked at.</summary>
    public sealed record Preview(string Name, Func<Node> Build, float After)
    {
        /// <summary>
        /// Plays the preview in a game of its own, always with the same luck, in a window of so much width for its height.
        /// </summary>
        public TestStage Play(float shape = 0.5625f, LanguageType language = LanguageType.EN)
        {
            var stage = new TestStage(app =>
            {
                GameServices.Start(app, language);
                GameProperties.AuthToken.SetValue("preview"); // whoever the preview signs in has been let in
                app.Root.Add(Build());
            }, shape, 1, new AppParts { Random = new(5) });
            stage.Wait(After);
            return stage;
        }
    }

    public static IReadOnlyList<Preview> Previews { get; } =
    [
        .. from type in typeof(Gallery).Assembly.GetTypes()
           from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           let mark = method.GetCustomAttribute<PreviewAttribute>()
           where mark != null
           orderby mark.Name
           select new Preview(mark.Name, method.CreateDelegate<Func<Node>>(), mark.After)
    ];

    /// <summary>
    /// Draws the named previews, or all, into PNG files of a folder, as in a window of that size; upright if none is given.
    /// Answers the first name that there is no preview for, if any; then nothing is drawn.
    /// </summary>
    public static string? Draw(
        string folder, IReadOnlyCollection<string> names, SKSizeI? size = null, LanguageType language = LanguageType.EN)
    {
        var window = size ?? new(1080, 1920);
        if (names.FirstOrDefault(name => Previews.All(preview => preview.Name != name)) is { } unknown) return unknown;
        Directory.CreateDirectory(folder);
        foreach (var preview in Previews.Where(preview => names.Count == 0 || names.Contains(preview.Name)))
        {
            using var stage = preview.Play(window.Width / (float)window.Height, language);
            stage.Save(Path.Combine(folder, preview.Name + ".png"), window.Width);
        }
        return null;
    }
}
