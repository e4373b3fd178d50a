namespace Strivane.Game;

/// <summary>Three dots in the place of a name that isn't known yet. A light walks along them.</summary>
public sealed class WaitingDots : Node
{
    const float DotTime = 0.35f;

    readonly Box[] dots;

    public WaitingDots() : base("Dots") => dots = [.. Enumerable.Range(-1, 3).Select(AddDot)];

    protected override void OnFrame(float time)
    {
        var lit = (int)(App.Time / DotTime) % dots.Length;
        for (var i = 0; i < dots.Length; i++) dots[i].Fill = i == lit ? Palette.Ivory : Palette.Hint;
    }

    Box AddDot(int place) => Add(new Box("Dot") { Fill = Palette.Hint, Radius = 9, Place = Place.At(34 * place, 0, 18, 18) });
}
