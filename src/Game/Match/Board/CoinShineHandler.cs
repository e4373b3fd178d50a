namespace Strivane.Game;

/// <summary>The light that runs over the pucks that the shooter may take, again and again while he aims.</summary>
public sealed class CoinShineHandler : Node
{
    const float SweepTime = 2;

    readonly BoardView board;
    readonly float playInterval;
    Routine? sweep;

    internal CoinShineHandler(BoardView board, float interval) : base("CoinShineHandler")
    {
        this.board = board;
        playInterval = interval;
    }

    /// <summary>Chooses the pucks: in black and white those of one colour and the queen, else all.</summary>
    public void SetupCoins(bool isBlackAndWhite, CarromItemTag userCoinTag)
    {
        foreach (var piece in board.Pieces)
            piece.Shines = piece.Body is Coin && (!isBlackAndWhite || piece.Body.tag == userCoinTag || piece.Body.tag == CarromItemTag.Q);
    }

    public void SetShine(Entity entity, bool isOn) => board.ViewOf(entity).Shines = isOn;

    public void StartShining()
    {
        Stop(sweep);
        sweep = Run(Sweep());
    }

    public void StopShining()
    {
        Stop(sweep);
        Light(0);
    }

    IEnumerable<Wait> Sweep()
    {
        while (true)
        {
            yield return Wait.Seconds(playInterval);
            for (var time = 0f; time < SweepTime; time += App.FrameTime)
            {
                Light(time / SweepTime);
                yield return Wait.Frame;
            }
            Light(0);
        }
    }

    void Light(float offset)
    {
        foreach (var piece in board.Pieces) piece.Light = piece.Shines ? offset : 0;
    }
}
