namespace Strivane.Stage;

/// <summary>A number that counts up or down to a new value.</summary>
public class RollingNumber(string name = "") : Label(name, "0")
{
    Tween? rolling;
    double shown;

    public Func<long, string> Format { get; set { field = value; Show(shown); } } = static value => value.ToString("N0");

    /// <summary>The value it shows, or is on its way to.</summary>
    public long Value
    {
        get;
        set
        {
            rolling?.Stop();
            Show(field = value);
        }
    }

    public Tween RollTo(long value, float seconds = 0.6f)
    {
        var from = shown;
        var way = value - shown;
        Value = value;
        Show(from);
        return rolling = Count(0, 1, seconds, share => Show(share == 1 ? value : from + way * share));
    }

    void Show(double value)
    {
        shown = value;
        Text = Format((long)Math.Round(value));
    }
}
