namespace Strivane.Game;

/// <summary>Signs in with a provider. It waits for the answer, but not for ever.</summary>
public sealed class ProviderButton : PushButton
{
    const float LongestWait = 30;

    readonly Spinner rotator;
    Routine? mStartRotation;

    public ProviderButton(string name, Provider provider)
        : base(name, Phrase.Of("_Sign in with {0}", provider.Name), Palette.Quiet)
    {
        Picture = provider.Sign;
        TextSize = 33;
        FindDown<Image>()!.Add(rotator = new Spinner("ImgRotator") { Active = false, Scale = 0.26f }); // it covers the sign
    }

    public void StartRotation()
    {
        Stop(mStartRotation);
        mStartRotation = Run(Rotate());
    }

    public void StopRotation() => Stop(mStartRotation);

    IEnumerable<Wait> Rotate()
    {
        rotator.Active = true;
        Interactable = false;
        try { yield return Wait.Seconds(LongestWait); }
        finally
        {
            rotator.Active = false;
            Interactable = true;
        }
    }
}
