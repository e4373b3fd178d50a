using static Strivane.Game.EventPlayAgain;

namespace Strivane.Game.Modes.TeamUp;

// The offer of a rematch to all four: what their rows and the two buttons show of it.
public sealed partial class TeamUpScreenGameOver
{
    /// <summary>Seconds until an answer is shown that nobody has given, so that it looks like one.</summary>
    const float Reply = 1;

    readonly RematchVote vote;

    /// <summary>I have answered, so no refusal is sent any more.</summary>
    bool patchOfPlayAgainEvent;

    TeamUpIAPScreen? panelIAP;
    Routine? routineShowRematchPlayerJoining;

    static ParallelSocketManager Line => ParallelSocketManager.instance;

    /// <summary>One of the four had left before the end, and his mate has played on: a rematch needs all.</summary>
    bool HasLostPlayer => playerProfiles.Any(static tile => tile.playerInfo.IsGone);

    /// <summary>The rows of those who have refused.</summary>
    IEnumerable<ResultTile> CantPlay =>
        playerProfiles.Where(tile => vote.VoteOf(tile.playerInfo.userId) is not (null or PlayAgainStatus.Accept));

    public bool IsRematchAllowed() => !game.IsAbandoned && !game.isTurnExhausted && !HasLostPlayer && !HasReportedRival();

    public void OnClickRematch()
    {
        if (!game.NeedsLine()) return;
        if (Own.playerInfo.tmpCoins < game.Join.lobbyChips)
        {
            Own.ShowNoCoinMsg();
            (panelIAP ??= Add(new TeamUpIAPScreen(game.Join.lobbyChips))).Reopen();
        }
        else if (CantPlay.Any())
        {
            Own.ShowPlayAgainMsg();
            Run(AnswerForThem());
        }
        else
        {
            Report("Rematch_Requested");
            vote.Accept();
        }
    }

    public void StopTimer() => vote.Close();

    void ResetOffer()
    {
        Hub.canResumeTeamupGame = false;
        patchOfPlayAgainEvent = false;
        LockHome(false);
        Own.SetActiveChatFeature(IsRematchAllowed());
    }

    // The server isn't asked: it is known already that one of the others can't play again.
    IEnumerable<Wait> AnswerForThem()
    {
        btnRematch.Active = false;
        yield return Wait.Seconds(Reply);
        DisplayCantPlayList();
    }

    void OnReceivedPlayAgain(EventJoinGame.PlayerInfo voter, PlayAgainStatus said)
    {
        if (said != PlayAgainStatus.Accept)
        {
            HideChatFeature();
            Hub.canResumeTeamupGame = false;
        }
        else TileOf(voter.userId)?.ShowPlayAgainMsg();
        if (voter.IsUser && said == PlayAgainStatus.Accept)
        {
            patchOfPlayAgainEvent = true;
            Hub.canResumeTeamupGame = !vote.IsDeclined;
            btnRematch.Active = false;
            LockHome(true);
        }
        PlayAgainCancled();
    }

    /// <summary>Ends the offer if somebody has refused and I have answered. The server may have answered in my name.</summary>
    void PlayAgainCancled()
    {
        var hasAnswered = vote.VoteOf(Own.playerInfo.userId) is PlayAgainStatus.Accept or PlayAgainStatus.ServerDecline;
        if (vote.IsDeclined && hasAnswered) DisplayCantPlayList();
    }

    void DisplayCantPlayList()
    {
        EndOffer();
        foreach (var tile in CantPlay) tile.ShowCantPlayMsg();
    }

    void DisplayUnusedList()
    {
        EndOffer();
        if (!vote.HasUserAccepted) return;
        foreach (var tile in playerProfiles.Where(tile => vote.VoteOf(tile.playerInfo.userId) == null)) tile.ShowCantPlayMsg();
    }

    // The refusal is sent first, for the other call closes the line.
    void OnOfferExpired()
    {
        DeclineRmatchRequest();
        DisplayUnusedList();
    }

    void OnOfferFailed()
    {
        if (Line.IsRequired()) DisplayUnusedList();
    }

    void EndOffer()
    {
        StopTimer();
        btnRematch.Active = false;
        HideChatFeature();
        LockHome(false);
        Line.DisconnectSocket();
    }

    void DeclineRmatchRequest()
    {
        if (Hub.canResumeTeamupGame || patchOfPlayAgainEvent || !IsRematchAllowed()) return;
        patchOfPlayAgainEvent = true;
        vote.Decline();
        Report("Rematch_Dcline");
    }

    // The rematch has begun while my line was lost. Nothing may give it up now. If the second line is closed, the menu leads there.
    void OnMatchNamed()
    {
        var isRunning = Hub.resumeGameFunctionality.CanResumeGame() == ResumeGameFunctionality.TeamUp;
        if (!isRunning || Hub.dataManager._RootRunningGame.data.gameId == game.Join._id) return;
        Hub.canResumeTeamupGame = true;
        if (!Line.IsRequired()) OnCompleteGameOver();
    }

    // The fee for the rematch is paid by now, so I can't leave any more.
    void OnReceivedJoinGame()
    {
        StopAll();
        Hub.canResumeTeamupGame = false;
        btnRematch.Active = false;
        LockHome(true);
        game.Stop(routineShowRematchPlayerJoining);
        routineShowRematchPlayerJoining = game.Run(game.ShowRematchPlayerJoining(FirebaseConstants.twoVTwo, playerProfiles));
    }

    /// <summary>With coins that were just bought the rematch can be asked for again.</summary>
    void OnIAPPurchased()
    {
        var coins = Hub.dataManager.PlayerProfileData.coins;
        if (coins <= Own.playerInfo.tmpCoins) return;
        Own.HidePlayAgainMsg();
        Own.playerInfo.tmpCoins = coins;
        panelIAP?.OnClickClose();
    }

    bool HasReportedRival()
    {
        var reported = game.reportedPlayer.reportedPlayersList;
        return playerProfiles.Skip(2).Any(rival => reported.Contains(rival.playerInfo.userId));
    }

    void Report(string status)
    {
        var join = game.Join;
        StrivaneAllEvents.Rematch(status, join.gameType, join.roomMode, join.roomCode, join.lobbyId, join._id, join.ownerId);
    }
}
