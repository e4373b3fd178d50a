namespace Strivane.Game.Tests;

public class EventLineTests
{
    [Fact]
    public void A_line_comes_back_after_a_cut_a_pulled_cable_and_a_dead_server()
    {
        using var world = new World(out var ann, out var bo);

        ann.Cut();
        ann.Until(() => !ann.IsConnected, 0.1f);
        ann.Until(() => ann.IsConnected, 1.2f);
        Assert.True(bo.IsConnected);

        ann.Plugged = false;
        ann.Until(() => !ann.IsConnected, 10.1f);
        ann.Wait(3);
        ann.Plugged = true;
        ann.Until(() => ann.IsConnected, 2.2f);

        world.Stop();
        world.Wait(3);
        Assert.False(ann.IsConnected || bo.IsConnected);
        world.Restart();
        world.Until(() => ann.IsConnected && bo.IsConnected, 1.2);
    }
}
