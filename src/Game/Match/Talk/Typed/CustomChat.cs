using Material.Icons;

namespace Strivane.Game;

/// <summary>
/// A bare field and its button. It neither filters nor masks what it sends, so no table has it: they have <see cref="ScreenGroupChat"/>.
/// </summary>
public class CustomChat : Node
{
    readonly OnlineScene game;
    string msg = "";

    public CustomChat(OnlineScene game) : base("CustomChat")
    {
        this.game = game;
        Place = Place.At(0, 0, 1000, 96);
        Add(new InputField("CustomChatMsg") { Place = Place.Fill(0, 0, 112, 0) }).Field.Changed.Add(this, OnValueChanged);
        var btnSend = Add(new IconButton("BtnSend", MaterialIconKind.Send, Palette.Secondary) { Place = Place.Right(-48, 0, 96, 96) });
        btnSend.Clicked.Add(this, OnClickSend);
    }

    public void OnValueChanged(string text) => msg = text;

    public void OnClickSend()
    {
        if (msg != "") EmitChatMsg(msg);
        msg = "";
    }

    public void EmitChatMsg(string text)
    {
        if (game.NeedsLine()) game.Events.ChatMsg.Emit(RecordOf(text));
        game.pScreenController.GoBack();
    }

    protected virtual object RecordOf(string text) => new EventChatMsg.Data
    {
        game_id = game.Join._id,
        userId = game.User.userId,
        msg = text,
        src = (int)EventChatMsg.SourceType.IN_GAME,
    };
}
