namespace Strivane.Game;

/// <summary>The new value of a text on its way in, while the old one leaves.</summary>
sealed class RollingText : Label
{
    const float Distance = 50;

    readonly Label text;
    readonly float rest;
    readonly Action? callback;

    RollingText(Label text, string finalValue, Action? callback) : base("RollingText", finalValue)
    {
        this.text = text;
        this.callback = callback;
        rest = text.Y;
        Place = text.Place;
        Style = text.Style;
        Color = text.Color;
    }

    public static void Begin(Label text, string finalValue, Action? callback, float duration, bool isReverse)
    {
        // Ends a roll of the same text that is still under way, so that the latest value stands at the end.
        text.Parent?.Children.OfType<RollingText>().FirstOrDefault(roll => roll.text == text)?.End();
        var way = isReverse ? -Distance : Distance;
        var roll = new RollingText(text, finalValue, callback);
        text.Parent?.Add(roll);
        roll.Y = roll.rest - way;
        roll.MoveTo(roll.X, roll.rest, duration);
        text.MoveTo(text.X, roll.rest + way, duration);
        roll.FadeTo(1, duration).Then(roll.End);
    }

    void End()
    {
        text.Text = Text;
        text.MoveTo(text.X, rest, 0);
        Destroy();
        callback?.Invoke();
    }
}
