/*
 * Checks how the tuning panel's values travel: editing and resetting change the store and the
 * fields, and applying carries them to the pieces and materials of the running match. Each test
 * gets its own black-and-white table for two, already past the formation, and opens the panel
 * through the quit window. The last test needs no panel and adds a CoinPlacement to the match by
 * hand.
 */
using System.Numerics;
using Strivane.Carrom.Legacy;
using Strivane.Game.Modes.Legacy;

namespace Strivane.Game.Tests;

/// <summary>The tuning panel of the older matches, and the formation that no scene lays.</summary>
public sealed class OlderTuningTests : IDisposable
{
    readonly OlderTable table = new OlderTable("LocalModeScene", GameType.blackAndWhite).Begun();

    public void Dispose() => table.Dispose();

    [Fact]
    public void What_is_reset_and_edited_acts_on_the_match_when_applied()
    {
        var world = table.Match.World;
        var store = table.App.Settings;
        OpenPanel();
        table.Click("btnResetData");
        table.Fill("Coin/Drag/InputField", "2");
        table.Fill("PowerField", "much");
        table.Click("InerBoard/BounceCombine/Dropdown");
        table.Click("_Multiply");
        // The store already has the new values, but the puck keeps its mass of 0.45 until they are
        // applied.
        Assert.Equal((2000, "Multiply", 0.45f), (store.GetFloat("Power"), store.GetString("dpBounce3"), world.Pieces[^1].mass));

        table.Click("btnSetData");
        // "much" is no number, so the power stays at the 2000 of the reset while the other fields
        // are applied.
        Assert.Equal((2000, 0.5f), (table.Striker.maxPower, table.Striker.Body.mass));
        Assert.Equal((0.5f, 2), (world.Pieces[^1].mass, world.Pieces[^1].drag));
        Assert.Equal((0.3f, CombineMode.Maximum, CombineMode.Average),
            (world.matOuterBoard.bounciness, world.matOuterBoard.frictionCombine, world.matBoard.bounceCombine));
    }

    [Fact]
    public void Applied_on_a_fresh_install_all_is_zero_and_a_shot_still_ends()
    {
        OpenPanel();
        table.Click("btnSetData");
        // Nothing was stored yet, so the missing numbers are read as 0.
        Assert.Equal(0, table.Striker.Body.mass);
        Assert.Equal(0, table.Match.World.matCoin.bounciness);
        Assert.Equal(CombineMode.Average, table.Match.World.matCoin.bounceCombine);
        table.Back();
        table.Until(() => table.IsReady);
        // Shoot fails if the turn isn't judged, so a striker without mass must still come to rest.
        table.Shoot(0, 200);
    }

    [Fact]
    public void Closing_the_panel_brings_no_advert_into_a_quit_window_that_had_none()
    {
        table.App.Do(() =>
        {
            GameManager.Instance.dataManager.appJSONData.ads_setting.starterPackAds.rect = 0;
            LocalConsent.Allow(table.App.Settings);
            GameManager.Instance.isAppJSONDataFetched = true;
            AdController.instance.ShowRewardedVideo(static _ => { });
        });
        table.Click("Ad_VIDEO/btn_Close");
        // Without this wait the check at the end would pass simply because no advert had loaded.
        table.Until(() => AdController.instance.IsAdAvailable(AdType.RECTANGLE));
        OpenPanel();
        table.Click("btnSetData");
        table.Wait(1);
        Assert.Null(table.Shown("Ad_RECTANGLE") ?? table.Shown("BackgroundBox/Body/Advert"));
    }

    [Fact]
    public void The_placement_lays_two_rings_round_the_first_puck()
    {
        RigidBody[] pucks = [.. table.Match._CoinGroup.Pucks.Select(puck => puck.Body)];
        table.App.Do(() => table.Match.Add(new CoinPlacement(pucks) { radius = 0.39605f }));
        table.Step();
        // This puck sits in a gap of the inner ring, at the root of 3 times the radius: 0.39605 *
        // 1.732 = 0.68598, turned by 30 degrees, gives 0.34299 and 0.59408.
        Assert.True(Vector3.Distance(BoardFrame.At(0.34299f, 0.59408f), pucks[13].position) < 0.0001f);
        // In both rings the nearest neighbour must be one radius away, so the pucks neither
        // overlap nor leave gaps.
        Assert.All(pucks, puck => Assert.Equal(0.39605f, ToNeighbour(puck), 0.001f));

        float ToNeighbour(RigidBody puck) =>
            pucks.Where(other => other != puck).Min(other => Vector3.Distance(puck.position, other.position));
    }

    void OpenPanel()
    {
        table.Click("BtnQuit");
        table.Click("btnOpenEditor");
    }
}
