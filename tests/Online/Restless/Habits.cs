namespace Strivane.Game.Tests;

/// <summary>
/// How often each control has been used and where it led, so that a player is drawn to what is new, also some screens away.
/// </summary>
sealed class Habits
{
    /// <summary>What is left of a place's appeal at the control that leads there.</summary>
    const double Fading = 0.6;

    readonly Dictionary<string, (int Uses, string? LeadsTo)> controls = [];
    readonly Dictionary<string, double> places = [];

    /// <summary>The cells of a list count as one control.</summary>
    public static string KeyOf(Node control) => string.Concat(control.Path.Where(letter => !char.IsAsciiDigit(letter)));

    public double AppealOf(string control)
    {
        var (uses, leadsTo) = controls.GetValueOrDefault(control);
        return 1.0 / (1 + uses) + (leadsTo == null ? 0 : Fading * places.GetValueOrDefault(leadsTo));
    }

    public void Use(string control) => controls[control] = (controls.GetValueOrDefault(control).Uses + 1, null);

    /// <summary>A control has led from one place to another, or to the same, where the most appealing control is worth so much.</summary>
    public void Arrive(string? control, string from, string at, double best)
    {
        places[at] = best;
        if (control != null && at != from) controls[control] = (controls[control].Uses, at);
    }
}
