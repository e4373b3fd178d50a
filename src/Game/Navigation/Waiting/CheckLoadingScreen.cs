/*
 * Blocks the screen behind a spinner, with or without the game's name. The public switches go
 * through Show, which sets the name and the overlay together, while IsScreenOpen reads the overlay
 * alone.
 */
namespace Strivane.Game;

/// <summary>The spinner below the game's name.</summary>
public sealed class CheckLoadingScreen : Node
{
    readonly SpinnerOverlay mLoadingscreen;
    readonly Image titleImage;

    public CheckLoadingScreen() : base("CheckLoadingScreen")
    {
        mLoadingscreen = Add(new SpinnerOverlay("Loading"));
        titleImage = mLoadingscreen.Add(new Image("Name") { Picture = "logo", Place = Place.At(0, 360, 860, 224) });
    }

    public bool IsScreenOpen() => mLoadingscreen.Active;

    public void LoadingOn() => Show(true, withTitle: true);
    /// <summary>
    /// Hands the name's present state back in, so that only the overlay changes.
    /// </summary>
    public void LoadingOff() => Show(false, withTitle: titleImage.Active);

    /// <summary>Without the name.</summary>
    public void OnlyLoadinOn() => Show(true, withTitle: false);
    public void OnlyLoadinOff() => Show(false, withTitle: true);

    void Show(bool on, bool withTitle)
    {
        titleImage.Active = withTitle;
        mLoadingscreen.Active = on;
    }
}
