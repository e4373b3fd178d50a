/*
 * Takes each way out of an account and checks that no token stays behind in memory, in the log or
 * on the disk. Most tests hand their way out as an action to LeavesNoToken, which notes the tokens
 * and their sealed bytes, runs the action and then searches again. Seals reads the stored values
 * from the settings database, and IsOnDisk searches the raw files of the folder. For this the game
 * runs with settings kept in a folder of its own.
 */
using System.Text;
using Microsoft.Data.Sqlite;

namespace Strivane.Game.Tests;

/// <summary>Each way out, played through the screens, in a game that keeps its settings on the disk.</summary>
public sealed class LogoutTests : IDisposable
{
    readonly World world = new();
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly TestGame game;

    /// <summary>
    /// Game and settings share one folder, so a search through it covers what either of them
    /// writes.
    /// </summary>
    public LogoutTests() => game = world.Start(parts: new() { Folder = folder, Settings = new(folder, Constant.SecretKeys, new()) });

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(LoginType.Facebook, "settings", "FbLogOutButton")]
    [InlineData(LoginType.Google, "settings", "GoogleLogoutButton")]
    [InlineData(LoginType.Facebook, "profile", "FbLogOutButton")]
    [InlineData(LoginType.Google, "profile", "GoogleLogoutButton")]
    [InlineData(LoginType.Apple, "profile", "AppleLogOutButton")]
    public void Signing_out_leaves_no_token_and_the_next_guest_nothing_of_the_account(LoginType provider, string way, string button)
    {
        var id = game.With(provider, "Mirabai").Id;
        // Stands for data kept on the machine alone, which signing out has to remove as well.
        game.App.Settings.Set(Constant.sandboxLocalPucks, "{}");
        if (way == "profile") game.OpenProfile();
        else game.Click("btn_Settings");

        LeavesNoToken(() => game.Click(button));

        Assert.False(game.App.Settings.Has(Constant.sandboxLocalPucks));
        // That notice is for a login elsewhere, not for a player who leaves by himself.
        Assert.Null(game.Shown("PanelAutoLogout"));
        game.AsGuest();
        Assert.NotEqual(id, game.Id);
        Assert.Equal(1000, game.Profile.coins);
    }

    [Fact]
    public void A_login_elsewhere_signs_out_with_a_notice_and_the_video_that_runs_pays_nobody_else()
    {
        game.With(LoginType.Google, "Mirabai");
        game.OpenFree("FreeGift");
        game.Until(static () => RewardVideo.IsReady);
        game.Click("Tier1/Card/BtnCollect");
        game.See("Ad_VIDEO");
        // The way out is a second game that signs in to the same account while the video is still
        // running here.
        LeavesNoToken(() => world.Start().With(LoginType.Google, "Mirabai"));
        game.See("PanelAutoLogout");
        game.Until(() => game.Shown("Ad_VIDEO") == null);
        game.Click("BtnOk");
        game.AsGuest().Wait(1);
        // The video ended after the sign-out, so its reward must not be added to the guest's
        // starting 1000.
        Assert.Equal(1000, game.Player.Coins);
    }

    [Fact]
    public void A_token_that_the_server_no_longer_knows_signs_out_without_one()
    {
        game.AsGuest();
        // Both happen in one step on the server, so the game can only reconnect with a token that
        // is already unknown.
        LeavesNoToken(() => world.Server.Do(() =>
        {
            world.Server.Tokens.Withdraw(world.Server.Players[game.Id]);
            game.Cut();
        }));
        Assert.Null(game.Shown("PanelAutoLogout"));
    }

    [Fact]
    public void Facebook_taking_its_permission_back_signs_out_where_the_player_stands_but_a_lost_answer_does_not()
    {
        world.Switches.Drop("/provider/friends", times: Server.Switches.Always);
        game.With(LoginType.Facebook, "Mirabai").Wait(25);
        // The request was made and its answer never came, yet the login stands. Without the count
        // the test would also pass if nothing had been asked.
        Assert.Equal((true, LoginType.Facebook), (world.Asked("/provider/friends") > 0, game.Profile.loginType));

        game.App.Get<LocalFacebook>().Outcome = Outcome.Refusal;
        // Only a refusal by the provider signs out, and the player stays in the main menu instead
        // of being sent to the sign-in screen.
        LeavesNoToken(() => game.Do(game.App.Get<FacebookHandler>().GetMyFBFriendsData), endsOn: "MainMenuScreen");
    }

    [Fact]
    public void A_deleted_guest_is_offered_his_name_again_and_may_write_another()
    {
        var name = game.AsGuest().Profile.s_name;
        game.Setting("BtnDelete");
        game.Click("Buttons/BtnDelete");
        game.Click("PlayAsGuestButton");
        // The field must already hold the name of the deleted guest before anything is written.
        Assert.Equal(name, ((TextField)game.See("UserNameInputField/Field")).Text);

        game.Write("UserNameInputField/Field", "Mirabai");
        game.Click("DoneButton");
        Assert.Equal("Mirabai", game.SignedIn(LoginType.GuestLogin).Player.Name);
    }

    [Fact]
    public void A_deleted_guest_can_come_back_and_keep_the_account()
    {
        var id = game.AsGuest().Id;
        var name = game.Profile.s_name;
        game.Setting("BtnDelete");
        game.See("DeleteAccountPanel");
        game.Back();
        game.Wait(0.5f);
        Assert.Equal((true, false), (game.Shown("SettingsPanel") != null, game.Shown("DeleteAccountPanel") != null));

        // An answer that doesn't come deletes nothing, and the waiting ends.
        world.Switches.Drop("/user/account_delete");
        game.Setting("BtnDelete");
        game.Click("Buttons/BtnDelete");
        game.UntilToast(Constant.msgOnToastSomethingwentWrong);
        Assert.Equal(id, game.Id);
        LeavesNoToken(() => game.Click("Buttons/BtnDelete"));

        // Who closes the question is asked again.
        game.AsGuest();
        LeavesNoToken(() => game.Click("RevokePanel/Ribbon/BtnClose"));
        game.AsGuest();
        Assert.Equal((id, name), (game.Id, game.Profile.s_name));
        world.Switches.Answer("/user/account_revoke", 500);
        game.Click("BtnRevoke");
        game.Wait(1);
        // The failed request leaves the account marked as deleted, so the button can be pressed
        // again.
        Assert.Equal(-1, game.Profile.eStatus);
        game.Click("BtnRevoke");
        game.Click("RevokedConfirmationPanel/Body/Buttons/BtnOk");

        // Goes past the time after which a deleted account is erased. The name is still there, so
        // the deletion was really taken back.
        world.Advance(TimeSpan.FromDays(100));
        Assert.Equal(name, world[id].Name);
    }

    [Theory]
    [InlineData(LoginType.Facebook, "BtnLogOut")]
    [InlineData(LoginType.Google, "RevokePanel/Ribbon/BtnClose")]
    public void Who_comes_back_to_a_deleted_account_can_leave_it_to_be_erased(LoginType provider, string button)
    {
        var id = game.With(provider, "Mirabai").Id;
        game.Setting("BtnDelete");
        LeavesNoToken(() => game.Click("Buttons/BtnDelete"));
        game.With(provider, "Mirabai");

        // Logging out and closing the question both give the account up.
        LeavesNoToken(() => game.Click(button));

        game.AsGuest().Wait(1);
        Assert.Null(game.Shown("PanelAccountDeleted"));
        world.Advance(TimeSpan.FromDays(100));
        // The player is gone from the server, unlike the one who took his deletion back.
        Assert.Null(world.Server.Do(() => world.Server.Players.Find(id)));
    }

    /// <summary>Looks through every byte of the data folder, for the tokens as they are and as they were sealed.</summary>
    void LeavesNoToken(Action wayOut, string endsOn = "SelectLoginScreen")
    {
        // Tokens and seals are noted before the way out, because afterwards there is nothing left
        // to compare with.
        var profile = game.Profile;
        string[] tokens = [profile.s_access_token, profile.fbAccessToken, profile.googleAccessToken, profile.appleAccessToken];
        var seals = Seals();
        // Both stored values must be found now. Otherwise the search after the way out would prove
        // nothing.
        Assert.Equal(2, seals.Count(IsOnDisk));

        wayOut();
        game.Wait(3);
        game.See(endsOn);

        Assert.False(game.IsConnected);
        Assert.Empty(Seals());
        // The rows being gone is not enough: their old bytes may remain in freed pages or side
        // files of the database.
        Assert.DoesNotContain(seals, IsOnDisk);
        // Providers that weren't used have an empty token, and an empty sequence would be found in
        // every file.
        foreach (var token in tokens.Where(static token => token != ""))
        {
            Assert.False(IsOnDisk(Encoding.UTF8.GetBytes(token)));
            Assert.DoesNotContain(token, Json.Write(game.Profile));
            Assert.DoesNotContain(game.App.Log.Lines, line => line.Contains(token));
        }
    }

    // A long value is spread over pages: its beginning stands for it.
    List<byte[]> Seals()
    {
        // Opened read-only beside the running game. Without pooling the file is let go as soon as
        // the connection is disposed.
        using var file = new SqliteConnection($"Data Source={folder}/settings.db;Mode=ReadOnly;Pooling=False");
        file.Open();
        using var command = new SqliteCommand("SELECT value FROM settings WHERE key IN ('AuthToken', 'PlayerDataJson')", file);
        using var rows = command.ExecuteReader();
        var seals = new List<byte[]>();
        while (rows.Read()) seals.Add(((byte[])rows[0])[..28]);
        return seals;
    }

    bool IsOnDisk(byte[] bytes) => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Any(path =>
    {
        // The game still has its files open, so sharing for writing must be allowed or the open
        // could fail.
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var content = new byte[file.Length];
        file.ReadExactly(content);
        return content.AsSpan().IndexOf(bytes) >= 0;
    });
}
