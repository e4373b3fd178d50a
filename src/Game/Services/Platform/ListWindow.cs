namespace Strivane.Game;

/// <summary>A title and some lines over all screens, until it is closed.</summary>
public sealed class ListWindow : Node, ITakesBack
{
    public ListWindow(string title, IReadOnlyList<string> lines) : base("ListWindow")
    {
        var dim = Add(new Dim());
        var popup = Add(new Popup("Window", title));
        popup.Say(lines.Count == 0 ? "_Nothing here yet" : string.Join('\n', lines.Select(Phrase.Say)));
        dim.Clicked.Add(this, Destroy);
        popup.Close!.Clicked.Add(this, Destroy);
    }

    void ITakesBack.OnClickBack() => Destroy();
}
