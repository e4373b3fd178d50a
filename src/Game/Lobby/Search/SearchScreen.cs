using State = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game;

/// <summary>What the wait for one opponent and the wait for three have in common.</summary>
public abstract class SearchScreen : LobbyScreen
{
    /// <summary>With fewer seconds left no seat is asked for: the match might begin after the search has ended.</summary>
    protected const int LastCall = 8;

    /// <summary>What the player is told when the server won't seat him, by its reason. An update that is due has its own popup.</summary>
    static readonly Dictionary<string, string> refusals = new()
    {
        ["insufficient_coins"] = Constant.strNotEnoughCoins,
        ["the lounge is closed"] = Constant.msgToastVIPMatchTemporaryClosed,
        ["the lounge is not for guests"] = Constant.msgLoginRequired,
        ["too many matches"] = Constant.strTooFast,
        ["a match is running"] = "Please finish your match first.",
        [NetworkConstant.forceUpdate] = "",
    };

    protected readonly SerchingPlayer holder;

    protected SearchScreen(string name, SerchingPlayer holder)
    {
        Name = name;
        State = State.SearchingPlayerPannel;
        this.holder = holder;
    }

    /// <summary>How many play in the lobby; without a number nothing shows.</summary>
    internal static void ShowCount(Figure figure, int? count)
    {
        figure.Active = count != null;
        figure.Text = Phrase.Of("Players | {0}", Constant.ViewFormatPrize(count ?? 0));
    }

    protected override void OnWake() => SocketJoinGame.Instance.Refused.Add(this, OnRefused);

    protected override void OnShow()
    {
        holder.waitForResponseCnt = 0;
        base.OnShow();
    }

    protected override void OnHide() => App.Find<Sound_handler>()?.stopSearchingSpin();

    protected abstract void Leave(State to);

    /// <summary>The sounds have been switched on.</summary>
    protected static void ResumeSounds(bool isFound, bool isSearching)
    {
        var sounds = Sound_handler.Instance;
        if (isFound)
        {
            sounds.Play_CoinsCollectSound();
            sounds.stopSearchingSpin();
        }
        else if (isSearching) sounds.playSearchingSpin();
    }

    // The server isn't searching. If the clock ran out, the player would read that nobody was found.
    void OnRefused(string reason)
    {
        if (!Visible || !IsCurrent) return;
        if (refusals.GetValueOrDefault(reason, Constant.msgOnToastSomethingwentWrong) is not "" and var text) Tell(text);
        SessionManager.Instance.GetCurrency();
        Leave(State.NewLobby);
    }
}
