namespace Strivane.Game;

/// <summary>For debugging: a flag for each offline mode on which a developer can hang a short cut. The game reads none of them.</summary>
public sealed class CheatManager() : Node("CheatManager")
{
    public bool isPassAndPlayCheatEnable, isTrickshotCheatEnable, isComputerModeCheatEnable;

    public static CheatManager Instance => App.Current.Find<CheatManager>() ?? GameManager.Instance.Add(new CheatManager());
}
