using static Strivane.Game.EventPlayAgain;

namespace Strivane.Game.Modes.Online;

// The offer of a rematch: what the two seats and the two buttons show of it.
public sealed partial class ScreenGameOver
{
    /// <summary>Seconds until an answer is shown that nobody has given, so that it looks like one.</summary>
    const float Reply = 1;

    /// <summary>Seconds for which Home is blocked while the server deals with my request.</summary>
    const float MenuBlock = 8;

    readonly RematchVote vote;
    bool rematchClick, delayForResumeResponse;
    Routine? routineShowRematchPlayerJoining;

    static bool IsLoungeClosed => Hub.IsVipLobbyType() && VipTimerHandler.CurrentTimerType != TimerType.PRESENT;

    bool isUserWaiting => vote.HasUserAccepted;
    bool isOpponentWaiting => vote.HasOtherAccepted;
    bool isOpponentChoseToCantPlay => vote.VoteOf(opponent.userId) is PlayAgainStatus.Decline or PlayAgainStatus.ServerDecline;

    public void OnClickRematch()
    {
        var fee = game.Join.lobbyChips;
        if (isOpponentChoseToCantPlay) ShowOpponentCantPlay();
        else if (!game.NeedsLine()) return;
        else if (IsLoungeClosed) game.ShowToast(Constant.msgOnToastComingSoon);
        else if (delayForResumeResponse) return;
        else if (user.tmpCoins < fee)
        {
            own.ShowNoCoinMsg();
            GiveUp(OpponentOnBankrupt);
            Hub.requiredAmtOnLobbyJoin = fee - user.tmpCoins;
            PopupPriority.Offer(10, PriorityPanelState.BankruptPanel);
        }
        else if (opponent.tmpCoins < fee)
        {
            own.ShowPlayAgainMsg();
            GiveUp(OpponentOnBankruptv2);
        }
        else
        {
            rematchClick = true;
            vote.Accept();
            Run(BlockMainMenu());
        }
    }

    bool IsRematchAllowed() => !game.IsAbandoned && !rematchClick && !game.reportedPlayer.reportedPlayersList.Contains(opponent.userId);

    void ResetOffer()
    {
        rematchClick = false;
        SetMainMenuBtnInteractable(true);
    }

    void HideRematch()
    {
        btnRematch.Active = false;
        vote.Close();
    }

    // While my request is under way I can't leave: otherwise the rematch could begin without me.
    IEnumerable<Wait> BlockMainMenu()
    {
        delayForResumeResponse = true;
        yield return Wait.Seconds(MenuBlock);
        delayForResumeResponse = false;
    }

    void SetMainMenuBtnInteractable(bool isOn)
    {
        LockHome(!isOn);
        if (isOn) delayForResumeResponse = false;
    }

    void OnReceivedPlayAgain(EventJoinGame.PlayerInfo voter, PlayAgainStatus said)
    {
        switch (voter.IsUser, said)
        {
            case (true, PlayAgainStatus.Accept) when !isOpponentChoseToCantPlay:
                btnRematch.Active = false;
                SetMainMenuBtnInteractable(false);
                own.ShowPlayAgainMsg();
                break;
            // The opponent has asked, and the server has declined for me.
            case (true, PlayAgainStatus.ServerDecline) when !rematchClick:
                PlayAgainCancled();
                if (isOpponentWaiting) other.ShowPlayAgainMsg();
                own.ShowCantPlayMsg();
                break;
            // The opponent's refusal may have crossed my request on its way.
            case (true, PlayAgainStatus.Accept or PlayAgainStatus.ServerDecline):
                game.SetLastGameStatus();
                ShowOpponentCantPlay();
                break;
            case (true, _):
                PlayAgainCancled();
                break;
            case (false, PlayAgainStatus.Accept):
                other.ShowPlayAgainMsg();
                break;
            case (false, _) when isUserWaiting:
                DelayCancelPlayAgain();
                break;
            default:
                other.HidePlayAgainMsg();
                break;
        }
    }

    void OnOfferExpired()
    {
        PlayAgainCancled();
        if (isOpponentWaiting) DeclineRmatchRequest();
        if (isUserWaiting) other.ShowCantPlayMsg();
    }

    void ShowOpponentCantPlay()
    {
        own.ShowPlayAgainMsg();
        HideRematch();
        SetMainMenuBtnInteractable(false);
        Run(Later(DelayCancelPlayAgain));
    }

    void DelayCancelPlayAgain()
    {
        PlayAgainCancled();
        other.ShowCantPlayMsg();
    }

    void PlayAgainCancled()
    {
        own.SetActiveChatFeature(false);
        other.HidePlayAgainMsg();
        HideChatPanel();
        SetMainMenuBtnInteractable(true);
        HideRematch();
    }

    /// <summary>One of the two can't pay. The server isn't asked, and the opponent's answer is shown a moment later.</summary>
    void GiveUp(Action answer)
    {
        btnMainMenu.Active = false;
        HideRematch();
        Run(Later(answer));
    }

    void OpponentOnBankrupt()
    {
        OpponentOnBankruptv2();
        if (opponent.tmpCoins < game.Join.lobbyChips) other.ShowNoCoinMsg();
    }

    void OpponentOnBankruptv2()
    {
        DelayCancelPlayAgain();
        Reveal(btnMainMenu);
    }

    void DeclineRmatchRequest()
    {
        if (IsRematchAllowed() && !delayForResumeResponse) vote.Decline();
    }

    // If both have agreed, the rematch may have begun while my line was lost. This poll brings its table once more.
    void AskForTable()
    {
        var join = game.Join;
        MySocketManager.Instance.socketExitLobby.EmitExitLobby(GameProperties.StrOnlinePlayerId, join.lobbyId, join.gameType);
    }

    // The fee for the rematch is paid by now, so I can't leave any more.
    void OnReceivedJoinGame()
    {
        StopAll();
        HideRematch();
        SetMainMenuBtnInteractable(false);
        game.Stop(routineShowRematchPlayerJoining);
        routineShowRematchPlayerJoining = game.Run(game.ShowRematchPlayerJoining("1v1", own, other));
    }

    static IEnumerable<Wait> Later(Action call)
    {
        yield return Wait.Seconds(Reply);
        call();
    }
}
