namespace Strivane.Game;

/// <summary>A hint that the back key doesn't lead past.</summary>
public sealed class ChallengFTUE(string name, Node target) : Spotlight(name, target), ITakesBack
{
    public void OnClickBack() => GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);
}
