namespace Strivane.Game;

/// <summary>
/// Tells the server, from the menu, of a first match whose end it hasn't heard of. It counts as lost, for its result isn't stored.
/// </summary>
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
