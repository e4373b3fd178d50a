/*
 * Tests the swipe pickers for strikers, carpets and pucks and the store popup by creating them
 * directly on a signed-in stage. The test framework makes a new object for each case, so the stage
 * and its settings start afresh. A stored selection has to be set before the picker's Instance is
 * asked for, because the picker takes its starting card from it.
 */
using Strivane.Game.Modes.Legacy;

namespace Strivane.Game.Tests;

/// <summary>The pickers and the store that no screen opens.</summary>
public sealed class OldStoreTests : IDisposable
{
    readonly TestStage stage = new(GameServices.StartPastSignIn);

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// A drag of 25 is too short to turn a page and 26 is enough. One page is 475 wide, and eight
    /// swipes end at -2850, which is six pages. With 1 stored, the swipe ends at -400, which is no
    /// multiple of 475.
    /// </summary>
    [Theory]
    [InlineData(0, -26, 1, -475)]
    [InlineData(0, -25, 1, 0)]
    [InlineData(0, 100, 1, 0)]
    [InlineData(0, -100, 8, -2850)]
    [InlineData(1, -100, 1, -400)]
    public void The_strikers_move_by_whole_pages_and_only_from_one(int stored, float way, int swipes, float x)
    {
        stage.App.Settings.Set("StrikerSelectedNo", stored);
        var picker = stage.App.Do(() => P1PicPicker.Instance);
        for (var i = 0; i < swipes; i++) Swipe(picker, way);
        Assert.Equal(x, picker.Pic_Object.X);
    }

    [Fact]
    public void Carpets_and_pucks_begin_with_one_key_and_write_another()
    {
        stage.App.Settings.Set("CarpetSelectedNo", 3);
        var carpets = stage.App.Do(() => swipe.Instance);
        Swipe(carpets, -100);
        Swipe(carpets, -100);
        var lastCards = carpets._object.Children.Skip(2).Select(card => (card.Scale, card.Find("Outline")!.Active));
        Assert.Equal(-1600, carpets._object.X);
        Assert.Equal(4, stage.App.Settings.GetInt("CarpetNo"));
        Assert.Equal(3, stage.App.Settings.GetInt("CarpetSelectedNo"));
        // The cards are the third to the fifth. The outline stays on the fourth, index 3 as stored
        // in CarpetSelectedNo, while full size goes to the fifth, the one swiped to.
        Assert.Equal([(0.75f, false), (0.75f, true), (1, true)], lastCards);

        var pucks = stage.App.Do(() => SwipeCoin.Instance);
        // The first card is showing, so BtnRight has nowhere to go and writes no key; BtnLeft
        // moves the row by one card of 400 and stores 1.
        stage.Click("SwipeCoin/BtnRight");
        Assert.False(stage.App.Settings.Has("CoinNo"));
        stage.Click("SwipeCoin/BtnLeft");
        stage.Wait(0.6f);
        Assert.Equal((-400, 1), (pucks.Coin_Object.X, stage.App.Settings.GetInt("CoinNo")));
    }

    [Fact]
    public void A_row_tells_its_index_and_an_item_shows_its_price_and_asks_for_payment()
    {
        var store = stage.App.Do(() => stage.App.Root.Add(new StorePopupScript()));
        stage.Click("Tabs/Segment3");
        // Rows count from 0, so the third one logs a 2.
        stage.Tap(store.scrollPrefabs[2].button);
        Assert.Equal((StorePopupScript.TabStates.OFFERS, 10), (store.currentState, store.scrollPrefabs.Length));
        Assert.Contains(stage.App.Log.Lines, line => line.EndsWith("it sworking! 2"));

        stage.App.Do(() =>
        {
            var item = stage.App.Root.Add(new StoreLiveItem());
            item.Init(new() { productId = "coin_pack_2" });
            item.LoadReferences();
            item.AddButtonListners();
        });
        Assert.Equal(("$1.99", "$1.99"), (stage.Read("TxtPrice"), stage.Read("TxtShadowPrice")));
        stage.Click("ButtonBuy");
        Assert.NotNull(stage.App.Find<PaymentDialog>());
    }

    /// <summary>
    /// A negative way drags to the left. The pause lets the row settle before the next swipe or the
    /// check.
    /// </summary>
    void Swipe(Node picker, float way)
    {
        var at = stage.Middle(picker);
        stage.Drag(at, at with { X = at.X + way });
        stage.Wait(0.6f);
    }
}
