using System.Diagnostics.CodeAnalysis;

namespace Strivane.Game;

// The chest whose cards are being shown, from the server's answer until its summary closes.
public sealed partial class GachaSystem
{
    /// <summary>The name under which <see cref="GachaEvents.AdComplete"/> tells of a mystery card.</summary>
    public const string MysteryVideo = nameof(WatchAdForMysteryCard);

    OpenedChest? mCurrentOpenedChest;

    public OpenedChest? GetCurrentChest() => mCurrentOpenedChest;

    /// <summary>Lets the chest whose cards are being shown stand in the first slot, until its summary closes.</summary>
    public void GetThisChest()
    {
        var chest = mCurrentOpenedChest;
        if (chest == null) return;
        var type = Enum.TryParse<ChestType>(chest.Kind, out var known) ? known : ChestType.BRONZE;
        Service.PutInSlot(new() { _id = chest.Id, chestType = (int)type, index = 0, state = (int)ChestState.OPENED });
    }

    public void OnCloseRewardPanel()
    {
        ViewManager.Hide<View>();
        if (mCurrentOpenedChest == null) return;
        Service.RemoveChestFromSlot(mCurrentOpenedChest.Id);
        if (Needs.IsConnected) API.FetchSlotStatus();
        mCurrentOpenedChest = null;
        Service.analyticsGacha.IsGoalsChestOpened = false;
        Service.Events.ChestOpenCompleteEvent.Raise();
    }

    static string NameOf(ChestReward reward) => $"{UIGachaChestType.Known(int.TryParse(reward.chestId, out var type) ? type : 0)}";

    /// <summary>Ends the wait for a chest. If it is refused, this game was wrong about something, and asks for all of it.</summary>
    static bool IsOpened([NotNullWhen(true)] RewardResponse? response)
    {
        HideLoading();
        if (response != null) return true;
        Hub.toastMsg.ShowToast("_The chest couldn't be opened");
        API.CatchUp();
        return false;
    }

    void GoalMileStoneComplete(RewardResponse response)
    {
        Service.TakeReward(response);
        if (response.Cards.Count > 0) Reveal(response, NameOf(response.d.reward), paid: 0);
    }

    // The cards are reported here, once: the player has them, however much of them he stays to see.
    void Reveal(RewardResponse response, string kind, int paid, OpenedChest.Offer? another = null)
    {
        Service.analyticsGacha.ChestOpenEvent(kind);
        foreach (var card in response.Cards) Service.analyticsGacha.AnalyticOfRewards(kind, card);
        ViewManager.Hide<View>();
        var view = ViewManager.GetView<CardShowcaseView>()!;
        mCurrentOpenedChest = new(response.d.reward._id, kind, response.Cards, another);
        view.Init(mCurrentOpenedChest);
        if (paid > 0) view.ShowCashDeductionLocal(-paid);
    }

    void WatchAdForMysteryCard()
    {
        App.Log.Info("WatchAdForMysteryCard called ");
        var chest = mCurrentOpenedChest;
        if (chest == null) return;
        PlayVideoAd(
            "mystry_unlock",
            NetworkConstant.GACHA_MISTRY_CARD,
            chest.Id,
            () => API.GetMistryCardAfterWatchADAPI(chest.Id),
            static () => Service.Events.AdComplete.Raise(MysteryVideo));
    }

    void OnMistryCardResponse(RewardResponse? response)
    {
        HideLoading();
        var chest = mCurrentOpenedChest;
        if (response?.Cards is not [var card, ..] || chest == null || chest.Id != response.d.reward._id)
        {
            App.Log.Info($"Card is null or Status is not 200 {response?.s}");
            Service.Events.AdComplete.Raise(MysteryVideo);
            return;
        }
        if (card.IsCash) Hub.firebaseManager.FireEarnCash("gacha_chest_mystery_cash", card.RewardValue);
        else if (card.CardType == CardType.WALLET) Hub.firebaseManager.FireEarnCoins("gacha_chest_mystery_coins", card.RewardValue);
        if (card.CardType == CardType.INVENTORY) Service.analyticsGacha.AnalyticOfRewards(chest.Kind, card);
        GachaAnalytics.VideoRewardMysteryEvent(chest.Kind);
        chest.Uncover(card);
    }
}
