namespace Strivane.Game;

/// <summary>Asks a guest to sign in before what needs an account, and then goes on with it.</summary>
public sealed class LoginRequiredScreen : PriorityPanel
{
    const string AnyFeature = "Please Login with Facebook or\nGoogle to use this feature";

    readonly Popup popup;
    readonly Node voiceChat;
    readonly Label textMsg;

    public LoginRequiredScreen()
    {
        Add(popup = new Popup("ImgPanelBg", "LOGIN TO PLAY"));
        popup.Body.Add(voiceChat = new Surface("micbg", Palette.Festive)
        {
            Radius = 40,
            EdgeLight = Palette.BrassEdge,
            Place = Place.TopWide(0, 300),
        });
        voiceChat.Add(new Box("Glow") { Fill = Palette.LampGlow, Place = Place.At(0, 0, 600, 300) });
        voiceChat.Add(new Avatar("Left", "avatar-3") { Ring = Palette.Ivory, Place = Place.At(-240, 0, 168, 168) });
        voiceChat.Add(new Avatar("Right", "avatar-5") { Ring = Palette.Ivory, Place = Place.At(240, 0, 168, 168) });
        voiceChat.Add(new Image("Microphone") { Picture = "mic-on", Place = Place.At(0, 0, 210, 210) });
        popup.Body.Add(textMsg = new Label("TxtIntroducing")
        {
            Style = Letter.Body.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(0, 104),
        });
        var buttons = popup.Body.Add(new ProviderButtons { Stacked = true, TellsFacebookRefusal = false, Place = Place.TopWide(0, 0) });

        buttons.Asked.Add(this, static provider => Hub.firebaseManager.LoginClick(provider.GateKey));
        buttons.Answered.Add(this, OnAnswered);
        popup.Close!.Clicked.Add(this, OnClickBack);
    }

    static GameManager Hub => GameManager.Instance;

    protected override void OnShow() => UIChanges();

    protected internal override void OnClickBack()
    {
        if (Closing || !Active) return;
        var isSignedIn = Provider.Of(Hub.dataManager.PlayerProfileData.loginType) != null;
        var somebodyWaits = Hub.onLogingComplete.Count > 0;
        Hub.onLogingComplete.Raise(isSignedIn);
        Hub.onLogingComplete.Clear();
        if (isSignedIn && !somebodyWaits) ShowVipLobby();
        Close();
    }

    void UIChanges()
    {
        var isForVoices = !Hub.mFromReferEarn && Hub.HasVoices;
        popup.Title = Hub.mFromReferEarn ? "INVITE & EARN" : "LOGIN TO PLAY";
        textMsg.Text = isForVoices ? "Login with Google or Facebook\nto play with voice chat" : AnyFeature;
        voiceChat.Active = isForVoices;
        Hub.mFromReferEarn = false;
    }

    void OnAnswered(Provider provider, bool isSignedIn)
    {
        if (isSignedIn) Hub.firebaseManager.Login(provider.GateKey);
        if (isSignedIn || provider == Provider.Apple) OnClickBack();
    }

    static void ShowVipLobby()
    {
        MenuFooter.HideFTUE();
        IntroSceneCanvas.GetInstance()?.CheckActionsForOMPGame();
        Hub.ompGameType = Hub.ompGameType.ForVip;
        Hub.String_Toss = Constant.strHead;
        Hub.gameMode = GameMode.Online;
        if (VipTimerHandler.CurrentTimerType == TimerType.PRESENT || !Hub.IsVipLobbyType())
            LoadUnloadOnlineModePannel.GetInstance()?.OnlineTransitionToState(MainMenuUIPanelState.NewLobby, AnimationType.LEFTENTRY);
        else
            PopupPriority.Instance?.AddPriorityState(1, PriorityPanelState.VIPLoungeScreen);
    }
}
