namespace Strivane.Game;

/// <summary>Leads back into a match that still runs.</summary>
public sealed class ResumeGameFunctionality
{
    /// <summary>The menu has come up: whoever knows of a running match may offer it now.</summary>
    public Signal OnResumeGameAction { get; } = new();
}
