/*
 * Opens the question about a lost server and checks that each button completes the awaited answer.
 */
namespace Strivane.Game.Tests;

public class ServerLossTests
{
    [Fact]
    public async Task A_lost_server_asks_the_player_and_does_what_he_says()
    {
        using var stage = new TestStage(GameServices.StartPastSignIn);
        var answer = stage.App.ServerLoss.Ask("/somewhere/server.db");
        stage.See("PanelServerLost");
        Assert.Equal("/somewhere/server.db", stage.Read("TxtPlace"));
        stage.Click("BtnRetry");
        // Retry answers false and starting anew answers true; after an answer the question can be
        // asked again.
        Assert.False(await answer);

        answer = stage.App.ServerLoss.Ask("/somewhere/server.db");
        stage.Click("BtnAnew");
        Assert.True(await answer);
    }
}
