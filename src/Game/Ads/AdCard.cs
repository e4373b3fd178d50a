namespace Strivane.Game;

/// <summary>The card that stands where an advert would be. One that fills the screen stays until the player closes it.</summary>
sealed class AdCard : Node
{
    const float VideoTime = 5;
    readonly bool isVideo;
    float watched;

    public AdCard(AdType type) : base($"Ad_{type}")
    {
        isVideo = type == AdType.VIDEO;
        Persistent = true;
        Layer = 1000;
        Touchable = true;
        Place = type switch
        {
            AdType.BANNER or AdType.Banner_SPLASH => Place.TopWide(-60, 120),
            AdType.RECTANGLE => Place.At(0, 0, 900, 750),
            _ => Place.Fill(),
        };
        if (type is AdType.INTERSTITIAL or AdType.VIDEO or AdType.APP_OPEN) Add(new CloseButton(this) { Place = Place.TopRight(-90, -90, 120, 120) });
    }

    /// <summary>The player has closed the card: true when he saw a video to its end.</summary>
    public Signal<bool> Closed { get; } = new();

    protected override void OnFrame(float time) => watched += time;

    void Close()
    {
        Destroy();
        Closed.Raise(isVideo && watched >= VideoTime);
    }

    sealed class CloseButton : Node
    {
        readonly AdCard card;

        public CloseButton(AdCard card) : base("btn_Close")
        {
            this.card = card;
            Touchable = true;
        }

        protected override void OnRelease(Touch touch) => card.Close();
    }
}
