/*
 * Plays warnings, bans and blocks through the screens, from the server's fields to the notices a
 * player reads. Set plants the fields in the world's switches, waits for the connection, has the
 * session fetch the profile and asks for a match, which is the moment the notices are due. The
 * tests then press the notices' buttons and compare three things: what is on the screen, what was
 * reported, and what the server now holds for the player. Planted fields stay until they are
 * overwritten, so a later Set adds to the earlier one.
 */
namespace Strivane.Game.Tests;

/// <summary>Warnings and bans, from the server's switch to the notices and back.</summary>
public class SanctionScreenTests
{
    [Fact]
    public void Warnings_come_before_bans_each_is_shown_once_and_a_ban_holds_until_its_end_is_told()
    {
        using var world = new World(out var ann);
        var end = new DateTimeOffset(world.Now.AddDays(3), TimeSpan.Zero).ToUnixTimeSeconds();
        // Each digit stands for one subject: 1 the name, 2 the picture, 3 the chat. So "13" gives
        // two warnings, name and chat, and the ban's "12" gives two bans, name and picture, which
        // makes the four notices awaited below.
        Set(world, ann, ("eStatus", 2), ("eStatusType", "13"), ("ban", new
        {
            type = "12",
            ndays = 3,
            idays = 3,
            nameEndTime = end,
            imageEndTime = end,
            name = "<b>Rude",
        }));

        // Who closes the game at the first notice is told all of them again.
        ann.Until(() => ann.Says("Change your profile name"));
        ann.Wait(1);
        ann.Restart();
        ann.UntilOnline();
        AskForAMatch(ann);

        // A profile that comes meanwhile tells him nothing twice.
        ann.Until(() => ann.Says("Change your profile name"));
        ann.Do(() => SessionManager.Instance.GetProfile());
        ann.Wait(1);
        foreach (var words in (string[])["Change your profile name", "be polite in the chat", "<b>Rude", "PROFILE IMAGE BANNED"])
        {
            ann.Until(() => ann.Says(words), failure: words);
            // Back must not pass a notice over. If it did, the click would land on the following
            // notice and one of the four texts would never be found.
            ann.Back();
            ann.Click("BtnNext");
        }
        ann.See("MainMenuScreen");
        Assert.Contains("banned_popup_Next_button_profile_3", ann.Reported);
        // Reading the notices settles the warning on the server, while the ban stays in force, as
        // the locked name field below shows.
        Assert.Equal((0, ""), (ann.Player.EStatus, ann.Player.EStatusType));

        ann.OpenProfile();
        ann.Click("Avatar3");
        ann.UntilToast("You are banned");
        ann.See("BanText");
        Assert.False(((TextField)ann.See("UserNameInputField/Field")).Interactable);
        ann.Click("DoneButton");

        // Four days carry the clock past the end three days ahead. Set without fields then just
        // fetches the profile anew and asks for a match.
        world.Advance(TimeSpan.FromDays(4));
        Set(world, ann);
        foreach (var words in (string[])["PROFILE NAME BAN REMOVED", "PROFILE PICTURE BAN REMOVED"])
        {
            ann.Until(() => ann.Says(words), failure: words);
            ann.Click("BtnNext");
        }
        // The type and both end times must be back at their defaults; the day counts and the
        // refused name remain.
        ann.Until(() => ann.Player.Ban == new Server.Ban { ndays = 3, idays = 3, name = "<b>Rude" });
    }

    [Fact]
    public void A_warning_leads_to_the_profile_and_a_ban_for_good_to_the_support()
    {
        using var world = new World(out var ann);
        Set(world, ann, ("eStatus", 5), ("eStatusType", "1"), ("ban", new { paramentType = "3" }));
        ann.Click("BtnEditProfile");
        ann.Write("UserNameInputField/Field", "Kinder");
        ann.Click("DoneButton");
        Assert.Contains("cs_popup_action_taken_name", ann.Reported);

        // The new name has settled the warning, so this try brings up the chat ban, which has no
        // end because it stands in paramentType.
        AskForAMatch(ann);
        ann.Click("BtnContactUs");
        Assert.True(ann.Says("PERMANENTLY BANNED"));
        ann.Until(() => ann.App.Links.Opened.Count == 1);
        Assert.Contains("banned_popup_Contact_us_button_chat_permanent", ann.Reported);
    }

    [Theory]
    [InlineData("BtnPVP", "PanelPVP")]
    [InlineData("Btn1v1", "MainMenuScreen")]
    public void Behind_a_notice_wait_the_friends_if_they_were_asked_for(string button, string end)
    {
        using var world = new World(out var ann);
        // Set is no use here: it asks for a match itself, and the button under test has to be what
        // calls up the notice.
        world.Switches.Set(ann.Id, "eStatus", 2);
        world.Switches.Set(ann.Id, "eStatusType", "3");
        ann.Do(() => SessionManager.Instance.GetProfile());
        ann.Wait(2);
        ann.Click(button);
        ann.Click("BtnNext");
        ann.See(end);
        // The second look catches a panel that opens late or closes again.
        ann.Wait(1);
        ann.See(end);
    }

    [Fact]
    public void A_blocked_player_is_told_at_every_try_and_reported_once()
    {
        using var world = new World(out var ann);
        Set(world, ann, ("eStatus", 1), ("eStatusType", "1"));
        ann.Until(() => ann.Says("can't play online"));
        ann.Back();

        // The status 1 planted before still holds, so this is a second try by a blocked player,
        // now with the server's own text.
        Set(world, ann, ("sCustomMessage", "Write to us first."));
        ann.Until(() => ann.Says("Write to us first."));
        Assert.Single(ann.Reported.Split('\n'), line => line.Contains("user_profile_blocked"));
    }

    static void Set(World world, TestGame game, params (string Field, object Value)[] fields)
    {
        foreach (var (field, value) in fields) world.Switches.Set(game.Id, field, value);
        game.Until(() => game.IsConnected);
        game.Do(() => SessionManager.Instance.GetProfile());
        AskForAMatch(game);
    }

    static void AskForAMatch(TestGame game)
    {
        game.See("MainMenuScreen");
        // Gives a profile requested just before time to arrive, since the notices depend on it.
        game.Wait(1.5f);
        game.Do(() => IntroSceneCanvas.GetInstance()!.OnClick1v1());
    }
}
