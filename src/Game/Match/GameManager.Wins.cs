namespace Strivane.Game;

// Wins, of which the menu asks for a rating after some.
public partial class GameManager
{
    /// <summary>
    /// Counts a match that was won at this device. It is called where the match ends, whether or not its result is ever shown.
    /// </summary>
    internal void CountWin()
    {
        App.Settings.Set(Constant.prefasWinCounter, App.Settings.GetInt(Constant.prefasWinCounter) + 1);
        _bLastGameStatus = true;
    }
}
