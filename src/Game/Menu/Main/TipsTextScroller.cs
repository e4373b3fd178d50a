using Material.Icons;

namespace Strivane.Game;

/// <summary>A tip on a bar, another at each showing. One that is too long for the bar runs across it.</summary>
public sealed class TipsTextScroller : Node
{
    const int LongTip = 36;
    const float UnitsASecond = 20, emptySpace = 96;

    readonly Node tipsObj, ticker;
    readonly Mask mask;

    public TipsTextScroller() : base("Tips")
    {
        Place = Place.At(0, 0, 1000, 96);
        Add(tipsObj = new Well("tipsBG", 0.5f) { IsPassage = true, Radius = 34 });
        tipsObj.Add(new Icon("Icon", MaterialIconKind.LightbulbOnOutline) { Color = Palette.Mint, Place = Place.Left(62, 2, 52, 52) });
        tipsObj.Add(mask = new Mask { Place = Place.Fill(110, 0, 32, 0) });
        mask.Add(ticker = new Node("message") { IsPassage = true });
    }

    /// <summary>On the search for an opponent, a VIP game gets tips of its own.</summary>
    public bool IsSearchingScreen { get; init; }

    /// <summary>For a screen that stands for long and shouldn't be drawn all the time: a long tip takes two lines instead.</summary>
    public bool Rests { get; init; }

    protected override void OnShow()
    {
        var hub = GameManager.Instance;
        var tipsData = GameManager.Instance.dataManager.appJSONData.tips;
        var isVip = IsSearchingScreen && tipsData.isShowVip == 1 && (hub._isVipLobby == 1 || hub.IsVipMatch() == 1);
        var tips = isVip && tipsData.tipVip.Count > 0 ? tipsData.tipVip : tipsData.tip;
        tipsObj.Active = tipsData.isShow == 1 && tips.Count > 0;
        if (tipsObj.Active) InitiliazeScrolling(tips[App.Random.Next(tips.Count)], tipsData.scrollSpeed);
    }

    void InitiliazeScrolling(string tip, float scrollSpeed)
    {
        ticker.DestroyChildren();
        ticker.X = 0;
        mask.Runs = !Rests && tip.Length >= LongTip;
        if (!mask.Runs)
        {
            ticker.Add(new Label("StaticMessage", tip) { Style = Letter.Tip.Wrapped, Color = Palette.Ivory });
            return;
        }
        // Two copies trail the text, so that the bar is never empty.
        var width = TextBlock.NaturalWidth(Phrase.Say(tip), Letter.Tip) + emptySpace;
        for (var copy = 0; copy < 3; copy++)
            ticker.Add(new Label($"Clone{copy}", tip)
            {
                Style = Letter.Tip,
                Color = Palette.Ivory,
                Place = Place.Left((copy + 0.5f) * width, 0, width, 60),
            });
        Run(ScrollText(width, scrollSpeed * UnitsASecond));
    }

    IEnumerable<Wait> ScrollText(float width, float speed)
    {
        for (var position = 0f; ; position = (position + speed * App.FrameTime) % width)
        {
            ticker.X = -position;
            yield return Wait.Frame;
        }
    }

    /// <summary>The window onto a tip; one that runs fades at both ends.</summary>
    sealed class Mask : Node
    {
        public Mask() : base("Mask")
        {
            IsPassage = true;
            Clips = true;
        }

        public bool Runs { get; set; }

        protected override EdgeFade Fade => Runs ? new(36, 0, 72, 0) : default;
    }
}
