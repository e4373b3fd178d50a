/*
 * Lets games meet at a table by a typed or pasted code and checks the coins, toasts and panels on
 * the way. The owner's half is MakeRoom, which goes through AskForRoom to the play button, waits
 * for the searching panel and reads the code from the screen. The other half is OpenRoomCodes
 * followed by JoinRoom. AskForRoom is called alone where the owner leaves before his room is ready
 * or is turned away. Delays and drops on the server have to be set before the step whose message
 * they should hit.
 */
using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

/// <summary>Two people meet by a room's code.</summary>
public class PrivateRoomTests
{
    [Fact]
    public void Two_meet_by_code_and_a_third_finds_the_room_full()
    {
        using var world = new World(out var ann, out var bo, out var cy);
        var code = MakeRoom(ann.Having(1000));
        bo.Having(1000).OpenRoomCodes();
        // He pastes the whole invitation, with its addresses.
        ann.App.Input.WriteClipboard = text => bo.App.Input.ReadClipboard = () => text;
        ann.Click("BtnShare");
        ann.UntilToast("Copied. Now paste it into a message.");
        // The field needs the click first, so that the pasted text goes into it.
        bo.Click("InputFieldCode/Field");
        bo.App.Input.Press(Key.V, control: true);
        bo.Click("BtnJoin");
        world.UntilTurn(ann, bo);
        var table = bo.Table!.Join;
        Assert.Equal((JoinGame.PrivateRoom, code), (table.roomMode, table.roomCode));
        // Both started with 1000, so each must have paid the table's stake exactly once.
        Assert.Equal((1000 - table.lobbyChips, 1000 - table.lobbyChips), (ann.Player.Coins, bo.Player.Coins));

        // His keyboard writes Bengali digits.
        cy.OpenRoomCodes();
        // Each digit is moved by its distance from zero: '7' is 7 above '0' and becomes '৭'. The
        // toast about a full room, instead of one about a wrong code, shows that the digits were
        // understood.
        cy.JoinRoom(string.Concat(code.Select(static digit => (char)(digit - '0' + '০'))));
        cy.UntilToast(Constant.msgOnToastRoomFull);
    }

    [Fact]
    public void An_owner_who_has_missed_the_table_is_called_to_it_by_the_next_turn()
    {
        using var world = new World(out var ann, out var bo);
        var code = MakeRoom(ann.Having(1000));
        // The message that seats the owner is lost every time, not just once, so a repeat of it
        // can't bring her to the table.
        world.Switches.Drop(NetworkConstant.joinGame, ann.Id, Server.Switches.Always);
        bo.Having(1000).OpenRoomCodes();
        bo.JoinRoom(code);
        ann.Click("BtnResume", 60);
        ann.Until(() => ann.Table != null);
    }

    [Fact]
    public void A_code_that_leads_nowhere_says_why_and_can_be_tried_again()
    {
        using var world = new World(out var ann, out var bo);
        var code = MakeRoom(ann);
        // The owner gives the room up, which turns a code that was good a moment ago into an
        // expired one.
        ann.Back();
        ann.Click("BtnYes");
        ann.UntilPanel(Panel.NewLobby);
        bo.OpenRoomCodes();
        (string Code, string Toast)[] tries =
        [
            ("", "Please, enter private room code!"),
            ("123456", "Please, recheck your room code!"),
            (code, Constant.msgOnToastInvalidOrExpired),
            ("123456789", "Please, recheck your room code!"),
            (code, Constant.msgOnToastInvalidOrExpired),
        ];
        foreach (var (typed, toast) in tries)
        {
            bo.JoinRoom(typed);
            bo.UntilToast(toast);
        }
        // Seven digits are the form of a lounge code, and Bo hasn't entered the lounge here, so he
        // is asked to log in.
        bo.JoinRoom("1234567");
        bo.See("LoginRequiredScreen");
    }

    [Fact]
    public void Who_cannot_pay_sees_what_is_missing_and_a_room_ends_with_the_game_of_its_owner()
    {
        using var world = new World(out var ann, out var bo);
        var code = MakeRoom(ann.Having(1000));
        // Ten coins short of the stake, so the amount shown as missing must be 10.
        bo.Having((int)ann.Hub.onlineLobbyAmt - 10).OpenRoomCodes();
        bo.Profile.bankrupt = 2;
        bo.JoinRoom(code);
        bo.UntilPanel(Panel.PanelNotEnoughCoin);
        Assert.Equal(10, bo.Hub.requiredAmtOnLobbyJoin);

        // Starting the owner's game anew ends her room, though she comes back online.
        ann.Restart();
        ann.UntilOnline();
        ann.Wait(2);
        bo.Having(1000).OpenRoomCodes();
        bo.JoinRoom(code);
        bo.UntilToast(Constant.msgOnToastInvalidOrExpired);
        // The room never led to a table, so neither of the two may have paid.
        Assert.Equal((1000, 1000), (ann.Player.Coins, bo.Player.Coins));
    }

    [Fact]
    public void A_code_of_the_lounge_leads_to_its_table_as_soon_as_the_microphone_is_allowed()
    {
        using var world = new World(out var ann, out var bo);
        foreach (var game in (TestGame[])[ann, bo]) game.EnterLounge();
        // Ann's answer is settled beforehand, which leaves Bo as the one who is asked for the
        // microphone.
        ann.Hub.microphone = MicrophoneAnswer.Granted;
        var code = MakeRoom(ann, "VipButton");
        Assert.Equal(7, code.Length);
        bo.OpenRoomCodes();
        bo.JoinRoom(code);
        bo.Click("BtnOk");
        bo.Click("BtnAllow");
        world.UntilTurn(ann, bo);
        world.Until(() => ann.Headset.IsRecording && bo.Headset.IsRecording);
    }

    [Theory]
    [InlineData("1v1Button")]
    [InlineData("2v2Button")]
    public void A_room_that_is_ready_too_late_calls_nobody_back_and_gives_way_to_the_next(string mode)
    {
        using var world = new World(out var ann, out var bo);
        // A room for two is held up at its creation, a room for four at the message that seats its
        // owner.
        world.Switches.Delay(mode == "1v1Button" ? "createRoom" : NetworkConstant.joinGame, 8, ann.Id);
        AskForRoom(ann.Having(1000, level: 30), mode);
        ann.Back();
        ann.UntilPanel(Panel.MainMenuScreen);
        ann.OpenLobby();
        // Longer than the delay of 8, so the late answer arrives while Ann stands in the ordinary
        // lobby. It mustn't change her panel or her kind of game.
        ann.Wait(20);
        Assert.Equal((Panel.NewLobby, OMPGameType.Global), (ann.MenuPanel, ann.Hub.ompGameType));
        Assert.Null(Tidiness.OfAccount(world, ann));

        ann.Back();
        ann.UntilPanel(Panel.Online1v1SelectModePanel);
        ann.Back();
        ann.UntilPanel(Panel.MainMenuScreen);
        // Now a second room follows while the first is still under way. The code Bo gets belongs
        // to the second, and the wait of 10 lets the first one's answer come in before he joins.
        world.Switches.Delay("createRoom", 8, ann.Id);
        AskForRoom(ann, "1v1Button");
        ann.Back();
        ann.UntilPanel(Panel.MainMenuScreen);
        var code = MakeRoom(ann);
        ann.Wait(10);
        bo.Having(1000).OpenRoomCodes();
        bo.JoinRoom(code);
        world.UntilTurn(ann, bo);
    }

    [Fact]
    public void A_seat_among_four_that_comes_too_late_calls_nobody_out_of_his_search()
    {
        using var world = new World(out var ann, out var bo);
        var code = MakeRoom(ann, "2v2Button");
        bo.Having(1000).OpenRoomCodes();
        foreach (var delay in (double[])[0, 6]) world.Switches.Delay("joinRoom", delay, bo.Id); // on the first line, and on the teams'
        bo.JoinRoom(code);
        // Shorter than the delay of 6, so Bo leaves while his seat is still being given.
        bo.Wait(2);
        bo.Back();
        bo.UntilPanel(Panel.MainMenuScreen);
        bo.BeginSearch();
        world.Until(() => bo.Table != null, 20);
        // The table must come from his own search. The seat in the private room would have left
        // another kind of game here.
        Assert.Equal(OMPGameType.Global, bo.Hub.ompGameType);
    }

    [Fact]
    public void The_owner_can_minimise_his_window_to_pass_the_code_on()
    {
        using var world = new World(out var ann, out var bo);
        var code = MakeRoom(ann.Having(1000));
        ann.Minimised = true;
        bo.Having(1000).OpenRoomCodes();
        bo.JoinRoom(code);
        // The call at the window is all a minimised player notices, so it has to come without his
        // doing anything.
        world.Until(() => ann.App.Calls == "Opponent found", 20);
        world.Until(() => ann.Table != null && bo.Table != null);
    }

    [Theory]
    [InlineData("1v1Button")]
    [InlineData("2v2Button")]
    public void An_owner_with_fewer_coins_than_his_game_thinks_sees_what_is_missing(string mode)
    {
        using var world = new World(out var ann);
        ann.Having(1000);
        AskForRoom(ann, mode, () =>
        {
            // The server's count is set to 10 behind the game's back: with 1000 coins the payment
            // is -990. It happens after the lobby has opened, so the game still believes it can
            // pay.
            ann.Change(player => player.Pay("test", 10 - player.Coins));
            ann.Profile.bankrupt = 2;
        });
        ann.UntilPanel(Panel.PanelNotEnoughCoin);
        // The refusal also has to correct the game's own count to 10.
        Assert.Equal((ann.Hub.onlineLobbyAmt - 10, 10), (ann.Hub.requiredAmtOnLobbyJoin, ann.Profile.coins));
    }

    /// <summary>
    /// Returns the code as text, without the words before it, whatever its length. The searching
    /// panel must be open first, since the code is read from there.
    /// </summary>
    static string MakeRoom(TestGame owner, string mode = "1v1Button")
    {
        AskForRoom(owner, mode);
        owner.UntilPanel(Panel.SearchingPlayerPannel);
        return owner.Read("TextRoomCode")["Room code ".Length..];
    }

    /// <summary>
    /// The step in before runs with the lobby already open and the play button not yet tapped, the
    /// last moment to change what the game relies on.
    /// </summary>
    static void AskForRoom(TestGame owner, string mode, Action? before = null)
    {
        owner.OpenRoomCodes();
        owner.Click("BtnCreate");
        owner.UntilPanel(Panel.OnlineSelectModePanel);
        owner.Click(mode);
        owner.UntilPanel(Panel.NewLobby);
        before?.Invoke();
        owner.Tap(owner.Card.btnPlay);
    }
}
