namespace Strivane.Game.Tests;

/// <summary>What a player does on the screens of the account.</summary>
public static class AccountSteps
{
    public const string Word = "marigold";

    extension(TestGame game)
    {
        /// <summary>From the sign-in screen into the menu.</summary>
        public TestGame AsGuest()
        {
            game.Click("PlayAsGuestButton");
            game.Click("DoneButton");
            return game.SignedIn(LoginType.GuestLogin);
        }

        /// <summary>Taps a provider's button, wherever that is shown, and answers the dialog.</summary>
        public TestGame Ask(LoginType provider, string name, string word = Word)
        {
            game.Click(provider == LoginType.Facebook ? "FbLoginButton" : $"{provider}LoginButton");
            return game.Answer(name, word);
        }

        /// <summary>Signs in at the provider's dialog.</summary>
        public TestGame Answer(string name, string word = Word)
        {
            game.Write("ProviderDialog/Frame/DialogBox/Body/NameGroup/Name/Field", name);
            game.Write("Word/Field", word);
            game.Click("BtnSignIn");
            return game;
        }

        /// <summary>Steps until the server has agreed, has told the profile, and the line stands.</summary>
        public TestGame SignedIn(LoginType login)
        {
            game.Until(() => game.Profile.loginType == login && game.IsConnected && SessionManager.Instance._GetProfileLoaded
                && GameProperties.AuthToken.GetValue() != "", failure: $"There was no login by {login}");
            game.Wait(0.5f);
            return game;
        }

        /// <summary>Apple is offered by the gate alone.</summary>
        public TestGame With(LoginType provider, string name, string word = Word)
        {
            if (provider == LoginType.Apple) game.AsGuest().OpenGate();
            return game.Ask(provider, name, word).SignedIn(provider);
        }

        /// <summary>Opens the gate as a feature does; the list gets what that is told.</summary>
        public List<bool> OpenGate()
        {
            var told = new List<bool>();
            game.Do(() =>
            {
                GameManager.Instance.onLogingComplete.Add(game.App.Root, told.Add);
                PopupPriority.Instance!.AddPriorityState(100, PriorityPanelState.LoginRequiredScreen);
            });
            game.See("LoginRequiredScreen");
            return told;
        }

        public void OpenProfile()
        {
            game.Click("ProfileIcon");
            game.Click("BtnEdit");
        }

        /// <summary>Scrolls the settings to a row, and taps it.</summary>
        public void Setting(string row)
        {
            if (game.Shown("SettingsPanel") == null) game.Click("btn_Settings");
            var list = game.See("SettingsPanel").FindDown<ScrollView>()!;
            var node = list.All().First(node => node.Visible && node.Name == row);
            game.Do(() => list.Offset += game.Middle(list).Y - game.Middle(node).Y);
            game.Click(node.Path);
        }

        public void Write(string field, string text)
        {
            game.Click(field);
            game.Step();
            game.App.Input.Press(Key.A, control: true);
            game.Type(text);
        }

        public void UntilToast(string text) =>
            game.Until(() => GameManager.Instance.toastMsg.Text == Phrase.Say(text), failure: $"Nobody said \"{text}\"");

        /// <summary>The keys of all reports so far.</summary>
        public string Reported => string.Join('\n', ((LocalAnalytics)game.App.Get<FirebaseManager>().Service).Events);
    }
}
