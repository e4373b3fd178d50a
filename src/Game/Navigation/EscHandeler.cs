namespace Strivane.Game;

/// <summary>
/// The back key for the screens of an older match. Each joins while it is shown, and decides for itself whether the key concerns it.
/// </summary>
public sealed class EscHandeler() : Node("EscHandeler")
{
    public static EscHandeler? Instance => App.Current.Find<EscHandeler>();

    public Signal OnClickBackOnline { get; } = new();

    protected override void OnShow() => App.Get<BackKey>().Screens.AddWhileShown(this, OnClickBackOnline.Raise);
}
