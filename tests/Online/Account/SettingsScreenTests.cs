/*
 * Works the settings screen: the switches, the mail to the support, the sharing of contact details
 * and the Apple buttons. The tests act through the rows and then read where the effect lands, in
 * the stored settings, the opened links or the server's player. Some rows depend on the device, so
 * a test supplies a motor or calls SetUIForIOS before it expects them.
 */
namespace Strivane.Game.Tests;

public class SettingsScreenTests
{
    [Fact]
    public void The_switches_begin_on_and_are_kept()
    {
        using var world = new World(out var ann);
        string[] rows = ["Music", "Sound", "Vibration", "Chat"];
        string[] keys = [Constant.keyMusic, Constant.keySound, Constant.prefasVibration, Constant.keySettingChat];
        bool IsOn(string row) => ((Kit.SwitchRow)ann.See($"Play/Rows/{row}")).Switch.On;
        ann.Click("btn_Settings");
        ann.See("Play/Rows/Music");
        // The vibration row is missing until the app has a motor. The motor does not outlast a
        // restart and is supplied again below.
        Assert.Null(ann.Shown("Play/Rows/Vibration"));
        ann.App.Motor = static _ => { };
        Assert.All(rows, row => Assert.True(IsOn(row)));

        Array.ForEach(rows, ann.Setting);
        ann.Restart();
        ann.App.Motor = static _ => { };
        ann.Click("btn_Settings");

        Assert.All(rows, row => Assert.False(IsOn(row)));
        // The fallback is 1, so a key that was never stored would read as on and fail; the 0 must
        // really be there.
        Assert.All(keys, key => Assert.Equal(0, ann.App.Settings.GetInt(key, 1)));
    }

    [Fact]
    public void The_mail_to_the_support_is_escaped_and_holds_no_key_to_the_account()
    {
        using var world = new World(out var ann);
        ann.Setting("Support");
        ann.UntilToast("Support has no email address yet.");

        var link = ann.App.Links.Opened[0];
        // A raw space, ampersand or line break would cut the text short or begin another field of
        // the mail, so none may appear unescaped.
        Assert.Matches(@"^mailto:[\w.@]+\?subject=Strivane%20v[^ &]+&body=[^ &\n]+$", link);
        Assert.Contains($"\nPlayer ID     : {ann.Id}\n", Uri.UnescapeDataString(link));
        Assert.DoesNotContain(ann.Do(() => SessionManager.Instance.UniqueIdentifire), link);
    }

    [Fact]
    public void Contact_details_are_asked_for_once_and_sent_only_when_allowed_and_answered()
    {
        using var world = new World(out var ann);
        var device = ann.App.Get<LocalContacts>();
        ann.Setting("Contacts");
        ann.Click("BtnDeny");
        ann.UntilToast("Chat permission denied");
        // A refusal is stored as 2 and consent as 1. After a refusal the question comes again;
        // after consent it does not, which is why the third try below has no button to press.
        Assert.Equal(2, ann.App.Settings.GetInt("Permission"));

        device.Outcome = Outcome.NoAnswer;
        ann.Setting("Contacts");
        ann.Click("BtnAllow");
        // Outlasts a device that stays silent. The consent is kept, but nothing goes to the
        // server.
        ann.Wait(13);
        Assert.Equal((1, 0), (ann.App.Settings.GetInt("Permission"), world.Asked("/meta_data")));

        device.Outcome = Outcome.Success;
        device.Email = """{"email":["a@example.org","b@example.org"]}""";
        ann.Setting("Contacts");
        ann.Until(() => ann.Player.CanChat == 1);
        // Several addresses are joined with a comma, and a device that names no phone number
        // leaves that field empty.
        Assert.Equal(("a@example.org,b@example.org", ""), (ann.Player.MailAddr, ann.Player.PhNumber));
    }

    [Fact]
    public void Where_the_settings_offer_Apple_it_has_a_way_out_too()
    {
        using var world = new World(out var ann);
        ann.Click("btn_Settings");
        ann.See("GoogleLoginButton");
        Assert.Null(ann.Shown("AppleLoginButton"));

        // Plays a device that supports signing in with Apple; by default the button is hidden.
        ann.Do(() => SettingsPanel.Instance!.SetUIForIOS(isAppleSignInSupported: true));
        ann.Ask(LoginType.Apple, "Mirabai").SignedIn(LoginType.Apple).Click("AppleLogOutButton");

        ann.See("SelectLoginScreen");
    }
}
