namespace Strivane.Game.Modes.Offline;

/// <summary>Makes a match on one device from what the menus have chosen.</summary>
static class OfflineMatchMaker
{
    static GameManager Hub => GameManager.Instance;
    static DataManager Data => Hub.dataManager;

    public static OfflineMatch Make(SceneState scene, string? computersName = null)
    {
        var isBlackWhite = Hub.gameType != GameType.freeStyle;
        // Where the players don't choose their colours, the first one has white.
        if (Hub.String_Toss == "" || (isBlackWhite && scene == SceneState.LMP)) Hub.String_Toss = Constant.strHead;
        var isComputer = scene != SceneState.LMP;
        var settings = Data.appJSONData.settings;
        var physics = Hub.strikerPhysics;
        return new(new OfflineMatchSettings
        {
            scene = scene,
            gameType = isBlackWhite ? MatchSettings.BlackWhite : MatchSettings.FreeStyle,
            toss = Hub.String_Toss,
            coinFormationInfo = Hub.puckCountOfVSComputer == 6 ? Formations.SixPuck : Formations.NinePuck,
            Seats = isComputer ? AgainstComputer(computersName) : TwoFriends(),
            Random = new((ulong)App.Current.Random.NextInt64()),
            streakPocketData = settings.streakPocketData,
            adaptive_ai_stats = settings.adaptive_ai_stats,
            PullPerSpeed = physics.MaxDistanceFromStriker / physics.MinPower,
        });
    }

    /// <summary>The board's pictures. In black and white against the computer each side plays with pucks of its own.</summary>
    public static BoardLook Look(OfflineMatch match)
    {
        if (!match.Settings.IsComputerMode) return new() { IsUpright = true };
        var look = new BoardLook { Strikers = [Data.GetStrikerTexture(Hub.localUserStrikerID), Data.GetStrikerTexture(0)] };
        // The tutorial speaks of white and black pucks, so the first match has these.
        if (!match.Settings.isBlackWhite || match.Settings.scene == SceneState.TUTORIALMATCH) return look;
        var count = Data.GetSpriteCount(EquipmentItemType.PUCK);
        var own = Data.PlayerProfileData.puck < count ? Data.PlayerProfileData.puck : 0;
        var other = Hub.comAIPuckID < count ? Hub.comAIPuckID : 1;
        if (own == other) other = own == 1 ? 0 : 1;
        var (white, black) = match.Settings.GetPlayerCoinTypeOnIndex(0) == CarromItemTag.W ? (own, other) : (other, own);
        return look with { White = Data.GetPuckTexture(white), Black = BoardLook.BlackOf(Data.GetPuckTexture(black)) };
    }

    static Seat[] AgainstComputer(string? computersName) =>
    [
        new(Constant.ViewFormatName(Data.PlayerProfileData.s_name)),
        new(computersName ?? Phrase.Of("_Computer"), Level),
    ];

    static Seat[] TwoFriends() =>
    [
        new(Constant.ViewFormatName(GameProperties.LocalPlayer1Name)),
        new(Constant.ViewFormatName(GameProperties.LocalPlayer2Name)),
    ];

    static AiLevel Level => (AiLevel)Math.Clamp(GameProperties.ComputerLevel, 1, 5);
}
