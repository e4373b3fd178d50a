namespace Strivane.Game;

/// <summary>What the pieces sound like: a hit is as loud as it is hard, and no two are quite alike.</summary>
public sealed class BoardSounds(Engine engine) : Node("BoardSounds")
{
    const float LoudestHit = 25, Softest = 0.02f, Detune = 0.05f;

    /// <summary>
    /// Pucks meet in crowds, and equal clips of one moment are heard as one. So their hit has several takes; each begins a little later.
    /// </summary>
    static readonly string[] puckHits = ["PuckHitPuck", "PuckHitPuck2", "PuckHitPuck3", "PuckHitPuck4"];

    protected override void OnWake()
    {
        engine.eventData.onStrikerTriggered += OnStrikerTriggered;
        engine.eventData.onStrikerCollideWith += OnStrikerCollideWith;
        engine.eventData.onCoinCollideWith += OnCoinCollideWith;
        engine.eventData.onPocketingStart += OnPocketingStart;
    }

    protected override void OnDestroy()
    {
        engine.eventData.onStrikerTriggered -= OnStrikerTriggered;
        engine.eventData.onStrikerCollideWith -= OnStrikerCollideWith;
        engine.eventData.onCoinCollideWith -= OnCoinCollideWith;
        engine.eventData.onPocketingStart -= OnPocketingStart;
    }

    void OnStrikerTriggered(Striker striker) => Play(SoundClips.StrikerMove, striker.speed / engine.carromCustomPhyConfig.striker.mPower);

    /// <summary>A piece has met another, or a cushion, at such a speed.</summary>
    public static void PlayHit(bool isStriker, bool onCushion, float speed)
    {
        var clip = (isStriker, onCushion) switch
        {
            (true, true) => SoundClips.StrikerHitBoard,
            (true, false) => SoundClips.StrikerHitPuck,
            (false, true) => SoundClips.PuckHitBoard,
            (false, false) => SoundClips.PuckHitPuck,
        };
        Play(clip, speed / LoudestHit);
    }

    void OnStrikerCollideWith(Striker striker, Entity other) => PlayHit(isStriker: true, other is Board, Impact(striker, other));

    void OnCoinCollideWith(Coin coin, Entity other)
    {
        // Both pieces tell of a hit.
        if (other is Board || (other is Coin && coin.id < other.id)) PlayHit(isStriker: false, other is Board, Impact(coin, other));
    }

    void OnPocketingStart(Entity body)
    {
        // Who practises hears that the striker's fall is a mistake.
        var isPractice = engine.settings.scene is SceneState.CHALLENGE or SceneState.SANDBOX or SceneState.TUTORIAL;
        if (body is Striker && isPractice) Play(SoundClips.SfxMistake, 0.36f);
        else Play(SoundClips.PuckPocket, 1);
    }

    public static void Play(SoundClips clip, float volume)
    {
        if (volume < Softest || !GameConstants.pIsSoundOn) return;
        string[] takes = clip == SoundClips.PuckHitPuck ? puckHits : [clip.ToString()];
        // One throw of the dice: its whole part chooses the take, the rest the pitch.
        var luck = takes.Length * App.Current.Random.NextSingle();
        var take = (int)luck;
        var pitch = 1 + Detune * (2 * (luck - take) - 1);
        App.Current.Sound.Play(takes[take], Math.Min(1, MathF.Sqrt(volume)), pitch);
    }

    /// <summary>How fast the two part after the hit, which is how fast they met; a glancing hit is a soft one.</summary>
    static float Impact(Entity body, Entity other)
    {
        if (other is not Board) return Math.Abs(Vec2.Dot(other.v - body.v, (other.ipos - body.ipos).normalized));
        return Math.Abs(body.x) > Math.Abs(body.y) ? Math.Abs(body.vx) : Math.Abs(body.vy);
    }
}
