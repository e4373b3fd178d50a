namespace Strivane.Game.Tests;

public class UnsavedNoticeTests
{
    [Fact]
    public void A_player_whose_folder_can_not_be_written_is_told_once()
    {
        var log = new Log();
        var underAFile = Path.Combine(typeof(UnsavedNoticeTests).Assembly.Location, "data");
        using var stage = new TestStage(GameServices.Start, parts: new() { Log = log, Settings = new(underAFile, [], log) });
        stage.Until(() => stage.Says("can't be saved"), seconds: 3);

        stage.App.Do(() => GameManager.Instance.toastMsg.ShowToast("Something else"));
        stage.App.Settings.Set("more", 1);
        stage.Wait(1.5f);
        Assert.True(stage.Says("Something else"));
        Assert.Single(log.Lines, Log.IsTrouble);
    }
}
