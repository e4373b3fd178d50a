/*
 * Keeps one AudioSource for each named clip, which the menu, the matches and the chests start and
 * stop by name. Effects start through the static Play, which asks the sound switch and, for some
 * of them, the current scene; the looping menu music asks the music switch instead. Muting is
 * separate from that check: it sets a flag on the sources, so what is already running goes on
 * unheard. On waking, the node subscribes to button clicks and scene changes, and these drive the
 * click sounds and the music.
 */
namespace Strivane.Game;

/// <summary>Plays the game's named sounds, as far as the player has switched them on.</summary>
public sealed class Sound_handler() : Node("Sound_handler")
{
    /// <summary>
    /// A source has one voice at a time: playing it again stops the former run, while different
    /// sources can sound together. Those made with loop: true go on until they are stopped.
    /// </summary>
    public readonly AudioSource
        IntroSound = new("IntroSound", loop: true),
        ClickSound = new("ClickSound"),
        SpinSound = new("SpinSound", loop: true),
        SpinStartSound = new("SpinStartSound"),
        SpinStopSound = new("SpinStopSound"),
        CoinsCollectSound = new("CoinsCollectSound"),
        searchingSpin = new("searchingSpin", loop: true),
        GameWinner = new("GameWinner"),
        WinSound = new("WinSound"),
        LoseSound = new("LoseSound"),
        TossThrow = new("TossThrow"),
        TossDrop = new("TossDrop"),
        MistakeSound = new("MistakeSound"),
        TokenSound = new("TokenSound"),
        GoalSound = new("GoalSound"),
        TickSound = new("TickSound"),
        Gacha_CardBarIncreasedFillSound = new("Gacha_CardBarIncreasedFillSound"),
        Gacha_CardOutOfTheChestSound = new("Gacha_CardOutOfTheChestSound"),
        Gacha_CashSoundAddInventoryAnim = new("Gacha_CashSoundAddInventoryAnim"),
        Gacha_ChestDrop = new("Gacha_ChestDrop"),
        Gacha_CoinDeductSound = new("Gacha_CoinDeductSound"),
        Gacha_CardBounceAnim = new("Gacha_CardBounceAnim"),
        Gacha_ChestGoingInProfileAnim = new("Gacha_ChestGoingInProfileAnim"),
        Gacha_ChestDropMainMenuAnim = new("Gacha_ChestDropMainMenuAnim"),
        Gacha_ChestPopupOpen = new("Gacha_ChestPopupOpen"),
        Gacha_ChestUnlockButtonTimmer = new("Gacha_ChestUnlockButtonTimmer"),
        Gacha_CardUpgradeCompleteAnim = new("Gacha_CardUpgradeCompleteAnim"),
        Gacha_CardUpgradeDanceAnim = new("Gacha_CardUpgradeDanceAnim"),
        Gacha_ChestOpen = new("Gacha_ChestOpen");

    /// <summary>
    /// Effects spreads this list into its own, so a clip added here is reached by mute_all as well
    /// as by the two GameController methods.
    /// </summary>
    AudioSource[] Match => [MistakeSound, TokenSound, GoalSound, WinSound, LoseSound, TossDrop, TossThrow, GameWinner, TickSound];

    /// <summary>
    /// Play only holds back new starts, so a clip has to stand here for mute_all to silence it
    /// while it is running. IntroSound stays out because the music has a switch of its own.
    /// </summary>
    AudioSource[] Effects =>
    [
        .. Match, ClickSound, SpinSound, CoinsCollectSound, searchingSpin,
        Gacha_CardBarIncreasedFillSound, Gacha_CardOutOfTheChestSound, Gacha_CashSoundAddInventoryAnim, Gacha_ChestDrop,
        Gacha_CoinDeductSound, Gacha_CardBounceAnim, Gacha_ChestGoingInProfileAnim, Gacha_ChestDropMainMenuAnim,
        Gacha_ChestPopupOpen, Gacha_ChestUnlockButtonTimmer, Gacha_CardUpgradeCompleteAnim, Gacha_CardUpgradeDanceAnim, Gacha_ChestOpen,
    ];

    public static Sound_handler Instance => App.Current.Get<Sound_handler>();

    /// <summary>
    /// The checks below treat any state but MAINMENU as a match, the tutorial included.
    /// </summary>
    static bool InMenu => GameUtility.currentSceneState == SceneState.MAINMENU;

    protected override void OnWake()
    {
        App.ButtonClicked.Add(this, Click);
        // SetBGMusic looks at GameUtility.currentSceneState, which must name the new scene by the
        // time this signal is raised, or the music follows the former one.
        App.Scenes.Changed.Add(this, _ => SetBGMusic());
    }

    protected override void OnStart()
    {
        // While "Playing" reads 0, both switches are turned on and 1 is stored. Later starts
        // return here, so they don't overwrite what the player has chosen.
        if (App.Settings.GetInt("Playing") != 0) return;
        GameProperties.IsSoundOn = true;
        GameProperties.IsMusicOn = true;
        App.Settings.Set("Playing", 1);
    }

    // The menu.
    public void Play_IntroSound()
    {
        if (InMenu && GameProperties.IsMusicOn) IntroSound.Play();
    }
    public void Stop_IntroSound() => IntroSound.Stop();
    public void Play_ClickSound() => Play(ClickSound);
    public void Stop_ClickSound() => ClickSound.Stop();
    /// <summary>
    /// The toss starts only in the menu, the reverse of the table sounds further down, which ask
    /// for !InMenu.
    /// </summary>
    public void Play_TossThrow() => Play(TossThrow, InMenu);
    public void Play_TossDrop() => Play(TossDrop, InMenu);
    public void Play_SpinSound() => Play(SpinSound);
    public void Play_SpinStartSound() => Play(SpinStartSound);
    public void Play_SpinStopSound() => Play(SpinStopSound);
    /// <summary>
    /// Shares its source with Play_TickSound, so either one cuts off the other. This one starts in
    /// any scene, but Stop_TickSound does nothing in the menu.
    /// </summary>
    public void Play_PinSound() => Play(TickSound);
    public void Stop_SpinSound() => SpinSound.Stop();
    /// <summary>
    /// The clip loops, so stopSearchingSpin has to follow; that one has no scene condition and
    /// still works after the scene has changed.
    /// </summary>
    public void playSearchingSpin() => Play(searchingSpin, GameUtility.GetActiveScene() is SceneState.MAINMENU or SceneState.TUTORIALMATCH);
    public void stopSearchingSpin() => searchingSpin.Stop();
    public void Play_CoinsCollectSound() => Play(CoinsCollectSound);

    // Matches.
    public void Play_WinSound() => Play(WinSound);
    public void Play_LoseSound() => Play(LoseSound);
    public void Play_GameWinner() => Play(GameWinner);
    public void Stop_GameWinner() => GameWinner.Stop();
    public void Play_MistakeSound() => Play(MistakeSound, !InMenu);
    public void Play_TokenSound() => Play(TokenSound, !InMenu);
    public void Play_GoalSound() => Play(GoalSound, !InMenu);
    public void Play_TickSound() => Play(TickSound, !InMenu);
    public void Stop_MistakeSound() => StopInMatch(MistakeSound);
    public void Stop_TokenSound() => StopInMatch(TokenSound);
    public void Stop_TickSound() => StopInMatch(TickSound);

    // Chests and cards.
    public void Play_GachaCardBarIncreaseBarFilledSound() => Play(Gacha_CardBarIncreasedFillSound);
    public void Play_GachaCardBounceAnimSound() => Play(Gacha_CardBounceAnim);
    public void Play_GachaCardOutOfTheChestSound() => Play(Gacha_CardOutOfTheChestSound);
    public void Play_GachaCoinDeductSound() => Play(Gacha_CoinDeductSound);
    public void Play_GachaCashSoundAddInventoryAnimSound() => Play(Gacha_CashSoundAddInventoryAnim);
    public void Play_GachaChestDropSound() => Play(Gacha_ChestDrop);
    public void Play_GachaChestDropMainMenuAnimSound() => Play(Gacha_ChestDropMainMenuAnim);
    public void Play_GachaChestPopupOpenSound() => Play(Gacha_ChestPopupOpen);
    public void Play_GachaChestGoingInProfileAnimSound() => Play(Gacha_ChestGoingInProfileAnim);
    public void Play_GachaChestUnlockButtonTimmerSound() => Play(Gacha_ChestUnlockButtonTimmer);
    public void Play_GachaCardUpgradeCompleteAnimSound() => Play(Gacha_CardUpgradeCompleteAnim);
    public void Play_GachaCardUpgradeDanceAnimSound() => Play(Gacha_CardUpgradeDanceAnim);
    public void Play_GachaChestOpenSound() => Play(Gacha_ChestOpen);

    /// <summary>Silences every effect, but not the music.</summary>
    public void mute_all() => Mute(Effects, true);
    /// <summary>
    /// An effect that was running when mute_all came is heard again from where it has got to. One
    /// that was asked for while the switch was off never started, so it stays silent.
    /// </summary>
    public void unmute_all() => Mute(Effects, false);

    /// <summary>Ends the sounds of a match.</summary>
    public void GameControllerMute_all()
    {
        // Stopped, not muted: GameControllerUnmute_all doesn't bring these sounds back, and each
        // needs a new Play.
        foreach (var source in Match) source.Stop();
    }
    public void GameControllerUnmute_all() => Mute(Match, false);

    /// <summary>Keeps the player's choice, and lets the effects follow it.</summary>
    public void SwitchSound(bool on)
    {
        // Reaches the sources of this node only; the setter of GameConstants.pIsSoundOn also
        // switches the SoundHandler of a running match.
        GameProperties.IsSoundOn = on;
        if (on) unmute_all();
        else mute_all();
    }

    /// <summary>Keeps the player's choice, and lets the menu's music follow it.</summary>
    public void SwitchMusic(bool on)
    {
        GameProperties.IsMusicOn = on;
        SetBGMusic();
    }

    /// <summary>Lets the sound buttons of an older match show the stored choice.</summary>
    public void SoundSpriteChange()
    {
        if (InMenu) return;
        var match = App.Find<ILegacyMatch>();
        var sound = App.Settings.GetInt(Constant.keySound);
        // Without such a match, or with a stored value other than 0 or 1, both buttons stay as
        // they are. Otherwise exactly one shows: the on button for 1, the off button for 0.
        if (match == null || sound is not (0 or 1)) return;
        match.BtnSoundOn.Active = sound == 1;
        match.BtnSoundOff.Active = sound == 0;
    }

    /// <summary>Starts the menu's music, or ends it, as place and switch ask for.</summary>
    public void SetBGMusic()
    {
        // Play begins the clip anew, so a call while the music is running starts it over.
        if (InMenu && GameProperties.IsMusicOn) IntroSound.Play();
        else IntroSound.Stop();
    }

    // In a match each button has a sound of its own, so that two taps don't cut each other off.
    void Click(Button button)
    {
        if (MainStateHandler.GetMainStateObject() is { } match)
        {
            App.Log.Info("PlaySound BButtonExt");
            // The button's hash code is the id, so a second tap on the same button restarts its
            // click. The handler's own isSoundOn decides whether it is heard, not the check in
            // Play.
            match.pSoundHandler.Play(button.GetHashCode(), SoundClips.ButtonClick, volume: GameConstants.VOLUME_BUTTON_CLICK);
        }
        else Play_ClickSound();
    }

    static void Play(AudioSource source, bool here = true)
    {
        // A call that fails either condition is dropped, not kept for later, and leaves a run that
        // is already going untouched.
        if (here && GameConstants.pIsSoundOn) source.Play();
    }

    static void StopInMatch(AudioSource source)
    {
        if (!InMenu) source.Stop();
    }

    static void Mute(AudioSource[] sources, bool muted)
    {
        // A source keeps the flag even when nothing is playing and hands it to its next voice.
        foreach (var source in sources) source.Muted = muted;
    }
}
