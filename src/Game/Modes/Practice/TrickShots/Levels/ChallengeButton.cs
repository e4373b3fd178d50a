/*
 * Draws one level's cell for ChallengeModeScreen, which fills it by calling Show and then
 * OnclockUnlock. That order matters, because Show sets the true state of the lock and
 * OnclockUnlock may put the lock back for a moment over a level that is already open. A tap does
 * no checks here: it passes the index to the list, which decides between the locked popup, the
 * aimer offer and the start.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>A level in the list: its number, its stars or the stars that open it, and its gift.</summary>
public sealed class ChallengeButton : Button
{
    const float UnlockTime = 1.5f;

    readonly ChallengeModeScreen list;
    readonly Node content;
    readonly CardFace img;
    readonly Label txtLevel, txtStarsRequired;
    readonly Stars starContainer;
    readonly Row lockedContainer;
    readonly Image imgGift;

    public ChallengeButton(ChallengeModeScreen list)
    {
        this.list = list;
        Add(content = new Node("Content"));
        content.Add(img = new CardFace());
        content.Add(txtLevel = new Label("txtLevel"));
        content.Add(starContainer = new Stars("starContainer", 0, size: 56, step: 60)).Y = -60;
        content.Add(lockedContainer = new Row("lockedContainer") { Gap = 8, Place = Place.At(0, -49, 0, 44) });
        lockedContainer.Add(new Icon("Lock", MaterialIconKind.Lock) { Color = Palette.Muted, Place = Place.At(0, 0, 34, 34) });
        lockedContainer.Add(txtStarsRequired = new Label("txtStarsRequired")
        {
            Style = Letter.CardTitle,
            Color = Palette.Muted,
            SnugTo = 100,
            Place = Place.At(0, 0, 0, 44),
        });
        lockedContainer.Add(new Image("Star") { Picture = "star-full", Place = Place.At(0, 0, 36, 36) });
        content.Add(imgGift = new Image("imgGift") { Picture = "gift", Place = Place.TopRight(-20, -22, 76, 76) });
        Clicked.Add(this, OnclickNext);
    }

    /// <summary>The level's index.</summary>
    public int LevelNumber { get; private set; }
    /// <summary>
    /// Follows the rule and not the picture: it is already true while OnclockUnlock still shows the
    /// lock.
    /// </summary>
    public bool Unlocked { get; private set; }

    /// <summary>
    /// The profile lists levels counted from 1 while LevelNumber counts from 0, so index 4 is
    /// looked up as 5.
    /// </summary>
    bool IsKnownAsCleared => GameManager.Instance.dataManager.PlayerProfileData.tsLevel.Contains(LevelNumber + 1);

    /// <summary>
    /// The index must lie within TrickShotProgress.Levels, which is read by it for the stars
    /// required.
    /// </summary>
    public void Show(int index, bool isOpen, bool isNext)
    {
        LevelNumber = index;
        Name = $"Level{index + 1}";
        txtLevel.Text = $"{index + 1}";
        starContainer.Full = TrickShotProgress.Best(index);
        txtStarsRequired.Text = $"{TrickShotProgress.Levels[index].requiredStar}";
        // Set before SetupImageBG, which reads it for the mood, size, colour and place of the
        // number.
        Unlocked = isOpen;
        // An unlock delayed by an earlier filling may still be waiting. Left alone, it would take
        // the lock off whatever level the cell shows by then.
        Cancel(DisableObject);
        ToggleLockImage(locked: !isOpen);
        SetupImageBG(isNext);
        RewardCheck(index + 1);
    }

    /// <summary>Shows the lock of a level that was just unlocked a moment longer. The level can already be played.</summary>
    public void OnclockUnlock(bool start)
    {
        // Without a start, the lock stays as Show has just set it.
        if (!start) return;
        ToggleLockImage(locked: true);
        After(UnlockTime, DisableObject);
    }

    /// <summary>Updates the gift by what the server knows, without the rewards that only this machine knows.</summary>
    public void RewardActive()
    {
        // This only hides or brightens the gift. It doesn't bring back one that RewardCheck has
        // hidden.
        if (TrickShotProgress.IsClaimed(LevelNumber + 1)) imgGift.Active = false;
        else if (IsKnownAsCleared) imgGift.Tint = SkiaSharp.SKColors.White;
    }

    protected override void OnStateChanged() => content.ScaleTo(Down ? 0.95f : 1, 0.08f);

    void OnclickNext() => list.Choose(LevelNumber);

    void ToggleLockImage(bool locked)
    {
        starContainer.Active = !locked;
        lockedContainer.Active = locked;
    }

    void DisableObject()
    {
        ToggleLockImage(locked: false);
        starContainer.ScaleTo(1.4f, 1, 0.35f, Ease.OutBack);
    }

    void SetupImageBG(bool isNext)
    {
        img.Mood = MoodOf(isNext);
        txtLevel.Style = Letter.Amount.Centered.At(Unlocked ? 84 : 60);
        txtLevel.Color = Unlocked ? Palette.Ivory : Palette.Hint;
        txtLevel.Place = Place.TopWide(Unlocked ? -82 : -74, 100, 12);
    }

    CardMood MoodOf(bool isNext)
    {
        // The lock is tested first, so a locked level doesn't look chosen even if the list names
        // it as next.
        if (!Unlocked) return CardMood.Locked;
        return isNext ? CardMood.Chosen : CardMood.Plain;
    }

    // The gift is bright if it can be collected, and pale while it is still to be earned.
    void RewardCheck(int number)
    {
        var data = GameManager.Instance.dataManager;
        var isCleared = TrickShotProgress.IsCleared(number);
        // A level that isn't cleared shows its gift only if a reward above 0 is set for it. A
        // cleared one shows it until it is claimed.
        var isLeft = !TrickShotProgress.IsClaimed(number) && (isCleared || data.GetTrickShotReward(number) > 0);
        imgGift.Active = data.PlayerProfileData._id != "" && isLeft;
        imgGift.Tint = isCleared ? SkiaSharp.SKColors.White : Palette.Muted;
    }
}
