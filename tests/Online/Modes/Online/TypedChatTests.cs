namespace Strivane.Game.Tests;

/// <summary>Lines of one's own between two games at one table.</summary>
public sealed class TypedChatTests : IDisposable
{
    readonly World world;
    readonly TestGame ann, bo;

    public TypedChatTests()
    {
        world = new(out ann, out bo);
        world.Pair(ann, bo);
        ann.Profile.loginType = LoginType.Google;
        ann.Change(player => player.LoginType = Server.LoginType.Google);
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_typed_line_arrives_filtered_masked_and_plain_and_stays_in_both_histories()
    {
        ann.Click("btnCustomChat");
        ann.Press(Key.Enter);
        ann.Wait(0.5f);
        Assert.Equal((Screens.ScreenGroupChat, false), (ann.Screen, ((Button)ann.See("BtnSend")).Interactable));
        ann.Click("InputCustomMessage/Field");
        ann.Type("<b>Ole\u0301 \U0001F600\u2605BITCHes</b>");
        ann.Click("BtnSend");
        const string line = "<b>Ole ***es</b>";
        Assert.Equal((line, line), (ann.Read("Profile1/Bubble"), bo.Read("Profile2/Bubble")));
        Assert.False(bo.See("Profile2/Bubble").FindDown<Label>()!.Marks);
        Assert.True(ann.Hub.analyticsInGameChat);

        // A guest may read; what comes while he does is added at once.
        bo.Click("btnCustomChat");
        Assert.Equal(($"Annika [{ann.Id}]", line), (bo.Read("OthersMessage/txtName"), bo.Read("OthersMessage/TextBg")));
        Assert.Equal(("Sign in to write", false), (Field(bo).Hint, Field(bo).Interactable));
        bo.See("FbNotification");
        world.Wait(3.1);
        ann.Click("btnCustomChat");
        Assert.Equal(("Annika", ""), (ann.Read("OwnMessage/txtName"), Field(ann).Text));
        ann.Type(new string('w', 150));
        ann.Press(Key.Enter);
        ann.Until(() => ann.Screen == Screens.ScreenGameRunning, 1);
        var messages = bo.See("ChatHistoryScroll").All().Where(node => node.Name == "txtMessage");
        Assert.Equal([line, new('w', 100)], messages.Select(node => ((Label)node).Text));
    }

    [Fact]
    public void A_click_on_another_way_to_talk_opens_that_and_on_the_same_one_only_closes()
    {
        ann.App.Resize(16 / 9f); // where the trays leave the buttons in sight
        ann.Click("btnGift");
        foreach (var (next, opens) in new[]
        {
            ("btnCustomChat", Screens.ScreenGroupChat),
            ("btnChat", Screens.ScreenChatAndEmoji),
            ("btnCustomChat", Screens.ScreenGroupChat),
            ("btnGift", Screens.ScreenGift),
            ("btnCustomChat", Screens.ScreenGroupChat),
            ("btnCustomChat", Screens.ScreenGameRunning),
        })
        {
            ann.Wait(0.5f);
            ann.Tap(ann.See(next));
            ann.Wait(1);
            Assert.Equal(opens, ann.Screen);
        }
    }

    [Fact]
    public void A_line_is_chosen_above_the_buttons_and_opens_none_of_them()
    {
        ann.App.Resize(9 / 16f); // where the tray covers them
        var places = new[] { "btnChat", "btnCustomChat" }.Select(name => ann.Do(() => ann.See(name).CanvasMiddle)).ToArray();
        foreach (var place in places)
        {
            ann.Click("btnChat");
            ann.Wait(0.5f);
            ann.Tap(place);
            ann.Wait(0.5f);
            if (ann.Screen == Screens.ScreenChatAndEmoji) ann.Click("btnClose");
            ann.Wait(5);
            Assert.Equal(Screens.ScreenGameRunning, ann.Screen);
        }
    }

    [Fact]
    public void Who_is_banned_gets_the_reason_and_no_way_to_send_and_without_a_line_nothing_leaves()
    {
        ann.Click("btnCustomChat");
        ann.Type("Hello");
        ann.Wait(0.5f);
        ann.Do(() =>
        {
            ann.Table!.pSocketHandler.pSocket!.Close();
            ann.App.Get<ScreenGroupChat>().OnInputCustomMessage("Hello");
            ann.App.Get<ScreenGroupChat>().OnClickSend();
        });
        ann.Until(() => ann.Says("Connecting to server!"), 1);
        Assert.False(ann.Hub.analyticsInGameChat);

        bo.Do(() => Json.Merge(bo.Profile, """{ "ban": { "paramentType": "3" } }"""));
        bo.Click("btnCustomChat");
        bo.Click("BtnBanInfo");
        bo.See("BanInfo");
        Assert.Equal(("Chat banned!", false), (Field(bo).Hint, Field(bo).Interactable));
        Assert.Equal([null, null], new[] { bo.Shown("BtnSend"), bo.Shown("FbNotification") });
    }

    [Fact]
    public void A_keyboard_on_the_screen_lifts_the_tray_and_its_done_key_sends()
    {
        var keyboard = ann.Do(() => ann.App.Root.Add(new SoftKeyboard()));
        ann.Click("btnCustomChat");
        foreach (var (size, height) in new[] { (800, 1250), (0, 0) })
        {
            keyboard.Size = size;
            ann.Wait(1);
            Assert.Equal(height, ann.See("ScreenGroupChat/Zoomed/ParentObject").Y);
        }
        ann.Type("Hi");
        keyboard.IsDone = true;
        ann.Do(() => ann.App.Input.Focus = null);
        Assert.Equal("Hi", bo.Read("Profile2/Bubble"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_note_on_the_microphone_closes_by_its_button_over_a_lesson_and_leaves_the_match_as_it_is(bool isManual)
    {
        PermissionInfo made = isManual ? new ScreenCustomPermissionInfoManual() : new ScreenCustomPermissionInfo();
        var note = ann.Do(() => ann.App.Root.Add(made));
        ann.Do(() => note.Layer = Layers.Waiting);
        ann.Do(note.EnableFromFtue);
        ann.Click(isManual ? "okayButton" : "denyButton");
        Assert.Equal((false, Screens.ScreenGameRunning), (note.Active, ann.Screen));
    }

    [Fact]
    public void The_bare_field_sends_its_line_once_and_as_it_is()
    {
        ann.Click("btnCustomChat");
        var bare = ann.Do(() => ann.App.Root.Add(new CustomChat(ann.Table!) { Layer = Layers.Waiting }));
        ann.Click("CustomChatMsg/Field");
        ann.Type("Hi \u2605");
        ann.Click("CustomChat/BtnSend");
        ann.Do(bare.OnClickSend);
        Assert.Equal(("Hi \u2605", Screens.ScreenGameRunning), (bo.Read("Profile2/Bubble"), ann.Screen));
        Assert.Equal(0, Assert.Single(bo.Table!.inGameChatHistory.groupChatHistory.chatList).src);
    }

    static TextField Field(TestGame game) => (TextField)game.See("InputCustomMessage/Field");
}
