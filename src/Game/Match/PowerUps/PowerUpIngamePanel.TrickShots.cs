namespace Strivane.Game;

// In trick shots the aimer opens with a certain level, and the first one is free.
public partial class PowerUpIngamePanel
{
    const float UnlockGrows = 1, UnlockStays = 3;

    Node? hint;

    public bool isLock { get; private set; }

    bool HasFreeUse => rules.IsTrickShot && PowerUpManager.Profile.tsPowerUp == 0;

    void PwrLockUnlock()
    {
        if (!rules.IsTrickShot) return;
        hint?.Destroy();
        var level = OfflineDataConfig.Instance.offlineModeConfig.d.tricksShotUnlockLaserLine.freeLaserLine.level;
        isLock = GameManager.Instance.currentLevelNumber + 1 < level;
        powerUpsButtons[PowerUpType.LASER_LINE].Condition = Phrase.Of("_Unlocks from\nlevel {0}", level);
        if (isLock || GameProperties.TsPwrLock != 0) return;
        GameProperties.TsPwrLock = 1;
        App.Log.Info("Add animation");
        var pwrupUnlock = new SpeechBubble("_The aimer is yours now!", Tail.Down, 0.85f) { Name = "PwrupUnlock", Scale = 0 };
        var place = Place.TopRight(-pwrupUnlock.Width / 2, 48 + pwrupUnlock.Height / 2, pwrupUnlock.Width, pwrupUnlock.Height);
        pwrupUnlock.Place = place.Around(0.85f, 0);
        hint = Add(pwrupUnlock);
        hint.ScaleTo(0, 1, UnlockGrows, Ease.OutBack);
        hint.After(UnlockGrows + UnlockStays, hint.Destroy);
    }
}
