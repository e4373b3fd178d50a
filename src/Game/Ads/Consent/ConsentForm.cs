/*
 * Builds the privacy question and passes the player's choice on, without storing it. LocalConsent
 * puts the form on the root, or joins one that is still open, and listens to Answered. The answer
 * buttons start out dead and come alive half a second after the start; both lead to Answer, which
 * closes the form and then raises the signal.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>Asks whether adverts may use the player's data. Neither answer is urged, and only an answer closes it.</summary>
sealed class ConsentForm : Dialog
{
    static readonly (MaterialIconKind Sign, string Text)[] points =
    [
        (MaterialIconKind.Video, "_Data of this device helps to choose adverts and to count them."),
        (MaterialIconKind.Check, "_If you say no, you can still play everything."),
        (MaterialIconKind.Cog, "_Change your mind at any time in the settings, under Privacy options."),
    ];

    readonly ButtonRow answers;

    public ConsentForm() : base("ConsentForm", "_Your privacy")
    {
        // Above the loader that is shown while a video is awaited.
        Layer = Layers.Waiting + 1;
        // With the back key blocked as well, no way out skips Answered, on which LocalConsent's
        // callers wait.
        Window.Close!.Active = false;
        Window.Body.Gap = 32;
        Window.Body.Add(new Disc("Sign", MaterialIconKind.ShieldAccount, 172, 112));
        Window.Body.Add(new Label("Question", "_May adverts use your data?")
        {
            Style = Letter.AccountName.At(46).Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(0, 64),
        });
        Window.Body.Add(Points());
        var btnNotice = new TextButton("BtnNotice", "_Read what we keep", Palette.Mint) { Place = Place.At(0, 0, 480, 56) };
        Window.Body.Add(btnNotice);
        btnNotice.FindDown<Label>()!.Style = Letter.Segment.Centered;
        // The notice opens as a child of this form, so the question stays open beneath it.
        btnNotice.Clicked.Add(this, () => Add(new PrivacyNotice()));
        var btnDeny = new QuietButton("BtnDeny", "_Don't allow");
        var btnAllow = new QuietButton("BtnAllow", "_Allow");
        Window.Body.Add(answers = new ButtonRow(btnDeny, btnAllow) { TakesTouches = false });
        btnDeny.Clicked.Add(this, () => Answer(false));
        btnAllow.Clicked.Add(this, () => Answer(true));
    }

    /// <summary>
    /// LocalConsent adds the handler that stores the answer before those that call back, since
    /// AdConsentCMP then reads the stored answer through CanRequestAds.
    /// </summary>
    public Signal<bool> Answered { get; } = new();

    // If the button that led here is tapped twice, the second tap must not answer the question.
    protected override void OnStart() => After(0.5f, () => answers.TakesTouches = true);

    protected override void OnClickBack() => GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);

    static Well Points()
    {
        // Three points make the well 2 * 15 + 3 * 128 = 414 high, with rows starting at 15, 143
        // and 271.
        const float margin = 15, row = 128;
        var well = new Well("Points", 0.45f) { IsPassage = true, Place = Place.TopWide(0, 2 * margin + row * points.Length) };
        foreach (var (i, point) in points.Index())
        {
            var top = margin + i * row;
            // The line is 2 high and straddles the border between two rows, as at 142 to 144; the
            // first row has none above it.
            if (i > 0) well.Add(new Box("Rule") { Fill = Palette.WellLine.Fade(0.6f), Place = Place.Box(120, top - 1, 672, 2) });
            well.Add(new Icon("Icon", point.Sign) { Color = Palette.Mint, Place = Place.Box(40, top + 40, 48, 48) });
            well.Add(new Label("Text", point.Text)
            {
                Style = Letter.Value.At(32).Wrapped,
                Color = Palette.Ivory,
                Place = Place.Box(120, top, 672, row),
            });
        }
        return well;
    }

    void Answer(bool isAllowed)
    {
        // A tap on either button after the form has closed must not raise a second answer.
        if (!IsOpen) return;
        Close();
        Answered.Raise(isAllowed);
    }
}
