namespace Strivane.Game.Modes.Practice;

/// <summary>A line about the queen or a foul, at the board's far edge. A new one takes the place of the one before.</summary>
public class LocalPlayerProfileNotification : Node
{
    const float Fading = 0.2f;

    public LocalPlayerProfileNotification() : base("Message")
    {
        Layer = 1;
        TakesTouches = false;
    }

    public void Show(string text, bool isBad)
    {
        DestroyChildren();
        var bubble = Add(new SpeechBubble(text, Tail.None, widest: 760) { Ink = isBad ? Palette.Ruby : Palette.OnIvory });
        bubble.PopIn(Fading);
        bubble.After(Seconds(text) - Fading, () => bubble.FadeTo(0, Fading).Then(bubble.Destroy));
    }

    protected virtual float Seconds(string text) => 2.5f;
}
