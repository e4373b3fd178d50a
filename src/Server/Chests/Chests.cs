/*
 * Runs a player's chests from the win to the cards. MatchEnded, GiveFirst and Welcome put a chest
 * into a free slot through Give, Start sets its clock going, Shorten moves the moment forward, and
 * OpenSlot takes it out and draws its cards. Sales skip the slots and go straight to the draw. All
 * state is on the Player: the chests in slots, the mystery cards still covered, and LastChest,
 * which answers repeated requests and carries the offer of one more.
 */
namespace Strivane.Server;

/// <summary>
/// A win brings a chest into one of four slots. It opens after its time, or sooner for videos, keys or cash;
/// others are on sale.
/// </summary>
sealed class Chests(GameServer server) : Feature(server)
{
    /// <summary>
    /// The second name is the key of the daily count, which SecondChestsLeft reads and Start draws
    /// on, so both must use the same one.
    /// </summary>
    const string Event = "gachaSystem", SecondChests = "second chests";
    /// <summary>
    /// Ready, Locked and Unlocking go to the games as numbers, in the state of a slot.
    /// </summary>
    const int Gold = 2, Ready = 0, Locked = 1, Unlocking = 2, MostMysteries = 8;

    static ChestRules Rules => ChestRules.Table;
    static int SecondChestsADay => Tables.Read<int>("video-rewards", "secondChestsADay");

    public override void Open()
    {
        On(Event, Hear).In(Envelope.Short);
        Post("/gacha/startChestUnlocking", Start);
        Post("/gacha/onWatchAds", Shorten);
        Post("/gacha/onCollectWatchAdCardReward", Uncover);
        Post("/ftueExistingUser", Welcome);
    }

    /// <summary>How often a video can still start a chest beside another today.</summary>
    public long SecondChestsLeft(Player player) => player.Left(SecondChests, SecondChestsADay, Today);

    /// <summary>For a won first match: a gold chest that takes only a moment.</summary>
    public ChestBox GiveFirst(Player player) => Give(player, Gold, lobby: 1, isVip: false, isFirst: true);

    /// <summary>The chest of the goals' stars, which needs no slot and no time.</summary>
    public ChestCard[] OpenMilestone(Player player, int type) =>
        Draw(player, Rules.Milestones.First(chest => chest.chestType == type), type, player.BestLobby, isBought: false);

    // A chest that finds no slot isn't skipped: the round waits.
    protected internal override void MatchEnded(Player player, MatchEnd end)
    {
        if (!end.HasWon || end.IsGift) return;
        var lobby = Math.Clamp(Lobbies.RungOf(end.Terms), 1, Rules.CoinsByLobby.Length);
        // Raised even if no slot is free, since bought chests and milestones draw by it.
        player.BestLobby = Math.Max(player.BestLobby, lobby);
        // The round repeats: with 10 entries, the chest after 23 won ones is entry 3.
        end.Chest = Give(player, Rules.Round[player.ChestsWon % Rules.Round.Length], lobby, end.Terms.IsVip, isFirst: false);
        if (!end.Chest.chestSlotFull) player.ChestsWon++;
    }

    ChestBox Give(Player player, int type, int lobby, bool isVip, bool isFirst)
    {
        // The lowest free slot is taken: with 0 and 2 in use, the next chest goes to 1. A result
        // of -1 means that all are full.
        var slot = Enumerable.Range(0, Rules.MaxSlots).Except(player.Chests.Select(chest => chest.Slot)).FirstOrDefault(-1);
        if (slot < 0) return new(-1, true);
        player.Chests.Add(new(NewId(player), type, slot, lobby, isVip, isFirst, Now));
        Push(player, Event, Slots(player), Envelope.Short);
        return new(type, false);
    }

    object Welcome(Player player, Form form)
    {
        // Give runs only while Ftue is -1, so the gift comes once. With full slots Ftue stays -1,
        // and a later call tries again.
        if (player.Ftue == -1 && !Give(player, Rules.First.ChestType, lobby: 1, isVip: false, isFirst: true).chestSlotFull) player.Ftue = 1;
        return new { userId = player.Id, ftue = player.Ftue };
    }

    /// <summary>
    /// Flags 3, 5 and 8 open a chest and pass through Once, so that a repeat neither pays nor draws
    /// again. Flag 6 needs no such guard, because its card is gone after the first time.
    /// </summary>
    object Hear(Player player, Form form) => form.Int("flag") switch
    {
        3 => Once(player, form, form.Text("chestId"), OpenSlot),
        4 => Tables.Read("chests", "sold"),
        5 => Once(player, form, form.Text("key", "", longest: 64), Sell),
        6 => Uncover(player, form),
        7 => Slots(player),
        8 => Once(player, form, form.Text("key", "", longest: 64), SellAnother),
        _ => throw new Refused("unknown flag"),
    };

    /// <summary>Events bear no header, so a request is known again by its chest, or by a key among its fields.</summary>
    static object Once(Player player, Form form, string request, Func<Player, Form, OpenedChest> open)
    {
        // Only the last opening is remembered. An empty key is never taken for a repeat, and if
        // opening throws, LastChest stays as it was.
        if (request == "" || player.LastChest?.Request != request) player.LastChest = open(player, form) with { Request = request };
        return Reward(player.LastChest.Id, player.LastChest.Type, player.LastChest.Cards);
    }

    OpenedChest OpenSlot(Player player, Form form)
    {
        var chest = Named(player, form);
        var contents = ContentsOf(chest);
        // Payment comes before the chest leaves its slot, so a refusal leaves it there.
        if (StateOf(chest) != Ready) PayForHurry(player, form, chest, contents);
        player.Chests.Remove(chest);
        return Unpack(player, chest.Id, chest.Type, chest.Lobby, contents, ChestOffer.AnotherWon);
    }

    // The amount in the request is only the most that the player has agreed to.
    void PayForHurry(Player player, Form form, HeldChest chest, ChestRules.Contents contents)
    {
        if (form.Flag("isChestUnlockKeyUsed"))
        {
            if (player.ChestUnlockKeys < contents.requiredUnlockKey) throw new Refused("insufficient_keys");
            player.ChestUnlockKeys -= contents.requiredUnlockKey;
            return;
        }
        var hurry = contents.quickUnlock;
        // A running chest costs by the time left, a locked one the fixed amount. At 20 an hour, 90
        // minutes left cost 30.
        var price = UnlocksAt(chest) is { } moment ? hurry.PriceOf(moment - Now) : hurry.amount;
        // A request without an amount counts as 0, so a game that wrongly takes the chest for
        // ready is refused and not charged.
        if (form.Int("amount", 0) < price) throw new Refused("the chest isn't ready");
        player.Pay("chest opened at once", 0, -price);
    }

    OpenedChest Sell(Player player, Form form)
    {
        var type = Array.FindIndex(Rules.Sold.Chests, chest => chest.Id == form.Text("chestId"));
        if (type < 0) throw new Refused("no such chest");
        var goods = Rules.Sold.Chests[type].Property;
        var isSecond = form.Has("txid");
        var last = player.LastChest;
        // The second one must name the sale just made, by its id and by the same chest. Any other
        // chest opened in between replaces LastChest and ends the offer.
        var isOffered = last is { Offer: ChestOffer.AnotherSold } && last.Id == form.Text("txid", "") && last.Type == type;
        if (isSecond && !isOffered) throw new Refused("the offer has ended");
        player.Pay("chest bought", 0, isSecond ? -goods.amount2 : -goods.amount);
        // The goals count a sold chest as type -1, because its place in the shop is not a type of
        // won chest.
        var cards = Draw(player, goods, type: -1, player.BestLobby, isBought: true);
        // Only a first purchase makes an offer, so a third at the second's price is impossible.
        return new(NewId(player), "", type, player.BestLobby, cards, isSecond ? ChestOffer.None : ChestOffer.AnotherSold);
    }

    // Kind and lobby are those of the chest just opened, whatever the request says.
    OpenedChest SellAnother(Player player, Form form)
    {
        var last = player.LastChest;
        if (last is not { Offer: ChestOffer.AnotherWon } || last.Id != form.Text("chestId")) throw new Refused("the offer has ended");
        // Taken without the first chest's terms: another one after a first chest has the usual
        // contents and price of its type.
        var contents = Rules.Of(last.Type, last.Lobby);
        player.Pay("chest bought", 0, -contents.unlockAnother.amount);
        return Unpack(player, NewId(player), last.Type, last.Lobby, contents, ChestOffer.None);
    }

    /// <summary>
    /// The offer also tells how the chest was come by: None means that it was bought as another
    /// one, which limits the draw to opening strikers. A new caller must choose it with that in
    /// mind.
    /// </summary>
    OpenedChest Unpack(Player player, string id, int type, int lobby, ChestRules.Contents contents, ChestOffer offer)
    {
        var isBought = offer == ChestOffer.None;
        var cards = Draw(player, contents, type, lobby, isBought);
        if (type < Rules.Draw.MysteryCardFrom) return new(id, "", type, lobby, cards, offer);
        // The last seven entries and this one are kept, eight at most. The line below drops the
        // marks of bought cards that fell out.
        player.MysteryCards = player.MysteryCards.TakeLast(MostMysteries - 1).Append(new(id, lobby)).ToDictionary();
        player.BoughtMysteryCards.RemoveAll(card => !player.MysteryCards.ContainsKey(card));
        // Remembered because the card is uncovered in a later request, which must draw by the same
        // limits as the chest did.
        if (isBought) player.BoughtMysteryCards.Add(id);
        return new(id, "", type, lobby, [.. cards, ChestCard.Mystery()], offer);
    }

    ChestCard[] Draw(Player player, ChestRules.Promise promise, int type, int lobby, bool isBought)
    {
        // Won, sold and milestone chests all pass here and count for the goals. A mystery card
        // doesn't, since Uncover makes its own draw.
        Server.Get<Goals>().Count(player, Deed.Chest(type));
        return new ChestDraw(player, Dice, lobby, isBought).Open(promise);
    }

    object Uncover(Player player, Form form)
    {
        var id = form.Text("chestId");
        // Removing is also the check, so a card turns only once. The lobby kept with it is that of
        // its chest, not the player's best.
        if (!player.MysteryCards.Remove(id, out var lobby)) throw new Refused("no mystery card");
        var isBought = player.BoughtMysteryCards.Remove(id);
        return Reward(id, -1, new ChestDraw(player, Dice, lobby, isBought).Uncover());
    }

    object Start(Player player, Form form)
    {
        var chest = Named(player, form);
        if (StateOf(chest) != Locked) throw new Refused("the chest is unlocking already");
        var unlocking = player.Chests.Count(other => StateOf(other) == Unlocking);
        if (unlocking >= Rules.ParallelUnlockCount) throw new Refused("no more chests can unlock");
        // The first chest to unlock is free of the daily count; one started beside it uses up a
        // turn. This check stands last, so that no turn is drawn for a start refused by the checks
        // above.
        if (unlocking > 0 && player.Draw(SecondChests, 1, SecondChestsADay, Today) == 0)
            throw new Refused("no more of these rewards today");
        return Keep(player, chest with { UnlocksAt = Now.AddMilliseconds(ContentsOf(chest).unlockAfter) });
    }

    object Shorten(Player player, Form form)
    {
        var chest = Named(player, form);
        var videos = ContentsOf(chest).watchAds;
        // A chest that hasn't been started has no moment to move, so videos count only once it is
        // unlocking.
        if (UnlocksAt(chest) is not { } moment || chest.Videos >= videos.adCount) throw new Refused("no video for this chest");
        // A video worth 30 minutes turns two hours left into one and a half. If the moment falls
        // into the past, the chest is ready.
        return Keep(player, chest with { UnlocksAt = moment.AddMilliseconds(-videos.reduceTime), Videos = chest.Videos + 1 });
    }

    object Keep(Player player, HeldChest chest)
    {
        // A held chest is immutable, so the changed copy takes the old one's place, found by its
        // id. The chest must still be in the list.
        player.Chests[player.Chests.FindIndex(held => held.Id == chest.Id)] = chest;
        return new { slot = Told(chest) };
    }

    object Slots(Player player) => new
    {
        slotState = new
        {
            slots = player.Chests.ConvertAll(Told),
            maxSlots = Rules.MaxSlots,
            parallelUnlockCount = Rules.ParallelUnlockCount,
        },
        currentTime = Epoch(Now),
    };

    /// <summary>
    /// Each moment is in milliseconds since 1970 by the server's clock, with currentTime beside it
    /// to measure against. An unlocksAt of -1 means not started.
    /// </summary>
    object Told(HeldChest chest) => new
    {
        _id = chest.Id,
        chestType = chest.Type,
        lobbyId = chest.Lobby,
        staticProperties = ContentsOf(chest),
        unlocksAt = UnlocksAt(chest) is { } moment ? Epoch(moment) : -1,
        assignedAt = Epoch(chest.Since),
        watchedAdsCount = chest.Videos,
        state = StateOf(chest),
        index = chest.Slot,
        isFtue = chest.IsFirst ? 1 : 0,
        isVipLobby = chest.IsVip ? 1 : 0,
        currentTime = Epoch(Now),
    };

    /// <summary>
    /// The state is worked out at each call and not stored, so a chest becomes ready without any
    /// alarm. It is ready at the very moment, not after it.
    /// </summary>
    int StateOf(HeldChest chest)
    {
        if (UnlocksAt(chest) is not { } moment) return Locked;
        return moment > Now ? Unlocking : Ready;
    }

    DateTime? UnlocksAt(HeldChest chest)
    {
        var wait = TimeSpan.FromMilliseconds(ContentsOf(chest).unlockAfter);
        // No stored moment means locked. The chest's full wait goes along with the stored moment,
        // so callers should ask here and not read the field.
        return chest.UnlocksAt is { } stored ? Clocks.Due(stored, Now, wait) : null;
    }

    static object Reward(string id, int type, ChestCard[] cards) => new
    {
        reward = new { _id = id, txid = id, chestId = $"{type}", cards },
        coins = Live.Coins,
        cash = Live.Cash,
        chestUnlockKeys = Live.Keys,
    };

    static HeldChest Named(Player player, Form form)
    {
        // Searched only among the player's own chests, so the id of another player's chest is
        // refused like an unknown one.
        var id = form.Text("chestId");
        return player.Chests.Find(chest => chest.Id == id) ?? throw new Refused("no such chest");
    }

    static ChestRules.Contents ContentsOf(HeldChest chest) => Rules.Of(chest.Type, chest.Lobby, chest.IsFirst);
    /// <summary>
    /// The count only grows and is shared by won and bought chests, so no id returns for a player.
    /// Once and the mystery cards rely on that.
    /// </summary>
    static string NewId(Player player) => $"{player.Id}-{++player.ChestsMade}";
    static long Epoch(DateTime moment) => (long)(moment - DateTime.UnixEpoch).TotalMilliseconds;
}
