namespace Strivane.Game.Modes.Legacy;

/// <summary>Picks one of five. The choice that it begins with and the one that it writes have a key each.</summary>
public abstract class FivePicker(string name, string readKey, string writtenKey, IEnumerable<string> pictures)
    : StripPicker(name, Step, pictures)
{
    const int Step = 400, Near = 50, Last = 4;

    // An arrow points the way that the strip goes.
    public override void OnClickLeft() => Move(1);
    public override void OnClickRight() => Move(-1);

    public override void RestoreSelection()
    {
        var chosen = App.Settings.GetInt(readKey);
        if (chosen is < 0 or > Last) return;
        Strip.X = -Step * chosen;
        Strip.Children[chosen].Scale = 1;
        OnChosen(chosen, isRestored: true);
    }

    protected virtual void OnChosen(int card, bool isRestored) { }

    protected override void Move(int cards)
    {
        var from = (int)MathF.Round(-Strip.X / Step);
        var to = from + cards;
        if (Math.Abs(Strip.X + Step * from) > Near || Math.Min(from, to) < 0 || Math.Max(from, to) > Last) return;
        Strip.MoveTo(-Step * to, 0, MoveTime);
        Strip.Children[from].ScaleTo(Small, MoveTime);
        Strip.Children[to].ScaleTo(1, MoveTime);
        App.Settings.Set(writtenKey, to);
        OnChosen(to, isRestored: false);
    }
}
