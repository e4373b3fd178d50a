namespace Strivane.Game.Modes.Offline;

/// <summary>Who plays a match on one device. The kinds for four have two seats, as the others do.</summary>
public enum LocalModeType
{
    None,
    PlayingWithFriendTwo,
    PlayingWithFriendFour,
    PlayingWithComputerTwo,
    PlayingWithComputerFour,
}
