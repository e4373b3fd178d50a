/*
 * Checks the translations, both as tables and as they look on the screen. The table test compares
 * each language with the English keys, the texts of the books and the constants of the rules,
 * which Table, Texts and OfTheRules gather. The other tests play a preview from the Gallery or
 * start the services in a language, then measure labels, fields and carets through App.Do. Hole
 * and Form describe what a translation must keep and how a key names a special form of its term.
 */
using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Strivane.Game.Tests;

public partial class LanguageTests
{
    // The tables of the game whose texts are their own keys, and the fields of them that aren't shown.
    static readonly string[] books = ["Modes_EN", "Notices_EN", "PowerUps_EN", "Rules_EN", "AppJsonData_Texts"], unshown = ["picture"];

    /// <summary>
    /// English is left out since it is what the others are measured against.
    /// </summary>
    public static TheoryData<LanguageType> Others => [.. Enum.GetValues<LanguageType>().Where(language => language != LanguageType.EN)];

    [Theory]
    [MemberData(nameof(Others))]
    public void A_table_is_whole_and_keeps_placeholders_and_marks(LanguageType language)
    {
        var given = Table(LanguageType.EN);
        var table = Table(language);
        // Hindi's plain keys are wanted in the other tables too, so a term that was added there
        // alone shows up as missing elsewhere.
        var wanted = given.Keys.Concat(books.SelectMany(book => Texts(Read(book)))).Concat(OfTheRules())
            .Concat(Table(LanguageType.HI).Keys.Where(key => !Form().IsMatch(key)));

        Assert.Empty(wanted.Except(table.Keys));
        Assert.All(table, term =>
        {
            // A key such as "{0} days#one" is cut at its ending to "{0} days", and that plain key
            // must stand in the same table, as the term to use when no form suits.
            var (key, isForm) = Form().Match(term.Key) is { Success: true } form ? (term.Key[..form.Index], true) : (term.Key, false);
            Assert.True(term.Value != "" && table.ContainsKey(key));

            // Only what is called out in a match has capitals.
            var words = given.GetValueOrDefault(key, key);
            // The books' texts have no entry of their own in the English table when they are
            // missing there, so the key itself then serves as the English wording.
            Assert.True(IsInCapitals(words) || !IsInCapitals(term.Value));

            // "One day" and "two days" may go without their number, "You" without a name.
            var holes = Holes(term.Value);
            var english = Holes(words);
            // Both lists are sorted, so a translation may move its holes about. A form may leave
            // some out but add none; as Intersect also drops repeats, each hole may stand in a
            // form only once.
            Assert.Equal(isForm ? english.Intersect(holes) : english, holes);
        });
    }

    /// <summary>
    /// Arabic goes by the last two digits: 103 takes the same word as 10, while 11 and 101 each
    /// have another. The numbers 1 and 2 are spelled out as words, without a digit.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.DE, 1, "Endet in 1 Tag")]
    [InlineData(LanguageType.DE, 2, "Endet in 2 Tagen")]
    [InlineData(LanguageType.AR, 1, "ينتهي بعد يوم واحد")]
    [InlineData(LanguageType.AR, 2, "ينتهي بعد يومين")]
    [InlineData(LanguageType.AR, 10, "ينتهي بعد 10 أيام")]
    [InlineData(LanguageType.AR, 11, "ينتهي بعد 11 يومًا")]
    [InlineData(LanguageType.AR, 101, "ينتهي بعد 101 يوم")]
    [InlineData(LanguageType.AR, 103, "ينتهي بعد 103 أيام")]
    public void A_term_takes_the_form_that_suits_its_count(LanguageType language, int days, string text)
    {
        using var stage = new TestStage(app => GameServices.Start(app, language));
        // EndsIn takes seconds, hence the 86400 for each day. The invisible right-to-left marks
        // are removed so that the expected texts can be written without them.
        Assert.Equal(text, stage.App.Do(() => QueenChest.EndsIn(days * 86400)).Replace("\u200f", ""));
    }

    [Fact]
    public void Hindi_has_sentences_of_their_own_for_You()
    {
        using var stage = Gallery.Previews.Single(preview => preview.Name == "result-won").Play(language: LanguageType.HI);
        Assert.Equal("आपने सभी 9 गोटियाँ पहले डालीं।", stage.Read("TxtReason"));
    }

    [Theory]
    [MemberData(nameof(Others))]
    public void Every_country_has_a_name_that_fits_its_row_and_keeps_its_id(LanguageType language)
    {
        using var stage = Gallery.Previews.Single(preview => preview.Name == "profile-country").Play(language: language);
        stage.App.Do(() =>
        {
            var hub = GameManager.Instance;
            var list = stage.App.Get<ListView<Country>>();
            var spoken = hub.SpokenCountries.CountryDetails;
            // Each id from 0 up must come out exactly once: the spoken list may be in another
            // order, but it can neither lose nor double a country.
            Assert.Equal(Enumerable.Range(0, hub.allCountries.CountryDetails.Count), spoken.Select(hub.allCountries.IndexOf).Order());

            // The list opens at the player's own country, wherever the alphabet has put it.
            var row = list.CellOf(spoken.FindIndex(country => country.CountryCode == "IN"))!;
            Assert.Equal(hub.dataManager.PlayerProfileData.s_country_code, row.listIndex);
            var name = row.Find<Label>("Name")!;
            Assert.All(spoken, country =>
            {
                // One real row is filled with each country in turn, so every name is measured at
                // the row's true width without scrolling the list.
                row.Setup(hub.allCountries.IndexOf(country), isChosen: false);
                Assert.True(name.Text == country.CountryName && name.Block is { Fits: true, HasAllLetters: true }, name.Text);
            });
        });
    }

    [Theory]
    [InlineData("online-card", "txtCountryFlag")]
    [InlineData("profile", "Country/Text")]
    [InlineData("profile-edit", "CountryDropDown/Text")]
    public void Every_country_fits_beside_a_player(string preview, string path)
    {
        // The names that are cut are gathered over all languages, English included, so that one
        // failure lists them all.
        var cut = Enum.GetValues<LanguageType>().SelectMany(language =>
        {
            using var stage = Gallery.Previews.Single(known => known.Name == preview).Play(language: language);
            var label = (Label)stage.See(path);
            return stage.App.Do(() =>
            {
                var names = GameManager.Instance.SpokenCountries.CountryDetails.Select(country => country.CountryName);
                return names.Where(name =>
                {
                    // The query is lazy, and this line changes the label that the next one
                    // measures. The ToArray makes it run inside App.Do, while the stage still
                    // exists.
                    label.Text = name;
                    return !label.Block.Fits;
                }).ToArray();
            });
        }).ToArray();
        Assert.True(cut.Length == 0, string.Join(", ", cut));
    }

    [Theory]
    [InlineData(LanguageType.HI, false)]
    [InlineData(LanguageType.AR, true)]
    public void A_bullet_stands_where_its_line_begins(LanguageType language, bool isOnTheRight)
    {
        using var stage = Gallery.Previews.Single(preview => preview.Name == "update").Play(language: language);
        stage.App.Do(() =>
        {
            var cell = stage.App.Get<UpdateCell>();
            var bullet = cell.Find("Bullet")!;
            // The bullet's middle lies 32 from the cell's edge. In a cell 600 wide that is 268
            // from the middle, to the left (negative) in Hindi and to the right in Arabic.
            Assert.Equal((isOnTheRight ? 1 : -1) * (cell.Width / 2 - 32), bullet.CanvasMiddle.X - cell.CanvasMiddle.X, 0.1f);
        });
    }

    [Fact]
    public void Arabic_runs_from_the_right_around_a_latin_name_and_a_number()
    {
        using var stage = new TestStage(app => GameServices.Start(app, LanguageType.AR));
        var text = stage.App.Do(() => Phrase.Of("_{0} reached {1} points first.", "Bo 2", 170));
        var carets = TextBlock.Carets(text, new(30));
        // The search is ordinal so that invisible marks count as characters; a search by culture
        // may ignore them, and the index has to fit the carets.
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
            var first = carets[text.IndexOf(name, StringComparison.Ordinal) + 1];
            var last = carets[^2];
            // The name comes first in both sentences, so the end must lie to its left in Arabic
            // and to its right in English, whatever the script of the name.
            Assert.True(language == LanguageType.AR ? last < first : first < last, text);
        }
    }

    [Theory]
    [MemberData(nameof(Others))]
    public void The_hints_of_fields_fit(LanguageType language)
    {
        string[] screens = ["online-write", "online-write-guest", "team-write", "friends", "sign-in-dialog", "private-room-join"];
        foreach (var name in screens)
        {
            using var stage = Gallery.Previews.Single(preview => preview.Name == name).Play(16 / 9f, language);
            var fields = stage.App.Root.AllActive().OfType<TextField>();
            // The path of the field is the message, since a screen can have several fields.
            stage.App.Do(() => Assert.All(fields, field => Assert.True(field.HintBlock.Fits, field.Path)));
        }
    }

    static JsonNode Read(string name) => JsonNode.Parse(Assets.BesideProgram.Text($"texts/{name}.json"))!;

    static Dictionary<string, string> Table(LanguageType language)
    {
        var terms = Read($"LocalizationData_{language}")["localisationData"]!.AsArray();
        // ToDictionary throws on equal keys, so a table with a doubled key fails here, even though
        // the game itself would keep the first.
        return terms.ToDictionary(term => (string)term!["Key"]!, term => (string)term!["Value"]!);
    }

    /// <summary>
    /// Walks down the JSON and yields each string with at least one letter. Numbers, nulls and
    /// strings such as "12" yield nothing, and a field named in unshown is skipped with all that is
    /// below it.
    /// </summary>
    static IEnumerable<string> Texts(JsonNode? node) => node switch
    {
        JsonObject fields => fields.Where(field => !unshown.Contains(field.Key)).SelectMany(field => Texts(field.Value)),
        JsonArray list => list.SelectMany(Texts),
        JsonValue value when value.TryGetValue<string>(out var text) && text.Any(char.IsLetter) => [text],
        _ => [],
    };

    // What the board's rules tell the players stands in constants, with blanks between its words.
    static IEnumerable<string> OfTheRules() =>
        from type in typeof(Carrom.Legacy.RulesOutput).Assembly.GetTypes()
        from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        where field.IsLiteral && field.FieldType == typeof(string)
        let text = (string)field.GetRawConstantValue()!
        where text.Contains(' ')
        select text;

    /// <summary>
    /// "WON!" is in capitals, "170" is not, for want of a letter. Scripts without case never are,
    /// because IsUpper is false for their letters.
    /// </summary>
    static bool IsInCapitals(string text) => text.Any(char.IsLetter) && text.Where(char.IsLetter).All(char.IsUpper);
    static IEnumerable<string> Holes(string text) => Hole().Matches(text).Select(hole => hole.Value).Order();

    /// <summary>
    /// Finds placeholders of one digit, and opening and closing marks with their attributes, so a
    /// changed colour counts as a difference too.
    /// </summary>
    [GeneratedRegex(@"\{\d\}|</?(b|color)[^>]*>")]
    private static partial Regex Hole();

    /// <summary>
    /// The ending counts only at the very end of a key.
    /// </summary>
    [GeneratedRegex("#(one|two|few|many|you)$")]
    private static partial Regex Form();
}
