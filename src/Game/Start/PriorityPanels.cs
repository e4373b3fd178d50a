namespace Strivane.Game;

/// <summary>The popups of the queue. A new popup is its class and its line here.</summary>
public static class PriorityPanels
{
    public static readonly IReadOnlyDictionary<PriorityPanelState, Func<PriorityPanel>> Makers =
        new Dictionary<PriorityPanelState, Func<PriorityPanel>>
        {
            [PriorityPanelState.SpinWheel] = static () => new NewSpinWheel(),
            [PriorityPanelState.LevelUpAnimCanvas] = static () => new LevelUPAnimToggler(),
            [PriorityPanelState.BankruptPanel] = static () => new PanelBankrupt(),
            [PriorityPanelState.PanelQueenChestClaim] = static () => new QueenChestClaim(),
            [PriorityPanelState.GachaFTUE] = static () => new GachaFTUE(),
            [PriorityPanelState.DailyReward_V2] = static () => new DailyRewardNewVersion(),
            [PriorityPanelState.PanelOfflineReward] = static () => new PanelOfflineReward(),
            [PriorityPanelState.PanelCoinsReturned] = static () => new CoinsReturned(),
            [PriorityPanelState.PanelForceUpdate] = static () => new ForceUpdate(),
            [PriorityPanelState.PanelUpdate] = static () => new UpdatePanel(),
            [PriorityPanelState.RateUs] = static () => new StarRateUs(),
            [PriorityPanelState.StarterPackPanel] = static () => new StarterPackPanel(),
            [PriorityPanelState.StarterPackPurchaseSuccessful] = static () => new StarterPackPurchaseSuccessful(),
            [PriorityPanelState.PanelLimitedTimeOffer] = static () => new PanelLimitedTimeOffer(),
            [PriorityPanelState.LimitedTimeOfferPurchaseSuccessful] = static () => new LimitedTimeOfferPurchaseSuccessful(),
            [PriorityPanelState.WhatsNewPanel] = static () => new WhatsNewPopup(),
            [PriorityPanelState.PanelResumeGame] = static () => new PanelResumeGame(),
            [PriorityPanelState.PanelMatchEnded] = static () => new MatchEnded(),
            [PriorityPanelState.PanelServerLost] = static () => new PanelServerLost(),
            [PriorityPanelState.PanelAuthorization] = static () => new PanelAuthorization(),
            [PriorityPanelState.HardUpdatePanel] = static () => new HardUpdatePanel(),
            [PriorityPanelState.VIPLoungeScreen] = static () => new VIPLounge(),
            [PriorityPanelState.LoginRequiredScreen] = static () => new LoginRequiredScreen(),
            [PriorityPanelState.MicrophonePermission] = static () => new MicrophonePermission(),
            [PriorityPanelState.NewGoals] = static () => new GOALS.NewGoals(),
            [PriorityPanelState.PanelReferAndEarn] = static () => new ReferAndEarnPannel(),
            [PriorityPanelState.PanelReferAndEarnReward] = static () => new ReferAndEarnRewardPannel(),
            [PriorityPanelState.PanelModeLock] = static () => new PanelModeLock(),
            [PriorityPanelState.PanelAccountDeleted] = static () => new PanelAccountDeleted(),
            [PriorityPanelState.PanelWeekendOffer] = static () => new PanelWeekendOffer(),
            [PriorityPanelState.PanelEveryDayOfferReward] = static () => new PanelEveryDayOfferReward(),
            [PriorityPanelState.PanelPurchaseSuccessful] = static () => new PanelPurchaseSuccessful(),
            [PriorityPanelState.PanelInbox] = static () => new Inbox.PanelInbox(),
            [PriorityPanelState.PanelRefundSuccessful] = static () => new PanelRefundSuccessful(),
            [PriorityPanelState.PanelStrikerOffer] = static () => new PanelStrikerOffer(),
            [PriorityPanelState.PanelStrikerOfferPurchaseSuccessful] = static () => new PanelStrikerOfferPurchaseSuccessful(),
            [PriorityPanelState.SimpleLoading] = static () => new SimpleLoading(),
        };
}
