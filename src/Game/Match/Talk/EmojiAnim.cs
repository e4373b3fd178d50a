namespace Strivane.Game;

/// <summary>An emoji that is shown: it springs up, rocks with a sound, and goes after three seconds.</summary>
public sealed class EmojiAnim : Node
{
    public const float Life = 3;

    const float Swing = 9, Hop = 8, Beat = 0.75f, Leaving = 0.2f;
    const string Clip = "Gacha_CardBounceAnim";

    readonly Image face;
    float age;

    public EmojiAnim(Picture emoji) : base("EmojiAnim")
    {
        TakesTouches = false;
        // It hides the picture below it, whatever the emoji's outline.
        Add(new Box("Ground") { Fill = Palette.Well, Radius = 1000, Place = Place.Fill(10, 10, 10, 10) });
        Add(face = new Image("Emoji") { Picture = emoji });
    }

    /// <summary>It plays on until its owner removes it.</summary>
    public bool isManulDestory { get; init; }

    public void DestroyAnimation() => Destroy();

    public void Play_EmojiSound()
    {
        if (GameConstants.pIsSoundOn) Run(SoundTwice());
    }

    protected override void OnWake()
    {
        if (isManulDestory) return;
        FadeTo(0, Leaving, delay: Life - Leaving);
        After(Life, DestroyAnimation);
    }

    protected override void OnShow()
    {
        ScaleTo(0.2f, 1, 0.35f, Ease.OutBack);
        Play_EmojiSound();
    }

    protected override void OnFrame(float time)
    {
        age += time;
        var rock = MathF.Sin(age / Beat * MathF.Tau);
        face.Rotation = Swing * rock;
        face.Y = Hop * Math.Abs(rock);
    }

    static IEnumerable<Wait> SoundTwice()
    {
        var emojiSoundSource = new AudioSource(Clip, volume: 0.5f);
        emojiSoundSource.Play();
        yield return Wait.While(() => emojiSoundSource.IsPlaying);
        if (GameConstants.pIsSoundOn) emojiSoundSource.Play();
    }
}
