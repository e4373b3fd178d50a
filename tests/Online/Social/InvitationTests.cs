/*
 * Plays whole games against a test world and checks what leaves them when a player tells others: a
 * text on the clipboard, a reward on both sides, a link that is opened. A test puts its own
 * delegate in place of the clipboard writer before the step that shares, since the text can be
 * caught only there. World.Switches refuses, loses or replaces answers of the server and has to be
 * set before the request it is meant for. Answers come later than the click, so the tests wait
 * with Until, and use a fixed Wait where nothing is expected to happen.
 */
using System.Text.RegularExpressions;

namespace Strivane.Game.Tests;

/// <summary>Telling others of the game: by a link that pays both, by a picture, by stars.</summary>
public sealed class InvitationTests
{
    [Fact]
    public void A_link_pays_both_once_when_the_friend_has_played()
    {
        using var world = new World();
        var ann = world.Start().With(LoginType.Google, "Annika Rao");
        var shared = "";
        ann.App.Input.WriteClipboard = text => shared = text;
        ann.Click("BtnStore");
        ann.Click("BtnRefer");
        ann.Click("BtnShareLink");
        ann.Until(() => shared != "");
        Assert.Contains("refer_share_button_IAP_store_screen", ann.Reported);
        ann.Back();
        ann.Click("BtnHome");

        world.Switches.Answer("/link/*", 429); // the server has no room at first
        // The link is what stands between "--link " and the end of that line, so the text "--join
        // A --link B" followed by a line break gives B. Bo's game starts with it as if he had
        // pasted the command.
        var bo = world.Start(parts: new() { Link = shared.Split("--link ")[1].Split('\n')[0] });
        bo.Until(() => CReferralManager.instance!.friendName == "Annika Rao");
        bo.AsGuest();
        // The finished match is posted straight to the server, without a game being played. It is
        // a lost one, so the reward can't depend on winning.
        bo.Bare().Post("/ftueMatchComplete", new { isWin = 0 });
        // Each side claims in turn, and each must read the other's name. "Reciver" is spelled as
        // the view spells it.
        foreach (var (game, view, words) in new[] { (ann, "Sender", bo.Profile.s_name), (bo, "Reciver", "Annika Rao") })
        {
            var before = game.Player.Coins;
            game.Restart();
            Assert.Contains(words, game.Read($"Text/{view}"));

            // The first answer is lost: the reward is offered again, and paid no second time.
            world.Switches.DropAnswer("/referral/claim", game.Id);
            game.Click("BtnClaim");
            game.UntilToast(Constant.msgOnToastSomethingwentWrong);
            world.Mend();
            // The popup is asked for once more, now that the answers arrive again. The claim is
            // still on offer because the game never heard that it went through.
            game.Do(() => CReferralManager.instance!.CheckForReferalPopup());
            game.See("BtnClaim");
            game.Wait(0.5f);
            // The popup is left without a second click on the claim, and the game's own count must
            // still arrive at the 500 more.
            game.Back();
            game.Until(() => game.Profile.coins == before + 500);

            game.Restart();
            game.UntilOnline();
            game.Wait(1);
            // A reward paid twice would show here as before + 1000. The second of waiting above
            // gives a late popup time to appear.
            Assert.Equal((null, before + 500), (game.Shown("BtnClaim"), game.Player.Coins));
        }
    }

    [Fact]
    public void A_reward_that_comes_during_a_search_waits_for_the_main_screen()
    {
        using var world = new World(out var ann);
        ann.Change(player => player.ReferralRewards.Add(new("dev", 500, new(player.Id, player.Name), new("dev", "Dev"))));
        ann.BeginSearch();
        ann.Do(() => CReferralManager.instance!.GetReferralListFromServer());
        // Without this wait the check could pass merely because the list hadn't arrived yet.
        ann.Wait(2);
        Assert.Null(ann.Shown("BtnClaim"));
        // The way out of the search leads through the lobby and the choice of mode, and the claim
        // is clicked only after the last step back.
        ann.Click("BtnBack");
        ann.UntilPanel(MainMenuUIPanelState.NewLobby);
        ann.Back();
        ann.UntilPanel(MainMenuUIPanelState.Online1v1SelectModePanel);
        ann.Back();
        ann.Click("BtnClaim");
        ann.Until(() => ann.Player.ReferralRewards.Count == 0);
    }

    [Fact]
    public void Whatever_invites_copies_the_same_text()
    {
        using var world = new World(out var ann);
        var copied = new List<string>();
        // The code in a link can differ from one copy to the next, so it is replaced by a fixed
        // word before the texts are compared.
        ann.App.Input.WriteClipboard = text => copied.Add(Regex.Replace(text, "/link/[0-9a-f]+", "/link/CODE"));
        Action[] ways =
        [
            static () => ButtonHandler.Instance!.BTN_AllShare(),
            static () => CReferralManager.InviteNormalFriend(""),
            static () => PVPChallengePanel.OnClickWAInvite(),
            static () => FacebookHandler.GetInstance()!.SendFBAppRequestToAppUsers(),
        ];
        foreach (var (i, way) in ways.Index())
        {
            ann.Do(way);
            // The next way starts only after this one has copied: for i = 0 it waits for one text,
            // for i = 1 for two. Otherwise a way that copies nothing could hide behind its
            // neighbour.
            ann.Until(() => copied.Count > i);
        }
        var text = Assert.Single(copied.Distinct());
        Assert.Contains("\n./Strivane --join 192.168.1.20:3000 --link http://192.168.1.20:3000/link/CODE\n", text);
    }

    [Theory]
    [InlineData("https://host.example", "http://127.0.0.1:3000/link/a1?;x#;x", "https://host.example --link https://host.example/link/a1")]
    [InlineData("http://[fd00::20]:3000", "https://else.example/link/a1", "\"[fd00::20]:3000\" --link \"http://[fd00::20]:3000/link/a1\"")]
    [InlineData("http://127.0.0.1:3000", "http://;x@10.0.0.5:80/link/a1?;x", "10.0.0.5:80 --link http://10.0.0.5/link/a1")]
    [InlineData("http://127.0.0.1:1", "http://[fd00::5%;x]:3/link/a1", "\"[fd00::5]:3\" --link \"http://[fd00::5]:3/link/a1\"")]
    [InlineData("http://127.0.0.1:3000", "http://else.example:80/link/a1")]
    [InlineData("http://127.0.0.1:3000", "http://10.0.0.5:3000/link/a1;x")]
    [InlineData("http://10.0.0.5:3000", "http://10.0.0.5:3000/link/$(x)")]
    public void Of_a_servers_answer_only_a_code_gets_into_a_terminal(string joined, string told, string? way = null)
    {
        using var world = new World();
        var ann = world.Start(parts: new() { Server = () => joined }).With(LoginType.Google, "Annika");
        var text = "";
        ann.App.Input.WriteClipboard = copied => text = copied;
        world.Switches.Answer("/link/shorten", 200, $$"""{ "s": 200, "d": { "link": "{{told}}" } }""");
        ann.Do(() => CReferralManager.InviteNormalFriend(""));
        // A fixed wait, because some rows expect that nothing is ever copied and there is no event
        // to wait for.
        ann.Wait(1);
        if (way == null) Assert.Equal("", text);
        else Assert.Contains($"\n./Strivane --join {way}\n", text);
    }

    [Fact]
    public void A_guest_signs_in_to_invite_and_a_link_that_cant_be_made_shares_nothing()
    {
        using var world = new World(out var ann);
        // This writer stays in place for both halves of the test, so a copy at any moment fails
        // it.
        ann.App.Input.WriteClipboard = static _ => Assert.Fail("Something was shared");
        ann.App.Get<LocalDynamicLinks>().Outcome = Outcome.Refusal;
        ann.Click("BtnStore");
        ann.Click("BtnRefer");
        ann.Ask(LoginType.Google, "Annika").SignedIn(LoginType.Google);
        ann.Click("BtnShareLink");
        ann.UntilToast("Something went wrong!");
        // The loading screen must be gone after the refusal, or the player couldn't try again.
        Assert.False(ann.Do(() => LoadingHandler.Instance.IsScreenOpen()));

        // Nor is anything copied that would lead a friend to his own machine.
        ann.App.Get<LocalDynamicLinks>().Outcome = Outcome.Success;
        world.NetworkAddress = null;
        ann.Click("BtnShareLink");
        // With no network address to put into a link, the player reads the command that opens his
        // server to others.
        Assert.Equal("./play --listen 0.0.0.0", ann.Read("TxtCommand"));
        ann.Click("BtnOk");
    }

    /// <summary>
    /// The rows fix the edge cases: of two equal keys the first value stays (A1, not B2), a plus
    /// sign isn't turned into a space, a value ends at a second equals sign, a key without one gets
    /// an empty value, and a text without a question mark is read as a query from its start.
    /// </summary>
    [Theory]
    [InlineData("https://a.example/referral?referralCode=A1&refName=Mi+ra&referralCode=B2", "referralCode:A1 refName:Mi+ra")]
    [InlineData("a=1=2&b", "a:1 b:")]
    [InlineData("x?", "")]
    public void A_query_is_read_as_it_stands(string link, string read) =>
        Assert.Equal(read, string.Join(' ', CReferralManager.GetQueryParameters(link).Select(pair => $"{pair.Key}:{pair.Value}")));

    [Theory]
    [InlineData(4, Constant.urlAndroidStoreStrivane)]
    [InlineData(3, "ANDROID Feedback | Annika |  3 Stars&body=Device ID")]
    public void The_stars_decide_between_the_store_and_a_mail(int stars, string opened)
    {
        using var world = new World(out var ann);
        ann.Setting("Rate");
        // Nothing can be sent before a star is chosen, and merely opening the window doesn't count
        // as having rated.
        Assert.False(((Button)ann.See("BtnSubmit")).Interactable);
        Assert.Equal(0, ann.App.Settings.GetInt(Constant.prefasRatingShown));
        ann.Click("Star5");
        // The last star clicked counts. With 3 after 5 the mail must open, not the store.
        ann.Click($"Star{stars}");
        ann.Click("BtnSubmit");
        Assert.Contains(opened, Uri.UnescapeDataString(Assert.Single(ann.App.Links.Opened)));
        ann.See("SettingsPanel");
    }
}
