namespace Strivane.Stage;

// The keys that move a list as a whole.
public sealed partial class Steps
{
    // Letters that follow one another faster are one name.
    const float Together = 1;

    string typed = "", typedInLatin = "";
    double typedAt;

    bool IsSeeking => typed.Length > 0 && app.Uptime - typedAt < Together;

    bool Scroll(Key key)
    {
        if (key is not (Key.PageUp or Key.PageDown or Key.Home or Key.End)) return false;
        List()?.Turn(key);
        return true;
    }

    /// <summary>Writes a letter where no field takes it: a list goes to the first item that begins so.</summary>
    internal void Type(string letter, string latin)
    {
        var isFirst = !IsSeeking;
        typed = isFirst ? letter : typed + letter;
        typedInLatin = isFirst ? latin : typedInLatin + latin;
        typedAt = app.Uptime;
        // The names may be written in other letters than the keyboard.
        var list = List();
        var item = list?.Seek(typed) ?? (typedInLatin.Length > 0 ? list?.Seek(typedInLatin) : null);
        if (item != null) Choose(item);
        else if (isFirst) typed = "";
    }

    /// <summary>The list with the frame, else the largest in reach.</summary>
    ScrollView? List()
    {
        if (Framed?.FindUp<ScrollView>() is { Furthest: > 0 } framed) return framed;
        return app.Root.AllActive().OfType<ScrollView>()
            .Where(list => list is { Visible: true, Interactable: true, Furthest: > 0 } && IsInReach(list))
            .MaxBy(static list => list.Width * list.Height);
    }

    bool IsInReach(ScrollView list)
    {
        for (var node = app.Root.Touched(list.CanvasMiddle); node != null; node = node.Parent)
            if (node == list) return true;
        return false;
    }
}
