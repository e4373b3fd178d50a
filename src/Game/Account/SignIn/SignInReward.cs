using Material.Icons;

namespace Strivane.Game;

/// <summary>What the first sign-in with a provider pays, as soon as the server has said so.</summary>
public sealed class SignInReward : Node
{
    readonly string beforeAmount;
    readonly Row reward;
    readonly Label textReward;
    readonly Image imageReward, coinShine;
    readonly Icon loader;

    public SignInReward(string beforeAmount = "") : base("FbRewardPanel")
    {
        this.beforeAmount = beforeAmount;
        Add(loader = new Icon("ImgLoader", MaterialIconKind.DotsHorizontal) { Color = Palette.Hint, Place = Place.At(0, 0, 48, 48) });
        Add(reward = new Row("Reward") { IsSentence = true, Gap = 10, Place = Place.At(0, 0, 0, 48) });
        reward.Add(imageReward = new Image("ImgCoinIcon") { Place = Place.At(0, 0, 48, 48) });
        imageReward.Add(coinShine = new Image("ImgStar") { Picture = "sparkle", Place = Place.TopRight(-6, -6, 30, 30) });
        reward.Add(textReward = Words("TxtCoinValue", ""));
        reward.Add(Words("TxtWhy", "_for your first sign-in"));
    }

    protected override void OnShow() => Run(ShowRewardData());

    IEnumerable<Wait> ShowRewardData()
    {
        var hub = GameManager.Instance;
        loader.Active = true;
        reward.Active = false;
        if (!hub.isAppJSONDataFetched)
        {
            SessionManager.Instance.CallGetJsonData(); // else only a login would bring it
            yield return Wait.Until(() => hub.isAppJSONDataFetched);
        }
        var settings = hub.dataManager.appJSONData.settings;
        var isCash = settings.loginRewardCash >= 1;
        textReward.Text = $"{Phrase.Say(beforeAmount)}{(isCash ? settings.loginRewardCash : settings.loginRewardCoin)}";
        imageReward.Picture = isCash ? "cash" : "coin";
        coinShine.Active = !isCash;
        loader.Active = false;
        reward.Active = true;
    }

    static Label Words(string name, string text) =>
        new(name, text) { Style = Letter.Toast, Color = Palette.Coins, SnugTo = 500, Place = Place.At(0, 0, 0, 48) };
}
