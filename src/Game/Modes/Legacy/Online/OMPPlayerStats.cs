/*
 * Fills the card each time it is shown, from the player that the controller holds in
 * _StatsOMPPlayer. A tap on a seat sets that player before it activates this panel.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>The card of a player of the older match.</summary>
public sealed class OMPPlayerStats : OlderPanel, ITakesBack
{
    readonly GameController controller;

    public OMPPlayerStats(GameController controller) : base("PanelPlayerStats", new PlayerCard())
    {
        this.controller = controller;
        Dismissed.Add(this, OnclickBack);
    }

    public void OnclickBack() => Vanish();

    void ITakesBack.OnClickBack() => OnclickBack();

    protected override void OnShow()
    {
        base.OnShow();
        var card = (PlayerCard)Popup;
        // With no player chosen, an empty one gives a blank card.
        var who = controller._StatsOMPPlayer ?? new();
        var hub = GameManager.Instance;
        var isOwn = who.userId == GameProperties.StrOnlinePlayerId;
        // Coins from a rescue are counted apart from the player's record, so they are added here,
        // for this player only.
        card.Show(Contender.Of(who), who.tmpCoins + (isOwn ? controller.bankruptCoins : 0), who.s_country_code);
        // Each result sums two counts, so 61 and 0 show as 61.
        card.SetResults(
            new("OnlineWin", "_1 vs 1", $"{who.OMPBWW + who.OMPFSW}", "_won"),
            new("OnlineLose", "_1 vs 1", $"{who.OMPBWL + who.OMPFSL}", "_lost"),
            new("VsCompWin", "_Vs computer", $"{who.COMBWW + who.COMFSW}", "_won"),
            new("VsCompLose", "_Vs computer", $"{who.COMBWL + who.COMFSL}", "_lost"));
        card.SetStrikerData(isOwn ? hub.ompUserStrikerID : hub.ompOpponentStrikerID, who.strikerData);
        card.SetPuckData(isOwn ? hub.ompUserPuckID : hub.ompOpponentPuckID);
        card.SetXpLevelData(who.xp, who.xpReq);
    }
}
