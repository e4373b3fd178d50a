namespace Strivane.Game;

/// <summary>Covers all that lies below it while the game waits: neither touches nor the back key get through.</summary>
public class Overlay : Node
{
    public Overlay(string name) : base(name)
    {
        Active = false;
        Touchable = true;
    }

    /// <summary>The back key, while this is the uppermost overlay.</summary>
    protected internal virtual void OnClickBack() => GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);
}
