/*
 * Checks what the emoji and chat pickers offer and whether another report is allowed, with the
 * catalogue, the settings and the clock overwritten case by case. The class is itself the ITalk
 * that it hands to the pickers, so whatever a tapped cell says or sends lands in `said`. A test
 * steps the stage first, then changes the data and adds the picker in the same `App.Do`, so that
 * the picker is built from the changed data. xUnit makes a new instance for each case, so stage
 * and `said` start fresh.
 */
namespace Strivane.Game.Tests;

/// <summary>What the pickers offer, by the configuration and the catalogue; and the daily limit of reports.</summary>
public sealed class TalkPickerTests : IDisposable, ITalk
{
    readonly TestStage stage = new(GameServices.Start);
    readonly List<string> said = [];

    public void Dispose() => stage.Dispose();

    void ITalk.Say(string line, bool isGameOver) => said.Add($"{line} {isGameOver}");
    void ITalk.Send(EquipmentItemData emoji) => said.Add($"{emoji.id}");

    [Theory]
    [InlineData(0, "2 6 0 1 3 4 5 7 8 9 10 11 12 13 14 15 16 17")]
    [InlineData(1, "9 3 0 1 2 4 6 7 8 10 11 12 13 14 15 20")]
    public void Emojis_stand_by_price_or_in_the_players_order_without_those_that_are_not_to_be_had(int enable, string order)
    {
        // The cases expect this: with 0 the two that cost 5 lead, the rest follow by id, and the
        // list ends after 18 cells. With 1 the player's own 9 and 3 lead, 5 is missing because of
        // its season pass, and 20 comes in through `abConfig` while 16 to 19 and 21 stay out,
        // although 21 is in the player's set.
        stage.Step(2);
        var picker = stage.App.Do(() =>
        {
            var data = GameManager.Instance.dataManager;
            data.equipmentDataRoot.d.emojis = [.. Enumerable.Range(0, 22).Select(Emoji)];
            data.equipmentDataRoot.d.emojis[5].currencyType = EuipmentCurrencyType.SEASON_PASS;
            data.appJSONData.settings.enable_emoji = enable;
            data.appJSONData.abConfig.emoji = [20];
            data.emojiSet.data = [9, 21, 3];
            return stage.App.Root.Add(new EmojiPicker(this));
        });
        Assert.Equal(order, string.Join(' ', picker.All().OfType<EmojiOption>().Where(cell => cell.Visible).Select(cell => cell.GetId())));
        Assert.Equal("05", stage.Read("CellEmoji2/btnPrice"));

        static EquipmentItemData Emoji(int id) => new() { id = id, spend = new() { amt = id is 2 or 6 ? 5 : 0 } };
    }

    [Theory]
    [InlineData("x", 1)]
    [InlineData("xyz", 2)]
    public void After_the_match_there_are_no_more_lines_than_during_it(string after, int shown)
    {
        stage.Step(2);
        var picker = stage.App.Do(() =>
        {
            // Each letter becomes a line of its own: "xyz" gives three lines, of which two are
            // shown, because `inGameValues` has two.
            List<string> lines = [.. after.Select(line => $"{line}")];
            GameManager.Instance.dataManager.appJSONData.preset_chat = new() { inGameValues = ["a", "b"], postGameValues = lines };
            return stage.App.Root.Add(new ChatPicker(this, isGameOver: true));
        });
        Assert.Equal(shown, picker.All().Count(cell => cell is ChatOption { Visible: true }));
        stage.Click("CellChat0");
        Assert.Equal(["x True"], said);
    }

    [Theory]
    [InlineData("03/05/2027 08:00:00", 1, true)]
    [InlineData("03/05/2027 08:00:00", 2, false)]
    [InlineData("02/05/2027 08:00:00", 2, true)]
    [InlineData("", 2, true)]
    public void Two_reports_are_allowed_on_each_date(string last, int count, bool isAllowed)
    {
        // The stored date has its month first. "02/05/2027" is therefore 5 February, another date
        // than the clock's 5 March, and the two reports counted then no longer matter. An empty
        // date does not block either, whatever the counter says.
        stage.Step(2);
        stage.App.Clock = () => new(2027, 3, 5, 12, 0, 0);
        stage.App.Settings.Set(Constant.reportPlayerTime, last);
        stage.App.Settings.Set(Constant.reportPlayerCounter, count);
        Assert.Equal(isAllowed, stage.App.Do(ReportLimit.Allows));
    }
}
