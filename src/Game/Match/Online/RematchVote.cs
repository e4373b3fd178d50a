using static Strivane.Game.EventPlayAgain;

namespace Strivane.Game;

/// <summary>
/// The offer of a rematch: its time, and who has said what.
/// It lives in a result screen, and begins anew each time that is shown.
/// </summary>
public sealed class RematchVote(OnlineScene scene) : Node("RematchVote")
{
    public const float Window = 25;

    /// <summary>Seconds that the others get once I am the first to agree, and those that the new table may take once all have.</summary>
    const float Grace = 5, LongestJoin = 10;

    readonly Dictionary<string, PlayAgainStatus> votes = [];
    MatchEvents events = null!;

    /// <summary>What I have answered last, and whether that was lost with the line.</summary>
    PlayAgainStatus own;
    bool isLost;

    float fillBase = Window;

    /// <summary>A player has voted, or the server for him. My own vote counts only when it has come back.</summary>
    public Signal<EventJoinGame.PlayerInfo, PlayAgainStatus> Voted { get; } = new();

    /// <summary>The time is over.</summary>
    public Signal Expired { get; } = new();

    /// <summary>I had agreed, but the line has ended, or all had and no table came.</summary>
    public Signal Failed { get; } = new();

    /// <summary>The join record of the rematch is there.</summary>
    public Signal Joined { get; } = new();

    /// <summary>Seconds left, while the offer <see cref="IsCounting"/>.</summary>
    public float rematchTimer { get; private set; } = Window;

    /// <summary>What is left of the time that there was when I agreed.</summary>
    public float ShareLeft => rematchTimer / fillBase;

    public bool IsCounting { get; private set; }
    public bool HasUserAccepted => VoteOf(GameProperties.StrOnlinePlayerId) == PlayAgainStatus.Accept;
    public bool HasOtherAccepted =>
        votes.Any(static vote => vote.Value == PlayAgainStatus.Accept && vote.Key != GameProperties.StrOnlinePlayerId);
    public bool IsDeclined => votes.Values.Any(static vote => vote != PlayAgainStatus.Accept);
    public bool IsAgreed => votes.Count == scene.Join.GetPlayersCount() && !IsDeclined;

    /// <summary>Null for who hasn't answered.</summary>
    public PlayAgainStatus? VoteOf(string userId) => votes.TryGetValue(userId, out var vote) ? vote : null;

    /// <summary>Starts the time. Votes are heard before, too.</summary>
    public void Open()
    {
        rematchTimer = Window;
        IsCounting = true;
    }

    /// <summary>Stops the time without a word.</summary>
    public void Close() => IsCounting = false;

    public void Accept() => Send(PlayAgainStatus.Accept);

    public void Decline() => Send(PlayAgainStatus.Decline);

    protected override void OnShow()
    {
        votes.Clear();
        events = scene.Events;
        rematchTimer = Window;
        IsCounting = false;
        isLost = false;
        events.PlayAgain.onReceived.AddWhileShown(this, OnReceivedPlayAgain);
        events.JoinGame.onReceived.AddWhileShown(this, OnReceivedJoinGame);
        events.Disconnected.onReceived.AddWhileShown(this, OnDisconnected);
        events.Connected.onReceived.AddWhileShown(this, OnConnected);
    }

    protected override void OnHide() => Cancel(Fail);

    protected override void OnFrame(float time)
    {
        if (!IsCounting) return;
        rematchTimer -= time;
        if (rematchTimer > 0) return;
        rematchTimer = 0;
        IsCounting = false;
        Expired.Raise();
    }

    void OnReceivedPlayAgain()
    {
        var vote = events.PlayAgain.data.pPlayAgainStatus;
        var voter = scene.Join.GetPlayer(events.PlayAgain.data.userId);
        if (voter == null || VoteOf(voter.userId) == vote) return;
        votes[voter.userId] = vote;
        if (vote != PlayAgainStatus.Accept) scene.SetLastGameStatus();
        else if (voter.IsUser) Commit();
        if (IsAgreed)
        {
            IsCounting = false;
            After(LongestJoin, Fail);
        }
        Voted.Raise(voter, vote);
    }

    // From here on the rematch may begin at any moment: if the game is restarted now, it must ask for that match.
    void Commit()
    {
        GameProperties.OnlineGameId.SetValue(scene.Join._id);
        App.Settings.Set(Constant.lastGameStatus, "");
        if (votes.Count == 1) rematchTimer += Grace;
        fillBase = rematchTimer;
    }

    void OnReceivedJoinGame()
    {
        Cancel(Fail);
        IsCounting = false;
        events.Disconnected.onReceived.Remove(OnDisconnected);
        Joined.Raise();
    }

    void Send(PlayAgainStatus vote)
    {
        own = vote;
        events.PlayAgain.EmitPlayAgain(scene.Join._id, (int)vote);
    }

    // No answer will come to a vote that is still under way, and it would keep the next one from being sent.
    void OnDisconnected()
    {
        if (HasUserAccepted) Fail();
        else isLost |= events.PlayAgain.RequestSent;
        events.PlayAgain.RequestSent = false;
    }

    // The others still wait for it.
    void OnConnected()
    {
        if (!isLost) return;
        isLost = false;
        Send(own);
    }

    void Fail()
    {
        Cancel(Fail);
        IsCounting = false;
        Failed.Raise();
    }
}
