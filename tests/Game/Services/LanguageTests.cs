using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Strivane.Game.Tests;

public partial class LanguageTests
{
    // The tables of the game whose texts are their own keys, and the fields of them that aren't shown.
    static readonly string[] books = ["Modes_EN", "Notices_EN", "PowerUps_EN", "Rules_EN", "AppJsonData_Texts"], unshown = ["picture"];

    public static TheoryData<LanguageType> Others => [.. Enum.GetValues<LanguageType>().Where(language => language != LanguageType.EN)];

    [Theory]
    [MemberData(nameof(Others))]
    public void A_table_is_whole_and_keeps_placeholders_and_marks(LanguageType language)
    {
        var (english, table) = (Table(LanguageType.EN), Table(language));
        var wanted = english.Keys.Concat(books.SelectMany(book => Texts(Read(book)))).Concat(Table(LanguageType.HI).Keys);

        Assert.Empty(wanted.Except(table.Keys));
        Assert.DoesNotContain(table, term => term.Value == "" || !Holes(term.Value).SequenceEqual(Holes(english.GetValueOrDefault(term.Key, term.Key))));
    }

    [Fact]
    public void Arabic_runs_from_the_right_around_a_latin_name_and_a_number()
    {
        using var stage = new TestStage(app => GameServices.Start(app, LanguageType.AR));
        var text = stage.App.Do(() => Phrase.Of("_{0} reached {1} points first.", "Bo 2", 170));
        var carets = TextBlock.Carets(text, new(30));
        float At(string piece) => carets[text.IndexOf(piece, StringComparison.Ordinal) + 1];

        // The name stands first, so furthest to the right, and reads from the left within itself; so does the number.
        Assert.True(At("Bo") < At(" 2") && At("170") < At("70") && At("170") < At("Bo"), string.Join(" ", carets));
    }

    [Theory]
    [InlineData(LanguageType.AR, "Callum")]
    [InlineData(LanguageType.EN, "ليلى")]
    public void A_name_that_runs_the_other_way_does_not_turn_its_sentence(LanguageType language, string name)
    {
        using var stage = new TestStage(app => GameServices.Start(app, language));
        foreach (var text in stage.App.Do(() => new[] { ResultReason.NameWith(name, "WON!"), Phrase.Of("_{0} left the match.", name) }))
        {
            var carets = TextBlock.Carets(text, new(30));
            var (first, last) = (carets[text.IndexOf(name, StringComparison.Ordinal) + 1], carets[^2]);
            Assert.True(language == LanguageType.AR ? last < first : first < last, text);
        }
    }

    [Theory]
    [MemberData(nameof(Others))]
    public void The_hints_of_fields_fit(LanguageType language)
    {
        foreach (var name in (string[])["online-write", "online-write-guest", "team-write", "friends", "sign-in-dialog", "private-room-join"])
        {
            using var stage = Gallery.Previews.Single(preview => preview.Name == name).Play(16 / 9f, language);
            stage.App.Do(() => Assert.All(stage.App.Root.AllActive().OfType<TextField>(), field => Assert.True(field.HintBlock.Fits, field.Path)));
        }
    }

    static JsonNode Read(string name) => JsonNode.Parse(Assets.BesideProgram.Text($"texts/{name}.json"))!;

    static Dictionary<string, string> Table(LanguageType language) =>
        Read($"LocalizationData_{language}")["localisationData"]!.AsArray().ToDictionary(term => (string)term!["Key"]!, term => (string)term!["Value"]!);

    static IEnumerable<string> Texts(JsonNode? node) => node switch
    {
        JsonObject fields => fields.Where(field => !unshown.Contains(field.Key)).SelectMany(field => Texts(field.Value)),
        JsonArray list => list.SelectMany(Texts),
        JsonValue value when value.TryGetValue<string>(out var text) && text.Any(char.IsLetter) => [text],
        _ => [],
    };

    static IEnumerable<string> Holes(string text) => Hole().Matches(text).Select(hole => hole.Value).Order();

    [GeneratedRegex(@"\{\d\}|</?(b|color)[^>]*>")]
    private static partial Regex Hole();
}
