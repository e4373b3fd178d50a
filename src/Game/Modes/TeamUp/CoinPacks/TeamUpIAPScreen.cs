namespace Strivane.Game.Modes.TeamUp;

/// <summary>
/// The coin packs, for a player who wants a rematch and can't pay its entry. The result screen shows them, and hides them after a purchase.
/// </summary>
public sealed class TeamUpIAPScreen : Dialog
{
    readonly TeamupGameOverIAPData iapData;

    /// <param name="lobbyChips">The entry. The packs are those of the first row whose lobby costs at least as much.</param>
    public TeamUpIAPScreen(int lobbyChips) : base("PanelIAP", "_Out of coins")
    {
        Active = false;
        Stays = true;
        iapData = GameManager.Instance.dataManager._TeamupGameOverIAPClass.data.Find(entry => entry.lobby >= lobbyChips) ?? new();
        Window.Say(Phrase.Of("_The rematch costs {0} coins.", Constant.ViewFormatPrize(lobbyChips)));
        CreateCells();
        Window.Body.Add(new Node("Margin") { Place = Place.TopWide(0, 4) });
    }

    public void OnClickClose() => Close();

    void CreateCells()
    {
        App.Log.Info(Json.Write(iapData));
        foreach (var (index, pack) in iapData.iaps.Index()) Window.Body.Add(new TeamUpIAPCell(pack.id, index)).SetReward(pack.reward);
    }

    [Preview("team-coin-packs")]
    static Node Preview()
    {
        GameManager.Instance.dataManager._TeamupGameOverIAPClass.data =
            [new() { lobby = 500, iaps = [new() { id = "coin_pack_1", reward = 2000 }, new() { id = "coin_pack_2", reward = 4200 }] }];
        var root = new Node();
        root.Add(new Background());
        root.Add(new TeamUpIAPScreen(500) { Active = true });
        return root;
    }
}
