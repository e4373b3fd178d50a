namespace Strivane.Game;

/// <summary>Tells the server, from the menu, of a first match whose end it hasn't confirmed. It pays a win once, however often it is told.</summary>
public sealed class OfflineFTUEHandler() : Node("OfflineFTUEHandler")
{
    static bool IsEndUntold => App.Current.Settings.GetInt(Constant.prefasFTUECompletedButAPIFailed) == 1;

    protected override void OnStart()
    {
        if (IsEndUntold) Run(WaitForInternetAndCompleteFTUE());
        else Destroy();
    }

    IEnumerable<Wait> WaitForInternetAndCompleteFTUE()
    {
        // Another account may have signed in meanwhile.
        yield return Wait.Until(static () => SocketFTUE.IsOnline && IsEndUntold);
        var isWin = App.Settings.GetInt(Constant.prefasFTUEWon) == 1;
        var socket = Add(new SocketFTUE());
        socket.FTUEComplete(isWin);
        yield return Wait.Until(() => socket.SocketRequestComplete);
        if (isWin) GachaService.Instance.API.CatchUp();
    }
}
