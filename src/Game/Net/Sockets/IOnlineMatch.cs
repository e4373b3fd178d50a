namespace Strivane.Game;

/// <summary>What the root of an online match offers to those outside it.</summary>
public interface IOnlineMatch : IMainState
{
    SocketHandler pSocketHandler { get; }

    /// <summary>The player is being logged out: the quit screen, shown or not, ends the match and leads to the menu.</summary>
    void OnAutoLogout();
}
