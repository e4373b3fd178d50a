/*
 * Shows a prize in steps. ShowPrize sets picture, amount and colour and clears what an earlier
 * doubling left; ShowDouble then adds the extra amount below and withdraws the doubling button.
 * ShowTime touches just the countdown and the button for another spin, so it can be repeated
 * without replaying a pop or a sound. StandOn spreads the same nodes over a wide page, the prize
 * on the left half and the rest on the right.
 */
using System.Numerics;

namespace Strivane.Game;

/// <summary>Takes the wheel's place after a spin: the prize, the time to the next spin, and what a video would add.</summary>
sealed class SpinWheelNewWon : Node
{
    public readonly SpinAgainButton btnSpinAgain = new();
    public readonly PushButton btnDoubleUp = RewardLook.DoubleButton("btnDoubleUp"), btnBack = new PrimaryButton("BtnCollect", "_COLLECT");

    readonly Node beams, ribbon, prize, buttons;
    readonly Image picture;
    readonly Label wonText, doubled, timerText;

    public SpinWheelNewWon() : base("RewardedPopup")
    {
        Add(beams = new Beams { Place = Place.Top(0, -600, 1500, 1500) });
        Add(ribbon = new Ribbon("_Lucky you!", close: false) { Place = Place.Top(0, -170, 800, 128) });
        Add(prize = new Node("Prize") { Place = Place.Top(0, -720, 1080, 960) });
        picture = prize.Lit(null, 480, 360);
        wonText = prize.Line("txtAmount", "", Letter.Score.At(150), Palette.Coins, 720);
        doubled = prize.Line("DoubleUp", "", Letter.Amount, Palette.Mint, 870);
        timerText = this.Line("txtTimer", "", Letter.Subtitle, Palette.Muted, 1400);
        Add(buttons = new ButtonRow(btnSpinAgain, btnDoubleUp, btnBack) { Even = false, Place = NewSpinWheel.MainAction });
    }

    public Vector2 PrizePosition => picture.CanvasMiddle;

    public void StandOn(Spread page)
    {
        page.Put(beams, Page.Half(right: false).Amid(60, 1500, 1500));
        page.Put(prize, Page.Half(right: false).Amid(-60, 1000, 960));
        page.Put(ribbon, Page.Half(right: true).Amid(200, 800, 128));
        page.Put(timerText, Page.Half(right: true).Amid(70, 900, 45));
        page.Put(buttons, Page.Half(right: true).Amid(-60, 1000, 148));
    }

    public void ShowPrize(int earned, bool isCash, bool offersDouble)
    {
        picture.Picture = RewardLook.Heap(earned, isCash);
        wonText.Text = Constant.ViewFormatPrize(earned);
        wonText.Color = RewardLook.ColorOf(isCash);
        // ShowDouble leaves this text active, so a second prize on the same node would otherwise
        // stand above the earlier "+" amount.
        doubled.Active = false;
        btnDoubleUp.Active = offersDouble;
        // Set to 0 first, so that the fade starts from nothing also when the beams are still lit
        // from the prize before.
        beams.Alpha = 0;
        beams.FadeTo(1, 0.4f);
        picture.Pop();
        wonText.Pop(0.15f);
        Sound_handler.Instance.Play_GachaCardUpgradeCompleteAnimSound();
    }

    public void ShowDouble(int more)
    {
        doubled.Text = $"+{more}";
        doubled.Active = true;
        btnDoubleUp.Active = false;
        doubled.Pop();
        Sound_handler.Instance.Play_GachaCardBounceAnimSound();
    }

    public void ShowTime(string next, bool offersSpin, int timesLeft)
    {
        timerText.Text = next;
        btnSpinAgain.Active = offersSpin;
        btnSpinAgain.SetCappingOfSpinAgain(timesLeft);
    }
}
