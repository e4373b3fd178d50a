/*
 * Takes a typed line from the field to the match's chat event. When the field loses the focus, its
 * text is copied to customMessage; the send button, Enter and a finished soft keyboard all end in
 * OnClickSend, which masks the text, hands it to the virtual Send and closes the screen. OnShow
 * decides anew at each opening who may type, first by the ban and then by the login. A subclass
 * can override Send and pass Emit a record that names the sender differently.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// Typed chat at an online table. It filters what can be typed, masks abusive words, and stays shut to who may not write.
/// </summary>
public class ScreenGroupChat : TypedChatScreen
{
    public const string ChatAllowedPlaceholder = "_CHAT ALLOWED PLACEHOLDER", ChatNotAllowedPlaceholder = "_CHAT NOT ALLOWED PLACEHOLDER";

    const string Mask = "***";

    /// <summary>What is sent: the text as it stood when the editing ended.</summary>
    protected string customMessage = "";

    readonly OnlineScene game;
    readonly Button btnBanInfo, btnBanInfoCancel;
    SoftKeyboard? keyboard;

    public ScreenGroupChat(OnlineScene game) : base(game, new ChatHistoryPannel(game.inGameChatHistory))
    {
        this.game = game;
        Content.Add(btnBanInfo = new IconButton("BtnBanInfo", MaterialIconKind.InformationOutline));
        btnBanInfoCancel = Cover(new Button("BanInfo"), "_You can't write for now: other players have reported your messages.");
        Field.Check = static (_, _, addedChar) => Validate(addedChar);
        Field.Focused.Add(this, OnFieldFocus);
        Field.Submitted.Add(this, _ => onEndEditCall(isEnter: true));
        btnSend.Clicked.Add(this, OnClickSend);
        btnBanInfo.Clicked.Add(this, OnClickBanInfo);
        btnBanInfoCancel.Clicked.Add(this, OnClickBanInfoCancel);
    }

    /// <summary>Read when the first line is sent.</summary>
    AbusiveWords abusiveWords { get => field ??= ThirdParty.Instance.abusiveWords; set; }

    TextField Field => inputCustomMessage.Field;

    /// <summary>Opens the field; where the configuration keeps it for those who have signed in, a guest gets the notice instead.</summary>
    public static void SetupChatBasedOnLoginType(Node? notice, TextField? input)
    {
        // Any setting but 1 lets guests type too; with 1 the login has to be one of these three.
        var mayType = Data.appJSONData.settings.customchat_fb_only != 1
            || Data.PlayerProfileData.loginType is LoginType.Facebook or LoginType.Apple or LoginType.Google;
        notice?.Active = !mayType;
        input?.Interactable = mayType;
        input?.Hint = Phrase.Of(mayType ? ChatAllowedPlaceholder : ChatNotAllowedPlaceholder);
    }

    /// <summary>The character, or '\0' for one that can't be typed.</summary>
    public static char Validate(char addedChar)
    {
        // This has to come first: a vowel sign such as U+0941 is a non-spacing mark, which the
        // test below would bar.
        if (IsOfOurScripts(addedChar)) return addedChar;
        // An emoji such as U+1F600 consists of two surrogates, and each is barred. '^' is barred
        // as a modifier symbol, while '+' and '$' pass.
        var isBarred = char.GetUnicodeCategory(addedChar)
            is UnicodeCategory.NonSpacingMark or UnicodeCategory.Surrogate or UnicodeCategory.ModifierSymbol or UnicodeCategory.OtherSymbol;
        return isBarred ? '\0' : addedChar;
    }

    // Arabic and India's scripts write their vowels as marks.
    static bool IsOfOurScripts(char letter) => letter is >= '\u0600' and <= '\u06ff' or >= '\u0900' and <= '\u0d7f';

    /// <summary>Each word is a pattern, and is masked inside longer words too.</summary>
    public static string ReplaceAbusiveWords(string message, AbusiveWords words)
    {
        const RegexOptions anyCase = RegexOptions.IgnoreCase | RegexOptions.CultureInvariant;
        foreach (var word in words.list)
        {
            // An empty pattern would match between all the characters and scatter masks through
            // the line.
            if (word == "" || !message.Contains(word, StringComparison.CurrentCultureIgnoreCase)) continue;
            // With the entry "bad", "Badly" becomes "***ly". An entry that is no valid pattern,
            // such as "a(", throws here and is replaced as plain text instead.
            try { message = Regex.Replace(message, word.ToLowerInvariant(), Mask, anyCase); }
            catch (RegexParseException) { message = message.Replace(word, Mask, StringComparison.OrdinalIgnoreCase); }
        }
        return message;
    }

    /// <summary>
    /// Replaces the list that the property would otherwise take from ThirdParty on first use.
    /// </summary>
    public void LoadAbusiveWordsDictionary() => abusiveWords = ThirdParty.Instance.LoadAbusiveWordsDictionary();

    public void SetOpenKeyboard()
    {
        keyboard = SoftKeyboard.Instance;
        keyboard?.Open(inputCustomMessage.Text);
    }

    public void OnInputCustomMessage(string text)
    {
        customMessage = text.Trim();
        btnSend.Interactable = customMessage != "";
    }

    public void onEndEditCall(bool isEnter = false)
    {
        // Losing the focus is not enough to send: it takes Enter, or a soft keyboard that reports
        // it is done. Where there is no soft keyboard, only Enter counts here.
        if (isEnter || keyboard is { IsDone: true }) OnClickSend();
    }

    public void OnClickSend()
    {
        // Comes before the check for an empty text, because losing the focus leads to
        // OnFieldFocus, which fills customMessage from the field. If the soft keyboard is done,
        // that inner call already sends the line and empties customMessage, so this one stops at
        // the check and the line isn't sent twice.
        if (Field.HasFocus) App.Input.Focus = null;
        if (customMessage == "") return;
        customMessage = ReplaceAbusiveWords(customMessage, abusiveWords);
        Send();
        OnClickBack();
    }

    public void OnClick1Vs1Send() => Emit(new EventChatMsg.Data { userId = game.User.userId });

    public void OnClickBack()
    {
        customMessage = "";
        OnBack();
    }

    public void OnClickBanInfo() => btnBanInfoCancel.Active = true;
    public void OnClickBanInfoCancel() => btnBanInfoCancel.Active = false;

    protected virtual void Send() => OnClick1Vs1Send();

    /// <summary>Sends the line in a record that names its sender.</summary>
    protected void Emit(EventChatMsg.Data record)
    {
        // When this stops the line, OnClickSend still goes on to OnClickBack, which empties
        // customMessage and closes the screen.
        if (!game.NeedsLine()) return;
        record.game_id = game.Join._id;
        record.msg = customMessage;
        record.src = (int)EventChatMsg.SourceType.CUSTOM_CHAT;
        game.Events.ChatMsg.Emit(record);
        GameManager.Instance.analyticsInGameChat = true;
        customMessage = "";
    }

    protected override void OnShow()
    {
        base.OnShow();
        var isBanned = Data.IsBan(ReportType.Ban_Chat);
        customMessage = "";
        btnBanInfo.Active = isBanned;
        btnSend.Active = !isBanned;
        Field.HintStyle = isBanned ? Letter.SmallBody.Centered : Letter.SmallBody;
        Field.HintColor = isBanned ? Palette.Disabled : Palette.Ivory.Fade(0.5f);
        // A ban outranks the login: it returns before SetupChatBasedOnLoginType, which could open
        // the field again.
        if (isBanned)
        {
            Field.Hint = Phrase.Of("_Chat banned!");
            Field.Interactable = false;
            FbNotification.Active = false;
            return;
        }
        SetupChatBasedOnLoginType(FbNotification, Field);
        FocusField();
    }

    protected override void OnHide()
    {
        base.OnHide();
        // OnShow doesn't put the ban notice away, so one left open would still be there at the
        // next opening.
        OnClickBanInfoCancel();
    }

    protected override void OnFrame(float time)
    {
        base.OnFrame(time);
        // Only one of the two buttons is active at a time, so they share a spot, and this one
        // follows wherever the send button is put.
        btnBanInfo.Place = btnSend.Place;
    }

    void OnFieldFocus(bool hasFocus)
    {
        if (hasFocus) SetOpenKeyboard();
        else if (Visible)
        {
            // Done only while the screen is visible, so a focus lost after hiding sends nothing.
            // The text is copied first, since onEndEditCall may send it.
            OnInputCustomMessage(inputCustomMessage.Text);
            onEndEditCall();
        }
    }
}
