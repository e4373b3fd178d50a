namespace Strivane.Game;

/// <summary>
/// A seat of a match that a server judges. It decides nothing, not even when its clock runs out: all that it shows is handed to it.
/// </summary>
public abstract class OnlineSeat : PlayerPanel
{
    /// <summary>The seat at the table, and who sits there.</summary>
    public int id;
    public string user_id = "";
    public bool isLocalUser;

    readonly TurnClock clock;

    /// <summary>Seconds that are added to every time the server gives.</summary>
    float extraBufferTime;

    protected OnlineSeat(string name, SeatSpot spot, CoinCollection? coins, SeatColors? colors = null)
        : base(name, spot, coins, new Stakes(0, 0), colors)
    {
        coinCollection = coins;
        Add(clock = new TurnClock(this));
        TapPicture().Add(this, OnClickProfilePic);
        Stakes!.Tap().Add(this, OnClickAutomoveInfo);
    }

    /// <summary>Null where a team counts together.</summary>
    public CoinCollection? coinCollection { get; }

    public bool isTurnTickSound { get => clock.isTurnTickSound; set => clock.isTurnTickSound = value; }

    public void Init()
    {
        LoadModeSpecificRef();
        ResetMissed();
    }

    public void SetId(int id) => this.id = id;
    public void SetUserID(string uid) => user_id = uid;
    public void SetLocalUser(bool flag) => isLocalUser = flag;
    public void SetExtraBufferTime(float time) => extraBufferTime = time;
    public void SetName(string? name) => Player = GameUtility.FilterName(name);
    public void SetFrameSprite(string sprite) => Avatar.Frame = sprite;
    public void SetWalletBalance(int balance) => Stakes!.Coins = balance;
    public void SetCountWBQ(int w, int b, int q) => coinCollection?.SetCountWBQ(w, b, q);

    public void SetProfilePic(EventJoinGame.PlayerInfo playerInfo)
    {
        Avatar.Picture = "avatar-nobody";
        Avatar.Level = playerInfo.level;
        ProfilePictureLoader.SetupProfilePicture(playerInfo.s_profile, Avatar, 256, playerInfo.GetLoginType());
    }

    public void SetMaxTimeToTakeShot(int ms) => clock.maxTimeToTakeShot = ms / 1000f + extraBufferTime;

    /// <summary>Below 0: the server's clock hasn't spoken for this turn yet.</summary>
    public void SetRemainingTimeToTakeShot(int ms) =>
        clock.remainingTimeToTakeShot = ms < 0 ? TurnClock.Unknown : ms / 1000f + extraBufferTime;

    public float GetRemainingTimeToTakeShot() => clock.remainingTimeToTakeShot;

    public void ActivateTimerTakeShot()
    {
        HeartBeatEffect();
        clock.Start();
    }

    public void StopTimerTakeShot() => clock.Stop();

    public void HeartInit(int max) => Stakes!.Hearts = max;
    public void ResetMissed() => Stakes!.Missed = 0;

    /// <summary>A heart that has gone out stays out.</summary>
    public void UpdateAutoMoveUI(int missed) => Stakes!.Missed = Math.Max(Stakes.Missed, missed);

    public abstract void OnClickProfilePic();
    public abstract void OnClickAutomoveInfo();

    /// <summary>Gives the seat the mode's hearts, and whatever else only that mode has.</summary>
    protected abstract void LoadModeSpecificRef();
}
