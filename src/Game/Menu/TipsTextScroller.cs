using Material.Icons;

namespace Strivane.Game;

/// <summary>A tip on a bar, another at each showing. One that is too long for the bar runs across it.</summary>
public sealed class TipsTextScroller : Node
{
    const int LongTip = 36;
    const float UnitsASecond = 20, emptySpace = 96;

    readonly Node tipsObj, mask, ticker;

    public TipsTextScroller() : base("Tips")
    {
        Place = Place.At(0, 0, 1000, 96);
        Add(tipsObj = new Well("tipsBG", 0.5f) { Radius = 34 });
        tipsObj.Add(new Icon("Icon", MaterialIconKind.LightbulbOnOutline) { Color = Palette.Mint, Place = Place.Left(62, 2, 52, 52) });
        tipsObj.Add(mask = new Node("Mask") { Clips = true, Place = Place.Fill(122, 0, 32, 0) });
        mask.Add(ticker = new Node("message"));
    }

    /// <summary>On the search for an opponent, a VIP game gets tips of its own.</summary>
    public bool IsSearchingScreen { get; init; }

    /// <summary>For a screen that should rest: a long tip runs only when the bar can't hold it.</summary>
    public bool StandsIfItFits { get; init; }

    public string tipsMessage { get; private set; } = "";

    protected override void OnShow() => Run(Init());

    IEnumerable<Wait> Init()
    {
        var (hub, tipsData) = (GameManager.Instance, GameManager.Instance.dataManager.appJSONData.tips);
        var isVip = IsSearchingScreen && tipsData.isShowVip == 1 && (hub._isVipLobby == 1 || hub.IsVipMatch() == 1);
        var tips = isVip && tipsData.tipVip.Count > 0 ? tipsData.tipVip : tipsData.tip;
        tipsObj.Active = tipsData.isShow == 1 && tips.Count > 0;
        if (!tipsObj.Active) yield break;

        tipsMessage = tips[App.Random.Next(tips.Count)];
        ticker.DestroyChildren();
        ticker.X = 0;
        var width = Write(0).NaturalWidth + emptySpace;
        yield return Wait.Frame; // the bar has its width by then
        if (tipsMessage.Length < LongTip || (StandsIfItFits && width - emptySpace <= 1.2f * mask.Width)) yield break;
        foreach (var (i, copy) in new[] { (Label)ticker.Children[0], Write(1), Write(2) }.Index())
            copy.Place = Place.Left((i + 0.5f) * width, 0, width, 60);
        for (var position = 0f; ; position += tipsData.scrollSpeed * UnitsASecond * App.FrameTime)
        {
            ticker.X = -(position % width);
            yield return Wait.Frame;
        }
    }

    Label Write(int copy) => ticker.Add(new Label(copy == 0 ? "Text" : $"Clone{copy}", tipsMessage) { Style = Letter.Tip, Color = Palette.Ivory });
}
