using static Strivane.Game.EventPlayAgain;

namespace Strivane.Game.Modes.Online;

// The offer of a rematch, as the two seats and the two buttons show it.
public sealed partial class ScreenGameOver
{
    /// <summary>Seconds: for an answer to seem one, and for which Home waits for the server.</summary>
    const float Reply = 1, MenuBlock = 8;

    readonly RematchVote vote;
    bool rematchClick, delayForResumeResponse;
    Routine? routineShowRematchPlayerJoining;

    bool isUserWaiting => vote.HasUserAccepted;
    bool isOpponentWaiting => vote.HasOtherAccepted;
    bool isOpponentChoseToCantPlay => vote.VoteOf(opponent.userId) is PlayAgainStatus.Decline or PlayAgainStatus.ServerDecline;

    public void OnClickRematch()
    {
        var fee = game.Join.lobbyChips;
        if (isOpponentChoseToCantPlay) ShowOpponentCantPlay();
        else if (!game.NeedsLine()) return;
        else if (Hub.IsVipLobbyType() && VipTimerHandler.CurrentTimerType != TimerType.PRESENT) game.ShowToast(Constant.msgOnToastComingSoon);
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

    // The request is under way: who left now might be seated at a new table unawares.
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

    /// <summary>One of the two can't pay: nothing is asked, and a moment later the opponent is seen to answer.</summary>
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

    // The fee is paid by now, so there is no way home.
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
