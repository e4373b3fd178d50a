namespace Strivane.Game;

// Without the slider: the keyboard moves the striker, and a click on the baseline puts it there.
public sealed partial class StrikerPositionerHandler
{
    /// <summary>So long after the last key the striker stands where it is.</summary>
    public const float KeyPause = 0.4f;

    double stepsEnd; // when the last key is long enough ago: until then the striker may stand over a puck, as under a finger

    /// <summary>The keys have moved the striker last. They may take their time: they never let go.</summary>
    public bool IsByKeys { get; private set; }

    PlacementSlider? Awake => GetCurrentSlider() is { Interactable: true, Visible: true } slider ? slider : null;

    /// <summary>Moves the striker a little to the right of the screen, or to the left; finely, by a pixel of the mouse.</summary>
    public void Step(int way, bool isFine)
    {
        var slider = Awake;
        if (slider == null) return;
        IsByKeys = true;
        Move(KeyPause, () => slider.Step(way, isFine));
    }

    /// <summary>The striker stands where the keys have put it.</summary>
    public void EndSteps()
    {
        stepsEnd = 0;
        FollowHold();
    }

    /// <summary>Puts the striker on a point of its baseline, and does nothing for one that lies elsewhere.</summary>
    public void PutAt(Vec2 point)
    {
        var slider = Awake;
        if (slider == null) return;
        var line = board.Engine.GetBoardConfig().GetTurnInfo(currIndex);
        var way = line.strikerBound2 - line.strikerBound1;
        var along = Vec2.Dot(point - line.strikerBound1, way) / Vec2.Dot(way, way);
        var nearest = Vec2.Lerp(line.strikerBound1, line.strikerBound2, Math.Clamp(along, 0, 1));
        if (Vec2.Distance(point, nearest) <= BoardMeasures.StrikerRadius) Move(0, () => slider.Value = Along(along));
    }

    void Move(float pause, Action move)
    {
        stepsEnd = App.Time + pause;
        FollowHold(isMoving: true);
        move();
    }
}
