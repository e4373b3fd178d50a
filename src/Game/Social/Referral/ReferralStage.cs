/*
 * Lays out the fixed picture once, and leaves to Show what depends on the player and the reward.
 * Both referral panels hold one and call Show from their own OnShow, so amount, currency and words
 * are refreshed together.
 */
namespace Strivane.Game;

/// <summary>The picture of an invitation: the player and a friend, the reward between them, and how much that is.</summary>
public sealed class ReferralStage : Surface
{
    readonly Avatar own;
    readonly Image heap;
    readonly Label amount, currency;

    public ReferralStage() : base("Stage", Palette.Festive)
    {
        Radius = 40;
        EdgeLight = Palette.BrassEdge;
        Place = Place.TopWide(0, 420);
        Add(new Box("Glow") { Fill = Palette.LampGlow, Place = Place.Top(0, -160, 560, 320) });
        // The avatars mirror each other at 262 from the middle. Being 212 wide, they begin 156
        // from it, which leaves 21 beside the heap, whose half is 135.
        Add(own = new Avatar("Own") { Place = Place.Top(-262, -156, 212, 212) });
        Add(new Avatar("Friend", "avatar-5") { Frame = "frame-cord", Place = Place.Top(262, -156, 212, 212) });
        Add(heap = new Image("Reward") { Place = Place.Top(0, -156, 270, 270) });
        var line = Add(new Row("Line") { IsSentence = true, Gap = 18, Place = Place.Bottom(0, 76, 0, 92) });
        line.Add(amount = new Label("Amount") { Style = Letter.Amount.At(72), SnugTo = 260, Place = Place.At(0, 0, 0, 92) });
        line.Add(currency = new Label("Currency") { Style = Letter.Row, Color = Palette.Ivory, SnugTo = 490 });
        currency.Place = Place.At(0, 0, 0, 56);
    }

    public void Show(int reward, bool isCash, string words)
    {
        own.ShowOwn(256);
        heap.Picture = isCash ? "cash-4" : "coins-3";
        amount.Color = isCash ? Palette.Cash : Palette.Coins;
        amount.Text = $"{reward}";
        currency.Text = words;
    }
}
