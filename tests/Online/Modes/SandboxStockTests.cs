using Strivane.Carrom;

namespace Strivane.Game.Tests;

/// <summary>The sandbox's pucks, between game and server.</summary>
public sealed class SandboxStockTests : IDisposable
{
    const string Pocket = "/send_box/pucks_pocket", Purchase = "/send_box/purchase_pucks";

    readonly World world;
    readonly TestGame ann;

    public SandboxStockTests() => world = new World(out ann);

    public void Dispose() => world.Dispose();

    void Act(Action<SandboxAPI> act)
    {
        ann.Do(() => act(SandboxAPI.Instance));
        ann.Wait(0.3f);
    }

    void ExpectStock(int white, int black, int queen)
    {
        var expected = new Tally(white, black, queen);
        ann.Until(() => SandboxAPI.Instance.rqstList.IsEmpty() && SandboxAPI.Instance.Available == expected);
        Assert.Equal(new(white, black, queen), ann.Player.Sandbox);
    }

    [Theory]
    [InlineData("call lost")]
    [InlineData("answer lost")]
    [InlineData("late")]
    [InlineData("twice")]
    public void Pocketed_pucks_leave_the_stock_once(string hitch)
    {
        if (hitch == "call lost") world.Switches.Drop(Pocket);
        if (hitch == "answer lost") world.Switches.DropAnswer(Pocket);
        if (hitch == "late") world.Switches.Delay(Pocket, 2);
        if (hitch == "twice") world.Switches.Twice(Pocket);
        Act(api => api.ConsumePuck(2, 0, 1));
        Assert.Equal(new(4, 6, 0), ann.Do(() => SandboxAPI.Instance.Available));
        if (hitch.EndsWith("lost", StringComparison.Ordinal)) ann.Restart();
        else Act(api => api.SynchFailPuckData());
        ExpectStock(4, 6, 0);
    }

    [Theory]
    [InlineData(-1, 0, 0)]
    [InlineData(1, 7, 0)]
    [InlineData(0, 0, 2)]
    [InlineData(0, 0, -1)]
    public void Counts_below_zero_or_above_the_stock_are_refused_and_not_kept(int white, int black, int queen)
    {
        Act(api => api.ConsumePuck(white, black, queen));
        ExpectStock(6, 6, 1);
    }

    [Fact]
    public void All_come_back_two_hours_after_the_first_loss()
    {
        Act(api => api.ConsumePuck(1, 0, 0));
        world.Advance(TimeSpan.FromHours(1));
        Act(api => api.ConsumePuck(0, 3, 0));
        ExpectStock(5, 3, 1);
        ann.Wait(1.2f);
        Assert.StartsWith("00:59:5", ann.Do(() => SandboxManager.instance.remainingTime));
        world.Advance(TimeSpan.FromHours(1));
        ExpectStock(6, 6, 1);
    }

    [Fact]
    public void Only_missing_pucks_are_sold_and_each_is_paid_once()
    {
        var coins = ann.Player.Coins;
        Act(api => api.ConsumePuck(3, 0, 1));
        Act(api => api.BuyPuck(PuckPackType.BLACK));
        world.Switches.DropAnswer(Purchase);
        Act(api => api.BuyPuck(PuckPackType.WHITE));
        Act(api => api.BuyPuck(PuckPackType.WHITE));
        ExpectStock(4, 6, 0);
        Act(api => api.BuyPuck(PuckPackType.COMBO));
        ExpectStock(6, 6, 1);
        Assert.Equal((coins - 60, coins - 60, 0), (ann.Player.Coins, ann.Profile.coins, ann.Do(() => SandboxManager.instance.timer)));
    }
}
