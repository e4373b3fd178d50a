/*
 * Checks how terms are looked up and how a change of language is passed on. The first test
 * searches the game's own source files for keys, using Term and Sources, and compares them with
 * the table that the running services have loaded. The second gives a small stage its own tables
 * in a temporary folder, and the third follows the listeners of a language change frame by frame.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Strivane.Game.Tests;

public partial class TextsTests
{
    // Texts that begin like a term's key and are none.
    static readonly string[] noTerms = ["_DBTime"];

    [Fact]
    public void Every_term_that_the_code_names_is_in_the_table()
    {
        using var stage = new TestStage(GameServices.Start);
        var terms = stage.App.Do(() => LocalizationDataHandler.Instance.languageDictionary);
        var missing =
            from file in Directory.EnumerateFiles(Sources(), "*.cs", SearchOption.AllDirectories)
            where !file.Split(Path.DirectorySeparatorChar).Any(folder => folder is "obj" or "Analytics")
            from Match term in Term().Matches(File.ReadAllText(file))
            let key = Regex.Unescape(term.Groups[1].Value)
            where !terms.ContainsKey(key) && !noTerms.Contains(key)
            select $"{Path.GetFileName(file)}: \"{key}\"";

        // Comparing one joined string makes a failure name all the missing keys with their files.
        Assert.Equal("", string.Join(", ", missing));
    }

    [Fact]
    public void A_table_keeps_the_first_of_equal_keys_and_a_broken_one_changes_nothing()
    {
        var folder = Directory.CreateTempSubdirectory();
        Directory.CreateDirectory($"{folder}/texts");
        // In the JSON the doubled backslash yields a backslash and an n, which the game has to
        // turn into a line break.
        File.WriteAllText($"{folder}/texts/LocalizationData_EN.json",
            """{"localisationData":[{"Key":"A","Value":"one\\ntwo {0}, {1}"},{"Key":"A","Value":"other"}]}""");
        File.WriteAllText($"{folder}/texts/LocalizationData_HI.json", "{");
        using var stage = new TestStage(app => app.Do(() =>
        {
            foreach (Node service in (Node[])[new SVResourceHandler(), new LocalizationDataHandler(), new LocalizationManager()])
                app.Root.Add(service);
            LocalizationManager.Instance.SetLanguage(LanguageType.HI);

            // The text put in for {0} is itself "{1}" and must stay so: what has been filled in
            // isn't filled again. The Hindi table is no valid JSON, so the English one still
            // answers.
            Assert.Equal("one\ntwo {1}, 5", LocalizationManager.Instance.GetTerm("A", "{1}", "5"));
            Assert.Equal("", LocalizationManager.Instance.GetTerm("B"));
        }), parts: new AppParts { Assets = new Assets(folder.FullName) });
        folder.Delete(recursive: true);

        Assert.Contains(stage.App.Log.Lines, line => line.Contains("Localization Key not found B"));
    }

    [Fact]
    public void A_new_language_is_told_to_one_listener_a_frame_past_one_that_fails_or_is_gone()
    {
        using var stage = new TestStage(GameServices.Start);
        var words = stage.App.Get<LocalizationManager>();
        var gone = stage.App.Do(() => stage.App.Root.Add(new Node("Gone")));
        var heard = "";
        stage.App.Do(() =>
        {
            // The letter is added while the exception is being made, so its message is "a", which
            // the log is searched for below.
            words.onLanguageChange.Add(words, () => throw new InvalidOperationException(heard += "a"));
            words.onLanguageChange.Add(gone, () => heard += "x");
            words.onLanguageChange.Add(words, () => heard += "b");
            words.onLanguageChange.Add(words, () => heard += "c");
            words.SetLanguage(LanguageType.DE);
            gone.Destroy();
        });
        // The first listener has run before any step. The next step gives "ab", so the destroyed
        // node's listener is skipped without costing a frame; the last round shows that nobody is
        // called twice.
        foreach (var sofar in new[] { "a", "ab", "abc", "abc" })
        {
            Assert.Equal(sofar, heard);
            stage.Step();
        }
        Assert.Contains(stage.App.Log.Lines, line => line.Contains("Exception Caught : a"));
    }

    // Every text that begins with "_", and whatever is handed to GetTerm or SetTerm.
    [GeneratedRegex("""(?:Term\("|(?<!["\\\w])"(?=_))((?:[^"\\]|\\.)*)""" + "\"")]
    private static partial Regex Term();

    /// <summary>
    /// The compiler fills in the path of this source file. The first ".." takes away the file's
    /// name and the other three lead up to the root, so the tests need the sources where they were
    /// built.
    /// </summary>
    static string Sources([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(here, "../../../../src/Game"));
}
