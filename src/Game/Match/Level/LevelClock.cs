using Material.Icons;

namespace Strivane.Game;

/// <summary>The time that is left, as digits and as a bar with the marks of the stars. On the wide table the bar stands upright.</summary>
public sealed class LevelClock : Surface, IFolds
{
    const float mDistanceOfBar = 714, BarLeft = 246, BarBottom = 877, Hurry = 5;

    readonly Icon icon;
    readonly Label timerText;
    readonly ProgressBar progressBarFill;
    readonly (Box Line, Box Mark, Image[] Stars)[] groups;
    StarMarks marks;
    bool isWide;
    int lit = TrickShotProgress.MostStars;

    public LevelClock() : base("Clock")
    {
        Radius = 44;
        Add(icon = new Icon("Icon", MaterialIconKind.ClockOutline) { Color = Palette.Muted });
        Add(timerText = new Label("timerText", "--:--") { Color = Palette.Ivory });
        Add(progressBarFill = new ProgressBar("progressBarFill") { Share = 1 });
        groups = [.. Enumerable.Range(1, TrickShotProgress.MostStars).Select(AddGroup)];
    }

    public void PositionStarAndPoints(StarMarks marks)
    {
        this.marks = marks;
        Arrange();
    }

    /// <param name="left">Seconds.</param>
    /// <param name="stars">The most that can still be earned: their group is lit.</param>
    public void Show(int left, int stars)
    {
        if (marks.Total == 0) return;
        var isLate = left <= Hurry && left < marks.Total;
        timerText.Text = TimerConstant.SecondsToTime(left);
        timerText.Color = isLate ? Palette.Alert : Palette.Ivory;
        if (isLate && left > 0) timerText.ScaleTo(1.12f, 1, 0.3f);
        progressBarFill.FillTo(left / (float)marks.Total, 0.25f);
        if (lit == stars) return;
        lit = stars;
        Arrange();
        foreach (var star in groups.ElementAtOrDefault(stars - 1).Stars ?? []) star.ScaleTo(1.4f, 1, 0.35f, Ease.OutBack);
    }

    public void Fold(bool isWide)
    {
        this.isWide = isWide;
        Arrange();
    }

    protected override void OnArrange()
    {
        icon.Place = isWide ? At(117, 84, 54, 54) : At(120, 60, 46, 46);
        timerText.Style = Letter.Amount.Centered.At(isWide ? 72 : 64);
        timerText.Place = isWide ? At(256, 86, 220, 90) : At(120, 129, 200, 80);
        progressBarFill.Rotation = isWide ? 90 : 0;
        progressBarFill.Place = isWide
            ? At(84, BarBottom - mDistanceOfBar / 2, mDistanceOfBar, 36)
            : At(BarLeft + mDistanceOfBar / 2, 136, mDistanceOfBar, 36);
        for (var count = 1; count <= groups.Length; count++) PlaceGroup(count);
    }

    static Place At(float x, float y, float width, float height) => Place.TopLeft(x, -y, width, height);

    (Box, Box, Image[]) AddGroup(int count) => (
        Add(new Box($"Line{count}") { Fill = Palette.WellLine.Fade(0.45f) }),
        Add(new Box($"Mark{count}") { Fill = Palette.Ivory, Border = Palette.Well, BorderWidth = 2, Radius = 4.5f }),
        [.. Enumerable.Range(1, count).Select(star => Add(new Image($"Star{count}_{star}") { Picture = "star-full" }))]);

    // A group stands over the middle of its stretch; where that is short, its stars move together.
    void PlaceGroup(int count)
    {
        var (line, mark, stars) = groups[count - 1];
        var from = mDistanceOfBar * marks.ShareOf(count);
        var to = mDistanceOfBar * marks.ShareOf(count + 1);
        var middle = (from + to) / 2;
        var hasTime = marks.Total > 0;
        line.Active = isWide && hasTime;
        mark.Active = hasTime;
        line.Place = At(264, BarBottom - from, 272, 2);
        mark.Place = isWide ? At(84, BarBottom - from, 55, 9) : At(BarLeft + from, 136, 9, 55);

        var isLit = count == lit;
        var size = (isWide, isLit) switch
        {
            (true, true) => 76,
            (true, false) => 54,
            (false, true) => 60,
            (false, false) => 46,
        };
        var step = 1.08f * size;
        if (!isWide && count > 1) step = Math.Clamp((to - from - size) / (count - 1), 0.35f * size, step);
        foreach (var (i, star) in stars.Index())
        {
            var aside = (i - (count - 1) / 2f) * step;
            star.Active = hasTime;
            star.Alpha = isLit ? 1 : 0.5f;
            star.Place = isWide ? At(264 + aside, BarBottom - middle, size, size) : At(BarLeft + middle + aside, 67, size, size);
        }
    }
}
