/*
 * Builds a warning from a round picture of the queen and two texts beside it. The constructor only
 * makes the parts; OnResize places them from the current height, and OnShow lets the queen pop up.
 */
namespace Strivane.Game;

/// <summary>Tells in a seat that the queen must be taken now, and why: in black and white the last puck before her loses.</summary>
public sealed class QueenWarning : Node
{
    readonly Box ground;
    readonly PuckPicture queen;
    readonly Label task, reason;

    public QueenWarning(Picture queen) : base("QueenWarning")
    {
        IsPassage = true;
        TakesTouches = false;
        Add(ground = new Box("Ground") { Fill = Palette.Night.Fade(0.72f) });
        ground.Add(this.queen = new PuckPicture(queen));
        Add(task = new Label("TxtTask", "_Take the queen") { Style = Letter.PlayerName, Color = Palette.Ivory });
        Add(reason = new Label("TxtReason", "_If your last puck falls before her, you lose.")
        {
            Style = Letter.Tab.Wrapped,
            Color = Palette.Ivory,
        });
    }

    protected override void OnShow() => queen.ScaleTo(0.3f, 1, 0.5f, Ease.OutBack);

    protected override void OnResize()
    {
        const float taskHeight = 46, gap = 18;
        // The disc is as high as the node, but at most 108. At a height of 144 it is 108 across,
        // and the texts start at 126.
        var size = Math.Min(108, Height);
        var left = size + gap;
        ground.Place = Place.Left(size / 2, 0, size, size);
        ground.Radius = size / 2;
        queen.Place = Place.At(0, 0, 0.68f * size, 0.68f * size);
        // This bottom inset ends the task at 46, where the reason begins, whatever the height.
        task.Place = Place.Fill(left, 2, 0, Height - taskHeight);
        reason.Place = Place.Fill(left, taskHeight, 0, 4);
    }
}
