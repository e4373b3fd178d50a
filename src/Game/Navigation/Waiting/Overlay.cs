namespace Strivane.Game;

/// <summary>Covers all that lies below it while the game waits: neither touches nor the back key get through.</summary>
public class Overlay : Box, ITakesBack
{
    public Overlay(string name, float opacity = 0.74f) : base(name)
    {
        Opacity = opacity;
        Active = false;
        Touchable = true;
    }

    public float Opacity { set => Fill = Palette.Veil.Fade(value); }

    public virtual void OnClickBack() => GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);
}
