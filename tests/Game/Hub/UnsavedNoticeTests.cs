/*
 * Checks that a player learns when his settings can't be saved, whether from the start or later in
 * the game. Each test gives the stage its own Settings on a prepared folder and looks for the
 * notice on the screen.
 */
using Microsoft.Data.Sqlite;

namespace Strivane.Game.Tests;

public class UnsavedNoticeTests
{
    [Fact]
    public void A_player_whose_folder_can_not_be_written_is_told_once()
    {
        var log = new Log();
        // A folder can't be made beneath a file, so saving fails here whatever rights the user
        // has.
        var underAFile = Path.Combine(typeof(UnsavedNoticeTests).Assembly.Location, "data");
        using var stage = new TestStage(GameServices.Start, parts: new() { Log = log, Settings = new(underAFile, [], log) });
        stage.Until(() => stage.Says("can't be saved"), seconds: 3);

        // Another toast takes the notice's place. The next failed write must neither bring it back
        // nor log a second trouble.
        stage.App.Do(() => GameManager.Instance.toastMsg.ShowToast("Something else"));
        stage.App.Settings.Set("more", 1);
        stage.Wait(1.5f);
        Assert.True(stage.Says("Something else"));
        Assert.Single(log.Lines, Log.IsTrouble);
    }

    [Fact]
    public void A_player_whose_disk_fills_during_the_game_is_told_as_well()
    {
        var folder = Directory.CreateTempSubdirectory("strivane-full").FullName;
        using (var stage = new TestStage(GameServices.Start, parts: new() { Settings = new(folder, [], new Log()) }))
        {
            stage.Wait(3);
            Assert.False(stage.Says("can't be saved"));
            using (var disk = new SqliteConnection($"Data Source={Path.Combine(folder, "settings.db")};Pooling=False"))
            {
                disk.Open();
                using var filling = disk.CreateCommand();
                // The trigger makes each insert fail while the database still opens, much as a
                // full disk would. Pooling is off so that no connection keeps the file when the
                // folder is deleted.
                filling.CommandText = "CREATE TRIGGER filled BEFORE INSERT ON settings BEGIN SELECT RAISE(ABORT, 'disk is full'); END";
                filling.ExecuteNonQuery();
            }
            stage.App.Settings.Set("more", 1);
            stage.Until(() => stage.Says("can't be saved"), seconds: 3);
        }
        Directory.Delete(folder, recursive: true);
    }
}
