using System.Numerics;

namespace Strivane.Game;

/// <summary>
/// Lets coins, cash and stars fly between points of the canvas, above every scene and popup. It never changes a balance.
/// A reward calls <see cref="FlyReward"/>; the hub's <see cref="GameManager.onCoinAnimationComplete"/> tells the end.
/// </summary>
public sealed class CoinAnimator : Node
{
    const int coinCount = 10;
    const float Apart = 0.08f, Quick = 0.0004f, Slow = 0.0006f, Shortest = 0.15f, Longest = 10, PurseStays = 0.7f;

    readonly List<UIMainMenuHeader> awaiting = [];
    UIMainMenuHeader? ownPurse;

    public CoinAnimator() : base("CanvasCoinFly")
    {
        Persistent = true;
        Layer = Layers.Flights;
        TakesTouches = false;
    }

    public static CoinAnimator Instance => App.Current.Get<CoinAnimator>();

    /// <summary>An icon has landed, for a pot that fills.</summary>
    public Signal Landed { get; } = new();

    CoinAnimatorScript[] coinList => field ??= SpawnCoins();
    CoinAnimatorScript[] secondCoinList => field ??= SpawnCoins();

    /// <summary>
    /// Shows a reward arrive. Write the server's balances into the profile first: the purse shows them without the reward until the
    /// first icon lands, and then counts to whatever the profile holds. Without a purse in sight, one comes for as long.
    /// </summary>
    public void FlyReward(Vector2 from, int coins, int cash = 0, UIMainMenuHeader? purse = null)
    {
        var menu = ItroGameController.GetInstance()?.uiMainMenuHeader;
        purse ??= menu is { IsShown: true } && PopupPriority.Instance?.CheckAnyActiveScreen() != true ? menu : ShowOwnPurse(menu);
        foreach (var header in new[] { purse, menu }.OfType<UIMainMenuHeader>().Distinct())
        {
            header.Await(Math.Max(0, coins), Math.Max(0, cash));
            awaiting.Add(header);
        }
        if (coins > 0 && cash > 0) purse.CoinCashFlyAnimation(from, from);
        else purse.CoinFlyAnimation(from, argIsCoin: cash <= 0);
    }

    public void StartCoinAnimation(Vector2 startPos, FlightEnd endPos, bool argIsCoin)
    {
        // What is left of an earlier flight would be counted against this one.
        foreach (var icon in secondCoinList) icon.Active = false;
        Constant.COIN_CASH_COUNT = coinCount;
        Stream(coinList, startPos, endPos, KindOf(argIsCoin), Limited(startPos, endPos, Quick));
    }

    /// <summary>Two streams of one currency.</summary>
    public void StartCoinAnimation(Vector2 startPos, FlightEnd endPos, Vector2 secondStartPos, FlightEnd secondEndPos, bool argIsCoin)
    {
        StartCoinAnimation(startPos, endPos, argIsCoin);
        SecondStream(secondStartPos, secondEndPos, KindOf(argIsCoin));
    }

    public void StartCoinCashAnimation(Vector2 startCoinPos, FlightEnd endCoinPos, Vector2 startCashPos, FlightEnd endCashPos)
    {
        StartCoinAnimation(startCoinPos, endCoinPos, argIsCoin: true);
        SecondStream(startCashPos, endCashPos, CoinAnimationType.CASH);
    }

    /// <summary>The entries of four seats go into the pot. As with stars, the end is told for each icon.</summary>
    public void TeamupJoinCoinAnimation(Vector2 startPos1, Vector2 startPos2, Vector2 startPos3, Vector2 startPos4, FlightEnd endPos) =>
        FourStreams((startPos1, endPos), (startPos2, endPos), (startPos3, endPos), (startPos4, endPos));

    public void TeamupDrawCoinAnimation(
        Vector2 startPos1, FlightEnd endPos1, FlightEnd endPos2, FlightEnd endPos3, FlightEnd endPos4) =>
        FourStreams((startPos1, endPos1), (startPos1, endPos2), (startPos1, endPos3), (startPos1, endPos4));

    public void StartStarAnimation(Vector2 startPos, FlightEnd endPos) =>
        Stream(secondCoinList, startPos, endPos, CoinAnimationType.STAR, Vector2.Distance(startPos, endPos.Now) * Slow);

    protected override void OnWake() => App.Scenes.Changed.Add(this, _ => EndFlights());

    void SecondStream(Vector2 start, FlightEnd end, CoinAnimationType kind)
    {
        Constant.COIN_CASH_COUNT += coinCount;
        Stream(secondCoinList, start, end, kind, Limited(start, end, Slow));
    }

    void FourStreams(params (Vector2 Start, FlightEnd End)[] ways)
    {
        foreach (var (icons, (start, end)) in coinList.Concat(secondCoinList).Chunk(coinCount / 2).Zip(ways))
            Stream(icons, start, end, CoinAnimationType.COIN, Vector2.Distance(start, end.Now) * Slow);
    }

    static void Stream(CoinAnimatorScript[] icons, Vector2 start, FlightEnd end, CoinAnimationType kind, float seconds)
    {
        for (var k = 0; k < icons.Length; k++) icons[k].StartAnimating(start, end, kind, (k + 1) * Apart, seconds);
        Sound_handler.Instance.Play_CoinsCollectSound();
    }

    void OnLanded(CoinAnimationType kind)
    {
        if (kind != CoinAnimationType.STAR) Deliver();
        Landed.Raise();
        Constant.COIN_CASH_COUNT = Math.Max(0, Constant.COIN_CASH_COUNT - 1);
        if (Constant.COIN_CASH_COUNT > 0) return;
        ownPurse?.FadeTo(0, 0.25f, delay: PurseStays);
        GameManager.Instance.onCoinAnimationComplete.Raise(kind);
    }

    void Deliver()
    {
        foreach (var purse in awaiting.Where(static purse => purse.Alive)) purse.Receive();
        awaiting.Clear();
    }

    void EndFlights()
    {
        foreach (var icon in Children.OfType<CoinAnimatorScript>().ToArray()) icon.Active = false;
        ownPurse?.FadeTo(0, 0);
        Constant.COIN_CASH_COUNT = 0;
        Deliver();
    }

    UIMainMenuHeader ShowOwnPurse(UIMainMenuHeader? menu)
    {
        ownPurse ??= Insert(0, new UIMainMenuHeader { Name = "CoinCashFly", Alpha = 0 });
        if (menu != null) ownPurse.StandAs(menu);
        ownPurse.ShowPlus();
        ownPurse.FadeTo(1, 0.15f);
        return ownPurse;
    }

    CoinAnimatorScript[] SpawnCoins()
    {
        CoinAnimatorScript[] pool = [.. Enumerable.Range(0, coinCount).Select(_ => Add(new CoinAnimatorScript()))];
        foreach (var icon in pool) icon.Landed.Add(this, OnLanded);
        return pool;
    }

    static CoinAnimationType KindOf(bool isCoin) => isCoin ? CoinAnimationType.COIN : CoinAnimationType.CASH;
    static float Limited(Vector2 start, FlightEnd end, float pace) =>
        Math.Clamp(Vector2.Distance(start, end.Now) * pace, Shortest, Longest);
}
