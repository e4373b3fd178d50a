/*
 * Builds a popup with the entry fee and prize of the first VIP setting, and follows
 * VipTimerHandler while it is shown. Each tick writes the time left as long as the opening lies
 * ahead. When the timer turns to PRESENT, the panel sets up the hub for the VIP lobby, moves the
 * menu there and closes.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The closed door of the VIP lounge: what is played for there, and when it opens. Then it leads in by itself.</summary>
public sealed class VIPLounge : PriorityPanel
{
    readonly Figure txtFreeEntry, winPrizeCoins, txtAccess_1;
    readonly Icon clockObj = new("clock", MaterialIconKind.ClockOutline) { Color = Palette.Muted };
    readonly Label txtAccess_2;

    public VIPLounge()
    {
        var popup = Add(new Popup("ImgPanelBg", "_VIP lounge", ribbonHeight: 128));
        var picture = popup.Body.Add(new Image("CenterImage") { Picture = "lobby-vip", Fit = Fit.Cover, Radius = 40 });
        picture.Place = Place.TopWide(0, 480);
        picture.Add(new Box("Light") { Radius = 40, EdgeLight = Palette.BrassEdge });
        var stakes = popup.Body.Add(new Node("Stakes") { Place = Place.TopWide(0, 116) });
        stakes.Add(new Box("Between") { Fill = Palette.GhostLine.Fade(0.25f), Place = Place.At(0, 0, 2, 108) });
        txtFreeEntry = Stake("EntryFeeBG", "_Entry", -206);
        winPrizeCoins = Stake("WinPrizeBG", "_Prize", 206);
        var hours = popup.Body.Add(new Well("BottomUI") { Place = Place.TopWide(0, 188) });
        hours.Add(txtAccess_1 = new Figure("TextAccess_1", clockObj, 36, Letter.Body.At(32), Palette.Muted));
        txtAccess_1.Place = Place.Top(0, -46, 0, 44);
        hours.Add(txtAccess_2 = new Label("TextAccess_2") { Style = Letter.Amount.Centered.At(84), Color = Palette.Ivory });
        txtAccess_2.Place = Place.TopWide(-120, 100, 24);
        popup.Close!.Clicked.Add(this, OnClickBack);

        // Gives a caption and its figure the same x, so that -206 and 206 set the two stakes as
        // mirrored columns.
        Figure Stake(string name, string caption, float x)
        {
            var label = stakes.Add(new Label("Caption", caption) { Style = Letter.SmallBody.Centered, Color = Palette.Muted });
            label.Place = Place.Top(x, -16, 380, 40);
            return stakes.Add(new Figure(name, Letter.ScreenTitle) { Place = Place.Top(x, -80, 0, 68) });
        }
    }

    static GameManager Hub => GameManager.Instance;

    protected override void OnShow()
    {
        var timer = VipTimerHandler.Instance;
        timer.onStateChange.AddWhileShown(this, OnStateChange);
        timer.onTickUpdate.AddWhileShown(this, OnTimerTick);
        // The fallback text goes first, because OnTimerTick below replaces it only while the state
        // is FUTURE. That direct call also spares the wait for the next tick.
        Say("COMING", "SOON", clock: false);
        SetTextValues();
        OnTimerTick(timer.GetRemainingTime());
    }

    void SetTextValues()
    {
        // An empty list gives a default entry, so there is still a price and a prize to read.
        var first = Hub.dataManager.appJSONData.lobby_setting.vip.FirstOrDefault() ?? new();
        txtFreeEntry.Text = Constant.ViewFormatPrize(first.price);
        winPrizeCoins.Text = Constant.ViewFormatPrize(first.Prize());
    }

    void OnTimerTick(string time)
    {
        // A tick in another state leaves the text that is already there.
        if (VipTimerHandler.CurrentTimerType == TimerType.FUTURE) Say("STARTS", time, clock: true);
    }

    /// <summary>
    /// VipTimerHandler stores the new state before it raises this signal, so CurrentTimerType
    /// already agrees with timerType here.
    /// </summary>
    void OnStateChange(TimerType timerType, string time)
    {
        if (timerType != TimerType.PRESENT)
        {
            Say("COMING", "SOON", clock: false);
            return;
        }
        Say("STARTS", "_NOW", clock: true);
        OpenVipLobby();
    }

    void OpenVipLobby()
    {
        // The hub's kind, toss and mode are set before the transition, so that they are in place
        // when the lobby comes up. Without a menu instance the transition is skipped, yet the
        // panel still closes.
        Hub.ompGameType = OMPGameType.VipLobby;
        Hub.String_Toss = Constant.strHead;
        Hub.gameMode = GameMode.Online;
        LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(MainMenuUIPanelState.NewLobby, AnimationType.LEFTENTRY);
        Close();
    }

    void Say(string first, string second, bool clock)
    {
        txtAccess_1.Text = first;
        txtAccess_2.Text = second;
        clockObj.Active = clock;
    }

    [Preview("vip-lounge")]
    static Node Waiting()
    {
        // The timer comes first, since OnShow reads its state and remaining time at once.
        LobbyPreviews.OpenLoungeIn(new(2, 14, 37));
        return Opened(new VIPLounge());
    }
}
