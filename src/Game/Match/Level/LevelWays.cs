using Material.Icons;

namespace Strivane.Game;

/// <summary>The ways on from a level's result: a row of quiet buttons, and the likeliest way below them.</summary>
public sealed record LevelWays(Action Home, Action Levels, Action Retry, Action Next)
{
    /// <summary>Of the result's panel: the room at its sides and its foot, and the width between.</summary>
    public const float Margin = 48, Inner = 824;

    /// <summary>From the first row to the foot of the panel.</summary>
    public const float Height = RowHeight + Gap + MainHeight + Margin;

    const float Gap = 24, RowHeight = 108, MainHeight = 136;

    // Who has failed will mostly try again, so for him that is the main action.
    public void AddTo(Node panel, float top, bool isSolved, bool hasNext)
    {
        List<(string Name, string Text, MaterialIconKind Sign, Action Go)> ways =
        [
            ("Btn_Home", "_Home", MaterialIconKind.Home, Home),
            ("Btn_SelectLevel", "_Levels", MaterialIconKind.Apps, Levels),
            ("Btn_Restart", "_Retry", MaterialIconKind.Replay, Retry),
        ];
        if (hasNext) ways.Insert(isSolved ? 3 : 2, ("Btn_NextLevel", isSolved ? "_Next level" : "_Next", MaterialIconKind.Play, Next));

        var step = (Inner + Gap) / (ways.Count - 1);
        foreach (var (i, (name, text, sign, go)) in ways.Index())
        {
            PushButton button = i < ways.Count - 1
                ? new QuietButton(name, text) { TextSize = 38, Place = Place.Box(Margin + i * step, top, step - Gap, RowHeight) }
                : new PrimaryButton(name, text) { TextSize = 52, Place = Place.Box(Margin, top + RowHeight + Gap, Inner, MainHeight) };
            panel.Add(button).Sign = sign;
            button.Clicked.Add(panel, go);
        }
    }
}
