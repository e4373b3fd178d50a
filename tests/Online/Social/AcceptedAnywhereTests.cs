/*
 * Checks that a player who accepts a challenge from some panel, and then doesn't get to play,
 * returns to that panel with the same way back to the main screen. WaysBack records that way by
 * pressing the back key until the main screen is reached. This uses the way up, so each test walks
 * it twice with Go: once to record it, and once more before the challenge. Afterwards the way is
 * recorded again and both records must be equal.
 */
using static Strivane.Game.Tests.ChallengeSteps;
using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

/// <summary>A challenge may be accepted anywhere. If nothing comes of it, all is as if the player had never left.</summary>
public class AcceptedAnywhereTests
{
    [Theory]
    [InlineData(Panel.NewLobby, "Btn1v1", "BtnInfo")]
    [InlineData(Panel.NewLobby, "Btn2v2")]
    [InlineData(Panel.GameTypePannel, "BtnVsComputer", "BtnInfo")]
    [InlineData(Panel.EnterNamePannel, "BtnPassPlay")]
    [InlineData(Panel.ChallengeModeScreen, "BtnChallenge")]
    [InlineData(Panel.SandboxModeSelectPanel, "BtnSB", "btnHelp")]
    [InlineData(Panel.SettingsPanel, "btn_Settings", "Language")]
    [InlineData(Panel.InfoPanel, "btn_Settings", "Rules")]
    [InlineData(Panel.StatsPanel, "PlayerProfile")]
    [InlineData(Panel.Store, "BtnStore")]
    [InlineData(Panel.PanelEvent, "BtnMoreGames")]
    [InlineData(Panel.PanelEquipment, "BtnShare")]
    [InlineData(Panel.PVPChallengePanel, "BtnPVP")]
    [InlineData(Panel.OtherPlayerStats, "BtnPVP", "ImgTopButtons/BtnGame", "GameCell")]
    [InlineData(Panel.PanelPrivateRoomCode, "BtnPVP", "BtnConnect")]
    [InlineData(Panel.OnlineSelectModePanel, "BtnPVP", "ImgTopButtons/BtnGame", "GameCell/BtnChallenge", "InfoBtn")]
    public void Who_stops_waiting_is_back_where_he_was_and_goes_on_from_there(Panel panel, params string[] taps)
    {
        using var world = new World(out var ann, out var bo);
        ann.Befriend(world, bo);
        // 250 coins are enough for the challenge accepted here, but not for the one with "3" in
        // the next test.
        bo.Having(250, level: 30);
        Go(bo, panel, taps);
        var ways = WaysBack(bo, panel);

        // Recording the way has led back to the main screen, so the panel must be opened again.
        Go(bo, panel, taps);
        ann.Challenge(bo);
        bo.Click(Accept);
        bo.Click("Cancel/ImgBackBg/BtnBack"); // nothing covers the search
        bo.Click("BtnYes");
        Assert.Equal(ways, WaysBack(bo, panel));
    }

    [Theory]
    [InlineData(Panel.NewLobby, "Btn1v1")]
    [InlineData(Panel.InfoPanel, "btn_Settings", "Rules")]
    [InlineData(Panel.OtherPlayerStats, "BtnPVP", "ImgTopButtons/BtnGame", "GameCell")]
    public void Who_cannot_pay_is_back_there_after_the_offers_however_often_he_accepts(Panel panel, params string[] taps)
    {
        using var world = new World(out var ann, out var bo, out var cy);
        ann.Befriend(world, bo);
        cy.Befriend(world, bo);
        bo.Having(250, level: 30);
        Go(bo, panel, taps);
        var ways = WaysBack(bo, panel);

        Go(bo, panel, taps);
        // The second challenge is accepted while the offers from the first are still open. That
        // panel must not be taken for the place to return to.
        foreach (var friend in (TestGame[])[ann, cy])
        {
            friend.Challenge(bo, "3");
            bo.Click(Accept);
            bo.UntilPanel(Panel.PanelNotEnoughCoin);
        }
        // One tap has to lead past both refusals to the panel where the player was.
        bo.Click("PanelNotEnoughCoin/Panel/Body/Buttons/BtnBack");
        Assert.Equal(ways, WaysBack(bo, panel));
    }

    static void Go(TestGame game, Panel panel, string[] taps)
    {
        foreach (var tap in taps) game.Click(tap);
        game.UntilPanel(panel);
    }

    /// <summary>The panels through which the back key leads to the main screen, each with what would be played there.</summary>
    static string WaysBack(TestGame game, Panel from)
    {
        game.UntilPanel(from);
        List<string> seen = [];
        // Eight presses at most, so that a panel the back key can't leave makes the comparison
        // fail instead of hanging the test.
        for (var presses = 0; presses < 8 && game.MenuPanel != Panel.MainMenuScreen; presses++)
        {
            // The game types are noted as well: the right panel with the wrong type left over
            // would start another game than before.
            seen.Add($"{game.MenuPanel} {game.Hub.ompGameType} {game.Hub.gameMode} {game.Hub.gameType}");
            game.Back();
            game.Wait(1);
        }
        // A step seen twice counts once, at its first place; the order of the others is kept.
        return string.Join(" < ", seen.Distinct());
    }
}
