namespace Strivane.Game;

/// <summary>One preset line. In a narrow cell a long one takes two lines.</summary>
public class ChatOption : PushButton
{
    readonly Label txtMessage;
    Action<int>? onClickChatMsg;
    int msgIndex;

    public ChatOption(string name) : base(name, "", Palette.Quiet) =>
        Face.Insert(0, txtMessage = new Label("TextMessage") { Color = Palette.Ivory, Place = Place.Fill(10, 2, 10, 2) });

    /// <summary>As it is sent: each player reads it in his own language.</summary>
    public string Line { get; private set; } = "";

    public void SetData(int index, Action<int> callBack)
    {
        msgIndex = index;
        onClickChatMsg = callBack;
    }
    public void SetMsg(string msg) => txtMessage.Text = Line = msg;
    public void OnClickSend() => onClickChatMsg?.Invoke(msgIndex);

    protected override void OnClick() => OnClickSend();

    protected override void OnArrange()
    {
        base.OnArrange();
        txtMessage.Style = Letter.TabChosen.Centered.Wrapped.At(Width < 240 ? 27 : 31) with { LineHeight = 1.1f };
    }
}
