namespace Strivane.Stage;

/// <summary>The links with which the game is opened from outside. They are a stranger's words.</summary>
public sealed class Links(App app, string? first)
{
    /// <summary>The link with which the program was started, if any.</summary>
    public string? First { get; } = first;

    /// <summary>A link was opened while the game runs.</summary>
    public Signal<string> Arrived { get; } = new();

    /// <summary>Tells a link in the next frame; any thread may call.</summary>
    public void Arrive(string link) => app.Post(() => Arrived.Raise(link));
}
