namespace Strivane.Game.Modes.Online;

/// <summary>A seat of one against one. It decides nothing: all that it shows is handed to it.</summary>
public sealed class Player : Node
{
    public int id; // the seat
    public string user_id = "";
    public bool isLocalUser, isTurnTickSound;

    float maxTimeToTakeShot, extraBufferTime, remainingTimeToTakeShot = -1;

    public Player(SeatSpot spot, int placement, CoinDisplay coins) : base($"Player{placement}") =>
        Panel = new PlayerPanel($"Profile{placement + 1}", spot, coins, new Stakes(3, 0));

    public PlayerPanel Panel { get; }

    public void SetName(string name) => Panel.Player = GameUtility.FilterName(name);
    public void SetProfilePic(EventJoinGame.PlayerInfo who) => ProfilePictureLoader.SetupProfilePicture(who.s_profile, Panel.Avatar, 256, who.GetLoginType());
    public void SetFrameSprite(string frame) => Panel.Avatar.Frame = frame;
    public void SetWalletBalance(int balance) => Panel.Stakes!.Coins = balance;
    public void UpdateAutoMoveUI(int missed) => Panel.Stakes!.Missed = missed;
    public void SetExtraBufferTime(float time) => extraBufferTime = time;
    public void SetMaxTimeToTakeShot(int ms) => maxTimeToTakeShot = ms / 1000f + extraBufferTime;

    public void SetRemainingTimeToTakeShot(int ms)
    {
        remainingTimeToTakeShot = ms / 1000f + extraBufferTime;
        if (ms >= 0) Panel.TimeLeft = remainingTimeToTakeShot / maxTimeToTakeShot;
    }

    public void ActivateTimerTakeShot() => Panel.TimeLeft = 1;
    public void StopTimerTakeShot() => remainingTimeToTakeShot = -1;
    public void ShowXpAnimation(int xp) { }
    public void UpdateChatIconStatus(bool enableIt) { }
}
