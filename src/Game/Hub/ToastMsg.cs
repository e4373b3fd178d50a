using Material.Icons;

namespace Strivane.Game;

/// <summary>The strip that tells a line: it drops in, stays 2 s, and goes. For each further line it stays as long again.</summary>
public sealed class ToastMsg : Toast
{
    const float SlideTime = 0.3f, StayTime = 2;
    const float Above = 54; // its lower edge, from the window's upper one
    const float Shown = -40, BelowPurse = -162, BelowBanner = -232; // its upper edge

    // What the words at the head of a page take of it: a search has two lines in the middle, also in a wide window.
    const float Head = 136, SearchHead = 196, SearchColumnHead = 216;

    bool hasBanner;
    bool isShown;

    public ToastMsg() : base("PanelToastMsg", sign: MaterialIconKind.InformationVariant)
    {
        TakesTouches = false;
        Y = HiddenAt;
    }

    float HiddenAt => Above + Height / 2;

    float ShownAt
    {
        get
        {
            if (hasBanner) return Unzoomed(BelowBanner - Height / 2);
            var growth = WideCanvas.Growth(App.Width, App.Height);
            if (SearchingPlayerGlobal.isActive)
                return Unzoomed(-(growth == 1 ? SearchColumnHead : growth * SearchHead) - Height / 2);
            var coversTitle = growth == 1 && IntroSceneCanvas.GetInstance() != null;
            return coversTitle ? Unzoomed(-Head - Height / 2) : Shown - Height / 2;
        }
    }

    /// <summary>Shows a text at once, also in place of one that is still there.</summary>
    public void ShowToast(string msg)
    {
        Cancel(HideToast);
        Text = msg;
        isShown = true;
        MoveTo(0, ShownAt, SlideTime, Ease.OutBack);
        After(StayTime * Lines, HideToast);
    }

    public void HideToast()
    {
        isShown = false;
        MoveTo(0, HiddenAt, SlideTime, Ease.InBack);
    }

    /// <summary>Coins are about to land: a strip that covers the purse steps down.</summary>
    public void UncoverPurse()
    {
        if (isShown) MoveTo(0, Math.Min(ShownAt, Unzoomed(BelowPurse - Height / 2)), SlideTime, Ease.OutCubic);
    }

    /// <summary>While a banner takes the head of the screen, the strip stands below it.</summary>
    public void MakeRoom(bool forBanner)
    {
        hasBanner = forBanner;
        if (isShown) MoveTo(0, ShownAt, SlideTime, Ease.OutCubic);
    }

    protected override void OnWake()
    {
        App.Links.Missing.Add(this, () => ShowToast("_No such page yet"));
        App.Links.MissingMailbox.Add(this, () => ShowToast("_No such mailbox yet"));
    }

    // A wide window enlarges the strip, but not what it makes way for.
    float Unzoomed(float middle) => (middle + Height / 2) / Parent!.Zoom - Height / 2;
}
