using System.Globalization;
using static Strivane.Game.PowerUpManager;

namespace Strivane.Game;

/// <summary>Buys a pack of power-ups. The server knows its price; the answer has the new counts and balances.</summary>
public sealed class PurchasePowerups(PowerUpManager manager) : Node("PurchasePowerups")
{
    readonly OpenKeys keys = new();

    static GameManager Hub => GameManager.Instance;
    static IapLoadingScreen Overlay => PopupPriority.Instance!._IapLoadingScreen;

    /// <summary>A video has paid for this pack, and the server has yet to answer.</summary>
    public static bool IsOwed(int category, string id) => OfflineDataHandler.Instance.IsDuplicateEntry(Claim(category, id));

    /// <param name="argCategory">The kind.</param>
    /// <param name="argItemId">The pack.</param>
    /// <param name="includeTag">A video has paid for it already: it waits in the offline queue until the server has answered.</param>
    /// <param name="callback">Told whether it was bought, in place of the player. Nobody is told of a purchase that can't be sent.</param>
    public void PurchasePowerUp(int argCategory, string argItemId, bool includeTag = false, Action<bool>? callback = null)
    {
        var pack = $"{argCategory}/{argItemId}";
        var entry = includeTag ? OfflineDataHandler.Instance.PushOfflineData(Claim(argCategory, argItemId)) : null;
        if (!CanCall) return;
        var isAwaited = !OfflineDataHandler.Instance.IsReplaying;
        if (isAwaited) Overlay.LoadingOn(argIsIap: true);
        var take = SessionManager.ForThisAccount<Reply>(reply =>
        {
            keys.Settle(pack, reply);
            if (includeTag && reply.Succeeded) CountVideo();
            OnAnswer(reply, callback);
        });
        new Call(NetworkConstant.powerupPurchase)
        {
            ["version"] = manager.Catalogue.version,
            ["userId"] = Profile._id,
            ["category"] = argCategory,
            ["id"] = argItemId,
            ["appVersion"] = NetworkConstant.GetAppVersion(),
            ["deviceType"] = NetworkConstant.GetPlatfromCode(),
            Toast = true,
            Key = entry?.Key ?? keys.For(pack),
            Queued = entry,
        }.Send(this, reply =>
        {
            if (isAwaited) Overlay.LoadingOff();
            take(reply);
        });
    }

    // A fresh profile shows what a lost answer had brought: the next tap on that pack means another one.
    protected override void OnStart() => SessionManager.Instance.onProfileFetched.Add(this, keys.Clear);

    static OfflineDataElement Claim(int category, string id) =>
        new() { Tag = $"{NetworkConstant.powerupPurchase}-{id}", Id = $"{category}", Key = Call.NewKey() };

    // A refusal for want of coins has the true balances too.
    void OnAnswer(Reply reply, Action<bool>? callback)
    {
        var answer = reply.IsSettled ? reply.Read<RootOfPurchasePowerup>()?.d : null;
        var isBought = reply.Succeeded && answer != null;
        if (answer != null) Take(answer);
        if (isBought) PostProcessOnPurchased(answer!, isTold: callback == null);
        else
        {
            if (callback == null) Refusals.Tell(reply);
            manager.getPowerupsJson.GetJson();
        }
        callback?.Invoke(isBought);
    }

    void Take(DataOfPurchasePowerup argData)
    {
        if (argData.coins >= 0) Profile.coins = argData.coins;
        if (argData.cash >= 0) Profile.cash = argData.cash;
        manager.Take(argData);
    }

    void PostProcessOnPurchased(DataOfPurchasePowerup argData, bool isTold)
    {
        if (isTold) Hub.toastMsg.ShowToast(Constant.strPowerupPurchaseSuccessfull);
        AnalyticsEvents(argData);
    }

    // The reports know only cash as a pack's currency.
    void AnalyticsEvents(DataOfPurchasePowerup argData)
    {
        var kind = PowerUpKind.Find(argData.category);
        if (kind == null) return;
        var bought = manager.Catalogue.PacksOf(kind.Type).Find(pack => pack.id == argData.id);
        if (bought == null) return;
        var spent = string.Format(CultureInfo.InvariantCulture, kind.SpendKey, bought.reward);
        Hub.firebaseManager.FirePowerupSource(kind.Key, bought.reward);
        Hub.firebaseManager.FireSpendCash(spent, bought.amount);
        StrivaneAllEvents.PowerUpSource(kind.Key, bought.reward);
        StrivaneAllEvents.VirtualCurrencySpend("PowerUp purchased", kind.Placement, "cash", bought.amount, spent);
    }
}
