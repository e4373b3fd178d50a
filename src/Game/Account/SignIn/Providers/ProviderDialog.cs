using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// Our own window in place of a provider's. Who first signs in with a name chooses its secret word; our server then asks for it.
/// </summary>
public sealed class ProviderDialog : Dialog
{
    const string CheckPath = "/provider/check";
    const int ShortestWord = 4, LongestWord = 64;

    readonly Provider provider;
    readonly InputField name, word;
    readonly IconButton btnShow;
    readonly PrimaryButton btnSignIn;
    Action<ProviderAccount?>? answer;

    public ProviderDialog(Provider provider, Action<ProviderAccount?> answer) : base("ProviderDialog", "_Sign in")
    {
        this.provider = provider;
        this.answer = answer;
        var about = Window.Body.Add(new Well("About", 0.5f) { IsPassage = true, Place = Place.TopWide(0, 220) });
        about.Add(new Image("Sign") { Picture = provider.Sign, Place = Place.Left(88, 0, 104, 104) });
        about.Add(new Label("Title", Phrase.Of("_In place of {0}", provider.Name))
        { Style = Letter.Rank, Color = Palette.Ivory, Place = Place.Box(172, 24, 620, 52) });
        about.Add(new Label("Text", "_Our own dialog")
        {
            Style = Letter.Caption.Wrapped,
            Color = Palette.Muted,
            Place = Place.Box(172, 76, 624, 124),
        });

        name = AddField("Name", "_Account name", "_Your name", MaterialIconKind.Account);
        word = AddField("Word", "_Secret word", "_Make one up", MaterialIconKind.Key);
        word.Place = Place.Fill(0, 48, 112, 16);
        word.Parent!.Add(btnShow = new IconButton("BtnShow", MaterialIconKind.Eye) { Place = Place.TopRight(-48, -96, 96, 96) });
        PlayerName.Guard(name.Field);
        word.Field.Limit = LongestWord;
        word.Field.Masked = true;

        var btnCancel = new QuietButton("BtnCancel", "_Cancel");
        Window.Body.Add(new ButtonRow(btnCancel, btnSignIn = new PrimaryButton("BtnSignIn", "_Sign in")) { Even = false });
        btnCancel.Clicked.Add(this, Dismiss);
        btnSignIn.Clicked.Add(this, OnClickSignIn);
        btnShow.Clicked.Add(this, OnClickShow);
        name.Field.Submitted.Add(this, _ => App.Input.Focus = word.Field);
        word.Field.Submitted.Add(this, _ => btnSignIn.Click());
    }

    /// <summary>Closes without an account.</summary>
    public void Dismiss() => End(null);

    protected override void OnShow()
    {
        base.OnShow();
        App.Input.Focus = name.Field;
    }

    protected override void OnClickBack() => Dismiss();

    InputField AddField(string node, string title, string hint, Sign sign)
    {
        var group = Window.Body.Add(new Node($"{node}Group") { Place = Place.TopWide(0, 160) });
        group.Add(new Label("Title", title) { Style = Letter.Tapped, Color = Palette.Muted, Place = Place.Box(8, 0, 600, 40) });
        var input = group.Add(new InputField(node, Phrase.Of(hint), sign) { Place = Place.Fill(0, 48, 0, 16) });
        input.Field.Changed.Add(this, _ => input.Error = "");
        return input;
    }

    void OnClickShow()
    {
        word.Field.Masked = !word.Field.Masked;
        btnShow.Sign = word.Field.Masked ? MaterialIconKind.Eye : MaterialIconKind.EyeOff;
    }

    void OnClickSignIn()
    {
        name.Error = PlayerName.Fault(name.Text.Trim());
        word.Error = word.Text.Length < ShortestWord ? PlayerName.TooShort : "";
        if (FocusFault()) return;
        var account = ProviderAccount.Of(provider, name.Text.Trim(), word.Text);
        btnSignIn.Interactable = false;

        // The server knows a token as the login brings it, and Facebook's comes encrypted.
        var token = provider == Provider.Facebook ? EncryptionDecryptionManager.EncryptStr(account.Token, addPading: false) : account.Token;
        new Call(CheckPath)
        {
            Via = Via.Open,
            ["provider"] = provider.Type,
            ["id"] = account.Id,
            ["token"] = token,
            ["s_did"] = SessionManager.Instance.UniqueIdentifire,
        }.Send(this, reply => OnChecked(reply, account));
    }

    void OnChecked(Reply reply, ProviderAccount account)
    {
        btnSignIn.Interactable = true;
        if (reply.Succeeded) End(account);
        else if (reply.Status != NetworkConstant.responceErrorCode) word.Error = "_The server doesn't answer";
        else word.Error = reply.Read<GuestLoginToServer>() is { MustWait: true } ? "_Too many tries" : "_This name has another word";
        if (IsOpen) FocusFault();
    }

    /// <summary>Gives the keys to the first field that is wrong, ready to be written anew; false if none is.</summary>
    bool FocusFault()
    {
        var wrong = Array.Find([name, word], static input => input.Error != "");
        if (wrong == null) return false;
        App.Input.Focus = wrong.Field;
        wrong.Field.Select(0, wrong.Text.Length);
        return true;
    }

    void End(ProviderAccount? account)
    {
        var tell = answer;
        answer = null;
        App.Input.Focus = null;
        Close();
        tell?.Invoke(account);
    }
}
