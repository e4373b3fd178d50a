namespace Strivane.Game.Modes.Legacy;

/// <summary>The emojis of the older match.</summary>
public sealed class PanelOMPImoji(OnlineUICanvas canvas) : EmojiPicker(canvas)
{
    protected override EmojiOption CreateCell(string name) => new EmojiBox(name, canvas);
}
