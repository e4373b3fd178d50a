using static Strivane.Game.PowerUpType;

namespace Strivane.Game;

/// <summary>
/// The power-ups of a match: a button for each, one for a shot, a few for the match. The mode says when they may be pressed; one works
/// only once the server has counted it off.
/// </summary>
public sealed partial class PowerUpIngamePanel : Node
{
    const float ComesIn = 0.25f;

    readonly MatchScene scene;
    readonly MatchHud hud;
    readonly PowerUpRules rules;
    readonly PowerUpRow buttonHolder;
    readonly Dictionary<PowerUpType, PowerUpButtonConfig> powerUpsButtons = [];
    readonly List<PowerUpShine> powerUpShine = [];
    readonly Well counter;
    readonly Label powerUpCount;
    readonly Button maxLimitButton;
    readonly PowerUpAnimationHandler animationHandler;
    readonly PowerUpMaxUseHandler maxUsePowerUpHandler;
    readonly PowerUpIconAnimation overlayIcon;

    PowerUpType asked = NONE; // the server has been asked for it, and hasn't answered
    PowerUpType paid = NONE; // the server has counted it off; it is switched on as soon as the player may aim
    bool isActivated, isShining;

    public PowerUpIngamePanel(MatchScene scene, MatchHud hud, PowerUpRules rules) : base("PowerUpPanel")
    {
        this.scene = scene;
        this.hud = hud;
        this.rules = rules;
        isActivated = rules.IsOnline;
        Add(buttonHolder = new PowerUpRow());
        foreach (var type in rules.Kinds)
        {
            var button = powerUpsButtons[type] = buttonHolder.Add(new PowerUpButtonConfig(type));
            powerUpShine.Add(button.Insert(0, new PowerUpShine(0.15f * powerUpShine.Count)));
            button.Clicked.Add(this, () => PowerUpAction(type));
        }
        buttonHolder.Add(counter = new Well("Uses") { Radius = 36 });
        counter.Add(powerUpCount = new Label("PowerUpCount")
        {
            Style = Letter.AccountName.Centered,
            Color = Palette.Ivory,
            Place = Place.TopWide(-48, 52, 8),
        });
        counter.Add(new Label("Text", "_This match")
        {
            Style = Letter.Caption.Centered,
            Color = Palette.Muted,
            Place = Place.TopWide(-96, 36, 8),
        });
        AddSlide();
        Add(maxLimitButton = new Button("MaxLimitButton") { Active = false }).Clicked.Add(this, ShowMaxusePopUp);

        hud.Table.Top.Add(animationHandler = new PowerUpAnimationHandler(hud.Board, rules.CardHoldsStriker));
        hud.Table.Top.Add(maxUsePowerUpHandler = new PowerUpMaxUseHandler());
        hud.Board.Add(overlayIcon = new PowerUpIconAnimation());

        // The prize has the middle of the frame.
        if (rules.IsOnline) SetOverBoardNotificationLocation(-300, overlayIcon.Y);
    }

    /// <summary>A power-up is switched on; the mode reports it.</summary>
    public Signal<PowerUpType> Used { get; } = new();

    public int currentUseCount { get; private set; }
    public int maxUsecount => rules.IsOnline ? Manager.Catalogue.maxLaserLine : Manager.Catalogue.maxInGamePowerUps;

    /// <summary>The one that is pressed for this shot, whether it works already or not.</summary>
    public PowerUpType currentPowerUpUse
    {
        get
        {
            if (asked != NONE) return asked;
            return paid != NONE ? paid : Power.Armed;
        }
    }

    static PowerUpManager Manager => PowerUpManager.instance;
    BoardPower Power => hud.Board.Power;
    bool IsAtLimit => Manager.Catalogue.version > 0 && currentUseCount >= maxUsecount;
    bool IsOffered => isActivated && !isLock && !IsAtLimit && currentPowerUpUse == NONE;

    /// <summary>On for the player's shot, off otherwise.</summary>
    public void ActiveDeactivePowerButton(bool activate)
    {
        if (isLock) App.Log.Info($"ActiveDeactivePowerButtonOn Lock {activate}");
        isActivated = activate;
        if (!activate) HidePowerUpButton();
        Refresh();
    }

    public void SetPowerUpShine(bool isActive)
    {
        var hindrance = IsAtLimit ? "max uses reached"
            : isLock ? "powerup is locked"
            : rules.ShinesOnlyWithStock && rules.Kinds.All(static type => PowerUpKind.Of(type).Owned == 0) ? "no powerups are available"
            : null;
        if (isActive && hindrance != null) App.Log.Info($"Not activating powerup shine because {hindrance}.");
        isShining = isActive && hindrance == null;
        Refresh();
    }

    /// <summary>A rematch counts anew.</summary>
    public void ResetPowerUpUses()
    {
        currentUseCount = 0;
        Refresh();
    }

    /// <summary>From the middle of the board's upper edge.</summary>
    public void SetOverBoardNotificationLocation(float x, float y)
    {
        overlayIcon.X = x;
        overlayIcon.Y = y;
    }

    public void ShowMaxusePopUp() => maxUsePowerUpHandler.PopInUI(maxUsecount);

    /// <summary>One that the server has counted off: it works as soon as the player may aim.</summary>
    internal void TakePaid(PowerUpType type)
    {
        paid = type;
        currentUseCount = currentUseCount + 1;
    }

    protected override void OnWake()
    {
        Power.Changed.Add(this, OnPowerChanged);
        Manager.getPowerupsJson.Fetched.Add(this, Refresh);
        Manager.powerupUse.LimitReached.Add(this, OnLimitReached);
        GameManager.Instance.dataManager.OnProfileSaved.Add(this, Refresh);
    }

    protected override void OnShow()
    {
        // It may follow another button on its spot: the second click of a double one must not spend anything.
        Alpha = 0;
        TakesTouches = false;
        FadeTo(1, ComesIn, delay: ComesIn).Then(() => TakesTouches = true);
        PwrLockUnlock();
        Refresh();
    }

    protected override void OnHide() => HidePowerUpButton();

    protected override void OnFrame(float time)
    {
        if (paid != NONE && isActivated && hud.Board.Aim.IsActivated) SwitchOn();
    }

    void PowerUpAction(PowerUpType type)
    {
        if (App.Input.Fingers > 1 || !IsOffered) return;
        hud.HidePopUpBox();
        HidePowerUpButton();
        if (!HasInternet()) return;
        if (CountOf(type) == 0) OnOutOfPowerUps(type);
        else if (Manager.powerupUse.ConsumePowerup(type, HasFreeUse, OnPowerUseCallback)) asked = type;
        else scene.ShowToast(Constant.strConnectingtoserver);
        Refresh();
    }

    bool HasInternet()
    {
        if (scene.IsInternetAvailable()) return true;
        scene.ShowToast(Constant.strNoInternetPowerup);
        return false;
    }

    void OnOutOfPowerUps(PowerUpType type)
    {
        if (rules.IsOnline)
        {
            scene.ShowToast(Phrase.Of("_Out of Power ups"));
            return;
        }
        scene.ShowScreen(Screens.ScreenPowerupStore);
        ((PowerUpStoreScreen)scene.pScreenController.GetScreenObj(Screens.ScreenPowerupStore)).Window.ShowPowerUp(type);
    }

    // After a failure the button can be pressed again.
    void OnPowerUseCallback(bool isUsed)
    {
        if (!Alive) return;
        App.Log.Info($"   powerUp On use callback:   {asked}");
        if (isUsed) TakePaid(asked);
        asked = NONE;
        Refresh();
    }

    void SwitchOn()
    {
        var type = paid;
        paid = NONE;
        isShining = false;
        Used.Raise(type);
        Power.ActivatePower(type);
        if (rules.IsTrickShot) hud.Board.Aim.ActivatePowerUpHighlight();
        else animationHandler.PopInPowerUp(type);
    }

    void OnPowerChanged()
    {
        overlayIcon.SetThePowerUpIcon(Power.Armed);
        Refresh();
    }

    // The server has counted further than this panel, as in a match that was resumed.
    void OnLimitReached()
    {
        if (!rules.IsOnline) return;
        currentUseCount = maxUsecount;
        ShowMaxusePopUp();
    }

    /// <summary>What can be pressed: the stock, or what the match lends, or one that is free or may be paid for already.</summary>
    int CountOf(PowerUpType type)
    {
        var lent = rules.IsOnline ? Manager.Catalogue.vipLaserLines - currentUseCount : 0;
        var free = HasFreeUse || Manager.powerupUse.IsUnanswered(type) ? 1 : 0;
        return Math.Max(Math.Max(PowerUpKind.Of(type).Owned, lent), free);
    }

    PowerUpState StateOf(PowerUpType type)
    {
        if (isLock) return PowerUpState.CantUse;
        if (type == currentPowerUpUse) return PowerUpState.IsActive;
        return CountOf(type) > 0 ? PowerUpState.InUse : PowerUpState.ZeroCount;
    }

    void Refresh()
    {
        if (!Visible) return;
        foreach (var (type, button) in powerUpsButtons)
            button.Show(StateOf(type), CountOf(type), IsOffered, hasStore: !rules.IsOnline, isAwaited: type == asked);
        foreach (var shine in powerUpShine) shine.Active = isShining && IsOffered;
        powerUpCount.Text = Manager.Catalogue.version > 0 ? $"{currentUseCount} / {maxUsecount}" : $"{currentUseCount}";
        powerUpCount.Color = IsAtLimit ? Palette.Alert : Palette.Ivory;
        maxLimitButton.Active = IsAtLimit;
        powerUpbutton.Interactable = IsOffered;
    }
}
