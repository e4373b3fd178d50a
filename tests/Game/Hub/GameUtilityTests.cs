/*
 * Checks the helpers of GameUtility for times, names, colours, versions, bans, the timed offer and
 * leaving a scene, and tells phones from tablets with utilMy. Tests that need the services start a
 * stage whose clock stands at one fixed moment, and Epoch gives timestamps relative to it, so that
 * edges can be tested to the second. Pure text and colour helpers are called without a stage. The
 * scene test goes through the stage's scene list and has to let time pass before it looks at the
 * result.
 */
using Strivane.Carrom;

namespace Strivane.Game.Tests;

public class GameUtilityTests
{
    static readonly DateTime Now = new(2026, 12, 26, 8, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The app's clock gives local time while Now is UTC. Converting it here keeps the results the
    /// same in every time zone.
    /// </summary>
    static TestStage Start() => new(app =>
    {
        app.Clock = () => Now.ToLocalTime();
        GameServices.Start(app);
    });

    static long Epoch(double secondsFromNow) => GameUtility.UTCDateTimeToTimestamp(Now.AddSeconds(secondsFromNow));

    /// <summary>
    /// Hours don't turn into days and odd seconds are dropped: 90061 is 25 × 3600 + 60 + 1, hence
    /// 25 hr 01 min. A full hour shows no minutes but keeps the space at its end.
    /// </summary>
    [Theory]
    [InlineData(0, "00 min ")]
    [InlineData(3599, "59 min ")]
    [InlineData(3600, "01 hr ")]
    [InlineData(3660, "01 hr 01 min")]
    [InlineData(90061, "25 hr 01 min")]
    public void Sandbox_times(long seconds, string text)
    {
        using var stage = Start();
        stage.App.Do(() => Assert.Equal(text, GameUtility.GetSandboxTimer(seconds)));
    }

    /// <summary>
    /// Up to fifteen characters stay; longer names keep twelve and get three dots. The crown is the
    /// twelfth and thirteenth UTF-16 unit, so it is kept whole.
    /// </summary>
    [Theory]
    [InlineData(null, "")]
    [InlineData("Fifteen letters", "Fifteen letters")]
    [InlineData("Sixteen letters!", "Sixteen lett...")]
    [InlineData("Eleven char👑 and more", "Eleven char👑...")]
    public void Long_names_are_cut(string? name, string text) => Assert.Equal(text, GameUtility.FilterName(name));

    /// <summary>
    /// Eight digits carry alpha last, while SKColor wants it first: FF800040 becomes 40ff8000.
    /// Three digits are doubled, so F80 is FF8800. A leading # or an empty text gives opaque white.
    /// </summary>
    [Theory]
    [InlineData("FF8000", 0xffff8000)]
    [InlineData("FF800040", 0x40ff8000)]
    [InlineData("F80", 0xffff8800)]
    [InlineData("#FF8000", 0xffffffff)]
    [InlineData("", 0xffffffff)]
    public void Colours(string hex, uint color) => Assert.Equal(new SkiaSharp.SKColor(color), GameUtility.GetColor(hex));

    /// <summary>
    /// The result is 1 when the second version is the newer one and -1 when the first is. Parts
    /// compare as numbers, so 10 is above 9, and a missing part ranks below a 0.
    /// </summary>
    [Theory]
    [InlineData("4.2.0.101", "4.2.1", 1)]
    [InlineData("1.2", "1.2.0", 1)]
    [InlineData("1.2.0", "1.2.0", 0)]
    [InlineData("1.10.0", "1.9.0", -1)]
    [InlineData("", "1.0.0", 1)]
    public void Versions(string one, string two, int difference)
    {
        using var stage = Start();
        Assert.Equal(difference, stage.App.Do(() => GameUtility.CompareVersion(one, two)));
    }

    /// <summary>
    /// Ten characters are read as seconds and thirteen as milliseconds. The minus sign counts, so
    /// -100000000 with its nine digits is still seconds. Numbers of other lengths, here nine and
    /// eleven, come back as 0.
    /// </summary>
    [Theory]
    [InlineData(1798272000, 1798272000)]
    [InlineData(1798272000500, 1798272000)]
    [InlineData(-100000000, -100000000)]
    [InlineData(123456789, 0)]
    [InlineData(12345678901, 0)]
    public void Epoch_numbers_are_read_by_their_length(long number, long seconds)
    {
        using var stage = Start();
        Assert.Equal(seconds, stage.App.Do(() => GameUtility.UTCDateTimeToTimestamp(GameUtility.UTCTimestampToUTCDateTime(number))));
    }

    [Fact]
    public void A_ban_runs_until_its_end()
    {
        using var stage = Start();
        stage.App.Do(() =>
        {
            Assert.Equal(BanTimeStatus.Running, GameUtility.IsValidBan(Epoch(30), ReportType.Ban_Chat));
            // A ban that ends at this very second is already over; an end of 0 means that there
            // was none.
            Assert.Equal(BanTimeStatus.Expaired, GameUtility.IsValidBan(Epoch(0), ReportType.Ban_Chat));
            Assert.Equal(BanTimeStatus.None, GameUtility.IsValidBan(0, ReportType.Ban_Chat));
        });
    }

    [Fact]
    public void The_timed_offer_counts_whole_minutes_and_shows_itself_once_a_day()
    {
        using var stage = Start();
        stage.Until(() => IPurchaseService.Instance.IsReady);
        stage.App.Do(() =>
        {
            var offer = GameManager.Instance.dataManager.appJSONData.offer;
            offer.time_limited_offer = 1;
            offer.time_limited_offer_start = Epoch(-60);
            // 93839 seconds are 86400 + 7200 + 180 + 59, which is one day, two hours and three
            // minutes; the last 59 seconds aren't shown.
            offer.time_limited_offer_end = Epoch(93839);
            var end = GameUtility.GetPromotionEndDate();

            Assert.True(GameUtility.IsPromotionRunning(end));
            // With 59 seconds left no whole minute remains, and the offer counts as finished.
            Assert.False(GameUtility.IsPromotionRunning(Now.AddSeconds(59)));
            Assert.Equal("1d : 2h : 3m", GameUtility.GetRemainingTimeOfPromotionEnd(end));

            Assert.True(GameUtility.IsPromotionDisplay(end));
            // The pause between two showings is 86400 seconds: one second less is too early,
            // exactly a day is enough.
            stage.App.Settings.Set(Constant.lastShowPromotionTime, Epoch(-86399));
            Assert.False(GameUtility.IsPromotionDisplay(end));
            stage.App.Settings.Set(Constant.lastShowPromotionTime, Epoch(-86400));
            Assert.True(GameUtility.IsPromotionDisplay(end));

            // A start of 5 has too few digits to be read as a time, and the offer runs all the
            // same. Setting time_limited_offer to 0 stops it whatever the dates say.
            offer.time_limited_offer_start = 5;
            Assert.True(GameUtility.IsPromotionRunning(end));
            offer.time_limited_offer = 0;
            Assert.False(GameUtility.IsPromotionRunning(end));
        });
    }

    [Fact]
    public void Leaving_works_before_and_after_the_menu_was_preloaded()
    {
        using var stage = Start();
        foreach (var name in (string[])["IntroScene", "Teamup"]) stage.App.Scenes.Register(name, () => new Node());
        // The second round begins again in Teamup with the same utility, so anything the first
        // departure left behind would show up here.
        foreach (var preloaded in (bool[])[false, true])
        {
            stage.App.Scenes.Load("Teamup");
            stage.Step();
            Assert.Equal(SceneState.OMP, stage.App.Do(GameUtility.GetActiveScene));
            var utility = stage.App.Do(() => GameUtility.Instance);
            if (preloaded) utility.LoadSceneAsync("IntroScene");
            stage.App.Do(utility.LoadScene);
            utility.LoadSceneAsync("IntroScene"); // the match's own preload, a moment too late
            // The departure takes some time; only afterwards is the active scene checked.
            stage.Wait(1.1f);
            Assert.Equal(SceneState.MAINMENU, stage.App.Do(GameUtility.GetActiveScene));
        }
    }

    /// <summary>
    /// At density 160 a height of 800 is the edge, and one pixel more makes it no phone. An unknown
    /// density, NaN, doesn't count as a phone either.
    /// </summary>
    [Theory]
    [InlineData(720, 1280, 320, true)]
    [InlineData(1080, 2340, 420, false)]
    [InlineData(480, 800, 160, true)]
    [InlineData(480, 801, 160, false)]
    [InlineData(480, 800, float.NaN, false)]
    public void Phones_and_tablets(int width, int height, float density, bool phone) =>
        Assert.Equal(phone, utilMy.isPhone(width, height, density));
}
