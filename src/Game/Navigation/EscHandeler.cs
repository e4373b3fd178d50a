namespace Strivane.Game;

/// <summary>
/// The back key for the screens of a scene. Each joins while it is shown, and decides for itself whether the key concerns it.
/// </summary>
public sealed class EscHandeler() : Node("EscHandeler")
{
    public static EscHandeler? Instance => App.Current.Find<EscHandeler>();

    public Signal OnClickBackOnline { get; } = new();

    protected override void OnShow() => App.Get<BackKey>().Screens.Add(this, OnClickBackOnline.Raise);
    protected override void OnHide() => App.Find<BackKey>()?.Screens.Remove(OnClickBackOnline.Raise);
}
