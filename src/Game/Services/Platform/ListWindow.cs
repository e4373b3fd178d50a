namespace Strivane.Game;

/// <summary>A title and some lines over all screens, until it is closed.</summary>
public sealed class ListWindow : Dialog
{
    public ListWindow(string title, IReadOnlyList<string> lines) : base("ListWindow", title) =>
        Window.Say(lines.Count == 0 ? "_Nothing here yet" : string.Join('\n', lines.Select(Phrase.Say)));
}
