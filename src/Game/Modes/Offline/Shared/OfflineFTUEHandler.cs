namespace Strivane.Game;

/// <summary>In the menu: tells the server of a first match whose end it has missed. How that ended isn't kept, so it counts as lost.</summary>
public sealed class OfflineFTUEHandler() : Node("OfflineFTUEHandler")
{
    protected override void OnStart()
    {
        if (App.Settings.GetInt(Constant.prefasFTUECompletedButAPIFailed) == 1) Run(WaitForInternetAndCompleteFTUE());
        else Destroy();
    }

    IEnumerable<Wait> WaitForInternetAndCompleteFTUE()
    {
        yield return Wait.Until(static () => SocketFTUE.IsOnline);
        Add(new SocketFTUE()).FTUEComplete(isWin: false);
    }
}
