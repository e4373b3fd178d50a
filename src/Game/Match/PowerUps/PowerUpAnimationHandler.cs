/*
 * Shows one card per switched-on power-up: it slides in from the left, rests over the middle of
 * the board and leaves to the right. PopInPowerUp fills the card, may lock the aim, and starts the
 * Pass routine, which times the stages and calls PopOut itself. The aim lock is keyed to this node
 * and is given back when the card starts to leave, or on hiding.
 */
namespace Strivane.Game;

/// <summary>The card that passes over the board when a power-up is switched on.</summary>
public sealed class PowerUpAnimationHandler : Node
{
    const float offset = 300, animationTimeInOut = 0.4f, animationStay = 1.5f;

    readonly BoardView board;
    readonly bool holdsStriker;
    readonly Node moveObject;
    readonly Image picture;
    readonly Label powerUpText, line;
    Routine? passing;

    public PowerUpAnimationHandler(BoardView board, bool holdsStriker) : base("PowerUpAnimation")
    {
        this.board = board;
        this.holdsStriker = holdsStriker;
        TakesTouches = false;
        Add(moveObject = new Surface("Card", Palette.Festive)
        {
            Radius = 44,
            EdgeLight = Palette.BrassEdge,
            Shadow = Palette.High,
            Active = false,
        });
        moveObject.Add(new Box("Light") { Fill = Palette.LampGlow, Radius = 190, Place = Place.Left(150, 0, 380, 380) });
        moveObject.Add(picture = new Image("Picture") { Place = Place.Left(150, 0, 260, 260) });
        moveObject.Add(powerUpText = new Label("Text")
        {
            Style = Letter.ScreenTitle,
            Color = Palette.Ivory,
            Place = Place.Fill(306, 36, 32, 92),
        });
        moveObject.Add(line = new Label("Line")
        {
            Style = Letter.Subtitle,
            Color = Palette.OnFestive,
            Place = Place.Fill(306, 110, 32, 44),
        });
    }

    public void PopInPowerUp(PowerUpType type)
    {
        var kind = PowerUpKind.Of(type);
        picture.Picture = kind.Picture;
        powerUpText.Text = kind.Activated;
        line.Text = PowerUpBook.Read().About(type).line;
        if (holdsStriker && !board.Aim.IsPulling) board.Aim.Locks.Hold(this); // a lock would end a pull that has begun
        Cue.PowerUp.Play();
        // Ends an earlier pass first, or its PopOut would send the new card off and free the aim
        // too soon.
        Stop(passing);
        passing = Run(Pass(isLively: type != PowerUpType.LASER_LINE));
    }

    public void PopOut()
    {
        // Released whether or not PopInPowerUp took a hold.
        board.Aim.Locks.Release(this);
        moveObject.MoveTo(Width / 2 + moveObject.Width / 2 + offset, moveObject.Y, animationTimeInOut, Ease.InCubic);
    }

    protected override void OnHide()
    {
        board.Aim.Locks.Release(this);
        moveObject.Active = false;
    }

    IEnumerable<Wait> Pass(bool isLively)
    {
        const float width = 900;
        var centrePos = ToLocal(board.CanvasMiddle);
        // X counts from the middle: at a Width of 1080 the card starts at -540 - 450 - 300 =
        // -1290, and PopOut's goal mirrors it at 1290.
        moveObject.Place = Place.At(-Width / 2 - width / 2 - offset, centrePos.Y, width, 204);
        moveObject.Active = true;
        moveObject.MoveTo(centrePos.X, centrePos.Y, animationTimeInOut, Ease.OutCubic);
        yield return Wait.Seconds(animationTimeInOut);
        // Runs beside the wait below and lasts as long, so the picture is at rest when the card
        // leaves.
        if (isLively) Count(0, 1, animationStay, Sway, Ease.Linear);
        yield return Wait.Seconds(animationStay);
        PopOut();
        yield return Wait.Seconds(animationTimeInOut);
        moveObject.Active = false;
    }

    void Sway(float at)
    {
        // Three full swings that fade to nothing: at 1/12 the rotation is 9 * 11/12 = 8.25, at 1
        // it is 0. The scale peaks at 1.12 halfway and ends at 1.
        var swing = MathF.Sin(at * 3 * MathF.Tau) * (1 - at);
        picture.Rotation = 9 * swing;
        picture.Scale = 1 + 0.12f * MathF.Sin(at * MathF.PI);
    }
}
