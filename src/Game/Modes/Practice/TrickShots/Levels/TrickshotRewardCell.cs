/*
 * Draws one reward of TrickshotRewardPanel's track: a card, a lock sign on the line, and the two
 * halves of line that lead to its neighbours. Init derives the state from TrickShotProgress and
 * switches all parts by it, while OnResize lays the line down or across as the panel's columns
 * require. A tap on the button goes back to the panel's Collect with the position and reward that
 * Init stored last.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Practice;

/// <summary>A milestone of the reward track, on the line that joins them all.</summary>
public sealed class TrickshotRewardCell : Node
{
    public enum State { Locked, Unlocked, Claimed }

    /// <summary>
    /// The panel's list uses this gap too, and the line lengths in OnResize depend on it.
    /// </summary>
    public const float Gap = 24;
    const float LineAt = 80, CardLeft = 148, CardRight = 40;

    readonly TrickshotRewardPanel parent;
    readonly Box lineLeft, lineRight;
    readonly Disc objLockIcon, objUnlockIcon;
    readonly CardFace bg;
    readonly Image coins;
    readonly Label txtTitle, txtLevel, txtRewardAmount, condition;
    readonly SecondaryButton collectButton;
    readonly Chip collectedText;
    /// <summary>
    /// An empty reward stands in until Init, so the field is never null.
    /// </summary>
    TrickShotRewardJson reward = new();
    int index;

    public TrickshotRewardCell(TrickshotRewardPanel parent)
    {
        this.parent = parent;
        Add(lineLeft = new Box("lineLeft"));
        Add(lineRight = new Box("lineRight"));
        Add(objLockIcon = new Disc("objLockIcon", MaterialIconKind.Lock, 80, 40, Palette.Night) { Color = Palette.Muted });
        objLockIcon.Place = Place.Left(LineAt, 0, 80, 80);
        Add(objUnlockIcon = new Disc("objUnlockIcon", MaterialIconKind.LockOpenVariant, 80, 40) { Place = Place.Left(LineAt, 0, 80, 80) });
        Add(bg = new CardFace { Place = Place.Fill(CardLeft, 0, CardRight, 0) });
        bg.Add(coins = new Image("Coins") { Place = Place.Left(100, 0, 152, 152) });
        bg.Add(txtTitle = new Label("txtTitle") { Style = Letter.Tab, Color = Palette.Muted, Place = Place.Box(196, 20, 360, 36) });
        bg.Add(txtRewardAmount = new Label("txtRewardAmount") { Style = Letter.ScreenTitle, Place = Place.Box(196, 54, 360, 68) });
        bg.Add(txtLevel = new Label("txtLevel") { Style = Letter.TipTitle, Color = Palette.Ivory, Place = Place.Box(196, 122, 360, 40) });
        bg.Add(collectButton = new SecondaryButton("collectButton", "_COLLECT") { TextSize = 36, Place = Place.Right(-157, 0, 250, 92) });
        bg.Add(collectedText = new Chip("collectedText", "_Collected", MaterialIconKind.Check));
        collectedText.Place = Place.Right(-157, 0, collectedText.Width, collectedText.Height);
        bg.Add(condition = new Label("Condition", "_Three stars needed") { Style = Letter.Tab.Centered, Color = Palette.Muted });
        condition.Place = Place.Right(-157, -30, 280, 40);
        condition.Add(new Stars("Stars", TrickShotProgress.MostStars, size: 52) { Y = 52, Alpha = 0.4f });
        // The fields are read at the tap and not here, so a refilled cell collects the reward it
        // shows now.
        collectButton.Clicked.Add(this, () => parent.Collect(index, reward));
    }

    /// <summary>
    /// The position counts from 1, and so does the level in the reward.
    /// </summary>
    public void Init(int position, TrickShotRewardJson reward, bool isLast)
    {
        var state = StateOf(reward.level);
        var isLocked = state == State.Locked;
        index = position;
        this.reward = reward;
        Name = $"Reward{position}";
        txtTitle.Text = Phrase.Of("REWARD {0}", position);
        txtLevel.Text = Phrase.Of("Level {0}", reward.level);
        txtRewardAmount.Text = Constant.ViewFormatPrize(reward.coins);
        objLockIcon.Active = isLocked;
        condition.Active = isLocked;
        objUnlockIcon.Active = !isLocked;
        // One of the button, the collected chip and the condition is active at a time, as they
        // share the right side of the card.
        collectButton.Active = state == State.Unlocked;
        collectedText.Active = state == State.Claimed;
        bg.Mood = MoodOf(state);
        // The whole-number division adds a step at every second position, up to the sixth picture:
        // position 1 gives 2, positions 2 and 3 give 3, and 8 and beyond give 6.
        coins.Picture = $"coins-{Math.Min(6, position / 2 + 2)}";
        coins.Alpha = isLocked ? 0.5f : 1;
        txtRewardAmount.Color = isLocked ? Palette.Muted : Palette.Coins;
        txtLevel.Color = isLocked ? Palette.Muted : Palette.Ivory;
        // The track begins at the first reward and ends at the last, so these have no line on
        // their outer side.
        lineLeft.Active = position > 1;
        lineRight.Active = !isLast;
        // Both halves take this cell's own state, so the line changes colour midway between an
        // unlocked reward and a locked one.
        lineLeft.Fill = isLocked ? Palette.Well : Palette.TealLine;
        lineRight.Fill = lineLeft.Fill;
    }

    // Down the column; from side to side, a line leaves at the right edge and comes back at the left one.
    protected override void OnResize()
    {
        // Down the column, each half is 104 long: half of the panel's cell height of 184 plus half
        // of the gap of 24, 92 + 12. Two halves then meet in the middle of the gap. Change one of
        // these numbers and the line breaks or overlaps. Side by side there is no gap, so the
        // halves only reach the cell's edges.
        lineLeft.Place = parent.HasColumns ? Place.Left(LineAt / 2, 0, LineAt, 8) : Place.Left(LineAt, 52, 8, 104);
        lineRight.Place = parent.HasColumns ? Place.Right(-CardRight / 2, 0, CardRight, 8) : Place.Left(LineAt, -52, 8, 104);
    }

    static State StateOf(int level)
    {
        // Claimed is tested first, for a claimed level that also counts as cleared would otherwise
        // offer its reward again.
        if (TrickShotProgress.IsClaimed(level)) return State.Claimed;
        return TrickShotProgress.IsCleared(level) ? State.Unlocked : State.Locked;
    }

    static CardMood MoodOf(State state) => state switch
    {
        State.Locked => CardMood.Locked,
        State.Unlocked => CardMood.Chosen,
        _ => CardMood.Plain,
    };
}
