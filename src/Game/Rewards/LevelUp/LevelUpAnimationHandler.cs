/*
 * Builds the picture of a level-up once and fills it anew for each showing. The constructor lays
 * out empty labels and takes the button row from LevelUPAnimToggler. That panel calls
 * UpdateLevelValue when it is shown, which reads the level data and the profile and starts the
 * animations, and ShowDouble once a video has paid. CoinsPosition tells it where the flying coins
 * start.
 */
using System.Numerics;

namespace Strivane.Game;

/// <summary>What the popup of a new level shows: the level on its seal, the way to the next, and the coins.</summary>
public sealed class LevelUpAnimationHandler : Node
{
    readonly Image seal, sack;
    readonly Image[] fireworks;
    readonly Label levelTop, levelInPanel, next, xp, coins, caption;
    readonly ProgressBar fill;

    public LevelUpAnimationHandler(ButtonRow buttons) : base("Content")
    {
        Add(new Beams { Place = Place.At(0, 420, 1500, 1500) });
        fireworks = [Firework(-350, 520, 280), Firework(350, 460, 230)];
        var popup = Add(new Popup("BG", "_Level up", close: false, ribbonHeight: 140) { Y = -170 });
        Add(seal = new Image("StarGroup") { Picture = "seal-teal", Place = Place.At(0, 420, 400, 400) });
        seal.Add(levelTop = new Label("TxtLevelTop")
        {
            Style = Letter.Score.Centered.At(160),
            Color = Palette.Ivory,
            Place = Place.At(0, 0, 270, 200),
        });

        var way = popup.Body.Add(new Node("XPContainer") { Place = Place.TopWide(0, 84) });
        var star = way.Add(new Box("Star")
        {
            Fill = Palette.Quiet.Face,
            Border = Palette.Well,
            Radius = 42,
            Place = Place.Box(0, 0, 84, 84),
        });
        star.Add(levelInPanel = new Label("TxtLevelInPanel") { Style = Letter.Title.Centered, Color = Palette.Ivory });
        way.Add(next = new Label("TxtNext") { Style = Letter.Stat, Color = Palette.Muted, Place = Place.Box(108, 0, 400, 40) });
        way.Add(xp = new Label("TxtCurrentXp")
        {
            Style = Letter.SmallTitle.Right,
            Color = Palette.Ivory,
            Place = Place.Box(524, 0, 300, 40),
        });
        // Ends at 108 + 716 = 824, level with the right edge of the experience label at 524 + 300.
        // Change these widths together.
        way.Add(fill = new ProgressBar("Fill") { Place = Place.Box(108, 48, 716, 28) });

        var well = popup.Body.Add(new Well("CoinsSection") { Place = Place.TopWide(0, 260) });
        well.Add(sack = new Image("Picture") { Place = Place.At(-160, 0, 220, 220) });
        well.Add(coins = new Label("TxtCoinsValue") { Style = Letter.Score, Color = Palette.Coins, Place = Place.Box(400, 50, 400, 112) });
        // Has no style here because UpdateLevelValue and ShowDouble each set their own.
        well.Add(caption = new Label("TxtValue") { Place = Place.Box(400, 156, 400, 64) });
        popup.Body.Add(buttons);
    }

    /// <summary>
    /// Worked out at each call, so it is right for wherever the sack stands when the player
    /// collects.
    /// </summary>
    public Vector2 CoinsPosition => sack.CanvasMiddle;

    public void UpdateLevelValue()
    {
        var reached = GameManager.Instance.dataManager.levelUpData.data;
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        // The seal and the small star both show the level just reached, and the line beside the
        // star names the one after: 13 gives "13" twice and then 14.
        levelTop.Text = levelInPanel.Text = $"{reached.level}";
        next.Text = Phrase.Of("_On to level {0}", reached.level + 1);
        xp.Text = $"{Constant.ViewFormatPrize(profile.xp)} / {Constant.ViewFormatPrize(reached.xpReq)}";
        coins.Text = $"+{Constant.ViewFormatPrize(reached.reward.coins)}";
        sack.Picture = RewardLook.Heap(reached.reward.coins, isCash: false);
        // Text, style and colour are all set again, since ShowDouble may have changed them in an
        // earlier showing.
        caption.Text = "_coins for you";
        caption.Style = Letter.Subtitle;
        caption.Color = Palette.Muted;
        // Emptied first, so that the bar grows from nothing at each showing.
        fill.Share = 0;
        // The cast keeps this from being a whole-number division, which would give 0 for 310 of
        // 2150 instead of about 0.14. The lower bound of 1 avoids dividing by zero while the
        // profile has no xpReq.
        fill.FillTo((float)profile.xp / Math.Max(1, profile.xpReq), 1);

        // The tilt has to be set before the turn starts, or the seal would have no way to go.
        // OutBack swings it a little past upright before it settles.
        seal.Rotation = 90;
        seal.TurnTo(0, 0.7f, Ease.OutBack, 0.15f);
        seal.Pop(0.15f);
        // The fireworks go off one after the other, with 0.5 for the first and 0.75 for the
        // second.
        foreach (var (i, firework) in fireworks.Index()) firework.Pop(0.5f + 0.25f * i);
    }

    /// <summary>
    /// Takes only the added coins, not the total: the large number keeps the level's own reward,
    /// and the added amount replaces the words below it.
    /// </summary>
    public void ShowDouble(int more)
    {
        caption.Text = $"+{Constant.ViewFormatPrize(more)}";
        caption.Style = Letter.ScreenTitle;
        caption.Color = Palette.Mint;
        caption.Pop();
        sack.Pop();
        Sound_handler.Instance.Play_GachaCardBounceAnimSound();
    }

    Image Firework(float x, float y, float size) => Add(new Image("Firework") { Picture = "firework", Place = Place.At(x, y, size, size) });
}
