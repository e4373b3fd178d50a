namespace Strivane.Game.Tests;

/// <summary>The wins after which the menu asks for a rating. They count where a match ends, and not where its result is drawn.</summary>
public class WinTests
{
    [Theory]
    [InlineData("result-won")]
    [InlineData("result-two")]
    [InlineData("online-result-won")]
    [InlineData("team-result")]
    [InlineData("older-won")]
    [InlineData("older-online-won")]
    public void A_win_counts_once_whether_its_result_is_shown_never_or_twice(string preview)
    {
        using var stage = (Gallery.Previews.Single(match => match.Name == preview) with { After = 0 }).Play();
        stage.Until(() => Wins() > 0 || Result() != null, 15);
        Assert.Equal((1, null), (Wins(), Result()));
        stage.Until(() => Result() != null, 10);
        var result = Result()!;
        stage.App.Do(() => result.Active = false);
        stage.Step();
        stage.App.Do(() => result.Active = true);
        stage.Wait(1);
        Assert.Equal(1, Wins());

        int Wins() => stage.App.Settings.GetInt(Constant.prefasWinCounter);
        ResultView? Result() => stage.App.Root.All().OfType<ResultView>().FirstOrDefault(view => view.Visible);
    }
}
