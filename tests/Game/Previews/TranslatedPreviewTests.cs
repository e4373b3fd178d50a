/*
 * Plays the gallery's previews in each language that LanguageTests.Others supplies and reports
 * labels whose text overflows or lacks letters. The previews run in parallel, each on a stage of
 * its own, and share only the dictionary of faults. Look returns whether the page is laid out
 * differently in a column, and that decides on a second pass.
 */
using System.Collections.Concurrent;

namespace Strivane.Game.Tests;

public class TranslatedPreviewTests
{
    const float Wide = 16 / 9f, Upright = 9 / 16f;

    /// <summary>In the wide window in which the game opens; also in the column, if that has places of its own.</summary>
    [Theory]
    [MemberData(nameof(LanguageTests.Others), MemberType = typeof(LanguageTests))]
    public void Every_text_fits_and_has_its_letters(LanguageType language)
    {
        // Keyed by the text, so one that fails in several previews is reported once, with the
        // place written last.
        var faults = new ConcurrentDictionary<string, string>();
        Parallel.ForEach(Gallery.Previews, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, preview =>
        {
            // The upright pass runs only for its faults; its result isn't used.
            if (Look(preview, Wide)) Look(preview, Upright);
        });
        Assert.True(faults.IsEmpty, string.Join("\n", faults.Select(fault => $"{fault.Value}: {fault.Key}").Order()));

        bool Look(Gallery.Preview preview, float shape)
        {
            using var stage = preview.Play(shape, language);
            return stage.App.Do(() =>
            {
                foreach (var label in stage.App.Root.AllActive().OfType<Label>())
                {
                    if (label.Block is { Fits: true, HasAllLetters: true }) continue;
                    var size = $"{label.Width:0} x {label.Height:0} at {label.Size}";
                    // Line breaks are spelled out so that each fault stays on one line of the
                    // report.
                    faults[label.Text.Replace("\n", "\\n")] = $"{preview.Name} {label.Name} ({size})";
                }
                return stage.App.Root.AllActive().Any(HasOtherPlaces);
            });
        }

        static bool HasOtherPlaces(Node node) => node is MatchTable or Page { Fills: true } or Popup { IsWide: true };
    }
}
