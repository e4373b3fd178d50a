/*
 * Draws progress through the daily rewards as a bar with gift marks and the player's picture.
 * ShareOf turns a day into a share of the bar, both for placing the gifts at construction and for
 * moving the picture. Show sets each mark to a box or a tick, then moves bar and picture together
 * from the previous day to the current one.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The way through the 28 days, with the player and five gifts on it. It is hidden once the last day is past.</summary>
sealed class DailyTrack : Node
{
    const float Length = 790, Line = 196;
    /// <summary>
    /// Must stay in ascending order: ShareOf searches for the first gift not yet passed, and the
    /// last entry decides when the track is hidden.
    /// </summary>
    static readonly int[] giftDays = [3, 7, 14, 21, 28];

    readonly Label title;
    readonly ProgressBar sliderBar;
    readonly Avatar imgProfilePic;
    readonly (Image Box, Disc Tick, Label Day)[] gifts;

    public DailyTrack() : base("Profile")
    {
        Place = Place.TopWide(0, 268);
        title = this.Line("TxtsUBHeadere", "", Letter.Title, Palette.Ivory, 18);
        Add(sliderBar = new ProgressBar("SliderBar") { Place = Place.Box(0, Line - 14, Length, 28) });
        gifts = [.. giftDays.Select(day => AddGift(day, ShareOf(day) * Length))];
        Add(imgProfilePic = new Avatar("ProfilePic") { Ring = Palette.Ivory, RingWidth = 5, Place = Place.TopLeft(0, -100, 92, 92) });
    }

    /// <summary>Where a day lies, from 0 to 1: the gifts share the way equally.</summary>
    public static float ShareOf(int day)
    {
        // Each gap between gifts takes a fifth of the bar, however many days it spans. Day 10 lies
        // between 7 and 14, so it gives (2 + 3 / 7) / 5, about 0.49.
        var next = Array.FindIndex(giftDays, gift => gift >= day);
        if (next < 0) return 1;
        var before = next == 0 ? 0 : giftDays[next - 1];
        return (next + (float)(day - before) / (giftDays[next] - before)) / giftDays.Length;
    }

    public void Show(V2_DailyRewardStatus today, int days)
    {
        Active = today.lastConsecutive <= giftDays[^1];
        if (!Active) return;
        var day = Math.Min(today.currentDay, days);
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        title.Text = Phrase.Of("_Day {0} of {1}", day, days);
        ProfilePictureLoader.SetupProfilePicture(profile.s_profile, imgProfilePic, 128, profile.loginType);
        foreach (var (gift, (box, tick, label)) in giftDays.Zip(gifts))
        {
            // A gift received today keeps its box although lastConsecutive may already count it;
            // on a repeat round it shows the tick.
            var isToCome = today.currentDay == gift ? today.firstCollect == 1 : today.lastConsecutive < gift;
            box.Active = isToCome;
            label.Active = isToCome;
            tick.Active = !isToCome;
        }

        // Ends an earlier walk, which would otherwise go on moving the bar if the track is shown
        // again.
        StopTweens();
        Walk(ShareOf(day - 1));
        Count(ShareOf(day - 1), ShareOf(day), 0.5f, Walk, Ease.OutCubic, delay: 0.3f);
    }

    void Walk(float share)
    {
        sliderBar.Share = share;
        // 46 is half the picture's width of 92, and keeps it from going further left at the start.
        imgProfilePic.X = Math.Max(46, share * Length);
    }

    (Image, Disc, Label) AddGift(int day, float x) =>
    (
        Add(new Image($"GiftBox{day}") { Picture = "gift", Place = Place.TopLeft(x, 6 - Line, 80, 80) }),
        Add(new Disc($"ImageTickMark{day}", MaterialIconKind.Check, 56, 38) { Place = Place.TopLeft(x, -Line, 56, 56) }),
        Add(new Label($"TextDay{day}", $"{day}")
        {
            Style = Letter.Tab.Centered,
            Color = Palette.Muted,
            Place = Place.TopLeft(x, -Line - 58, 60, 36),
        })
    );
}
