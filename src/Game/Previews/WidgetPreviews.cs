/*
 * Lays out one gallery page with the kit's widgets in fixed boxes, grouped under captions. The
 * layout runs from x 40 to x 1040, and most rows start 16 below the baseline of their caption.
 * Most states are set while the tree is built, but the pressed button and the focused field need
 * live input. Two timers supply that input after the page has started, so those two widgets are
 * kept in locals.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>Every widget of the kit in its states.</summary>
static class WidgetPreviews
{
    [Preview("kit-widgets")]
    static Node Widgets()
    {
        var screen = new Node("Widgets");
        screen.Add(new Background());
        var page = screen.Add(new Node("Page") { Place = Place.Column() });

        Caption(page, 220, "Buttons: primary, secondary, quiet, danger, ghost");
        // Five buttons of 188 with gaps of 15 fill the width: 5 * 188 + 4 * 15 = 1000, from 40 to
        // 1040.
        page.Add(new PrimaryButton("Primary", "Play") { Place = Place.Box(40, 236, 188, 96) });
        page.Add(new SecondaryButton("Secondary", "Claim") { Place = Place.Box(243, 236, 188, 96) });
        page.Add(new QuietButton("Quiet", "Home") { Place = Place.Box(446, 236, 188, 96) });
        page.Add(new DangerButton("Danger", "Delete") { Place = Place.Box(649, 236, 188, 96) });
        page.Add(new GhostButton("Ghost", "Skip") { Place = Place.Box(852, 236, 188, 96) });

        Caption(page, 376, "States: normal, pressed, disabled, with a price");
        page.Add(new PrimaryButton("Normal", "Play") { Place = Place.Box(40, 392, 232, 96) });
        // Built like the normal button beside it; only the press sent by the timer below makes it
        // differ.
        var pressed = page.Add(new PrimaryButton("Pressed", "Play") { Place = Place.Box(296, 392, 232, 96) });
        page.Add(new PrimaryButton("Disabled", "Play") { Place = Place.Box(552, 392, 232, 96), Interactable = false });
        page.Add(new SecondaryButton("Price", "2,500") { Place = Place.Box(808, 392, 232, 96), Picture = "coin" });

        Caption(page, 532, "Icon buttons, currency pill, badges");
        // The boxes differ in height but share a middle line at y 590: 548 + 84 / 2, 558 + 64 / 2
        // and 568 + 44 / 2. Keep that sum when a size changes.
        page.Add(new IconButton("Settings", MaterialIconKind.Cog) { Place = Place.Box(40, 548, 84, 84) });
        page.Add(new IconButton("Close", MaterialIconKind.Close, Palette.Danger) { Place = Place.Box(144, 548, 84, 84) });
        page.Add(new IconButton("Accept", MaterialIconKind.Check, Palette.Secondary) { Place = Place.Box(248, 548, 84, 84) });
        page.Add(new CurrencyPill("Coins", "coin", 12450) { Place = Place.Box(374, 558, 262, 64) });
        page.Add(new CurrencyPill("Cash", "cash", 86) { Place = Place.Box(668, 558, 200, 64) });
        page.Add(new Badge("2") { Place = Place.Box(902, 568, 44, 44) });
        page.Add(new Badge("3", counts: true) { Place = Place.Box(964, 568, 44, 44) });

        Caption(page, 678, "Segmented switch, toggle, slider");
        page.Add(new SegmentedSwitch("Switch", "Today", "All time") { Place = Place.Box(40, 694, 520, 88) });
        page.Add(new Switch("On", on: true) { Place = Place.Box(602, 708, 112, 60) });
        page.Add(new Switch("Off") { Place = Place.Box(734, 708, 112, 60) });
        page.Add(new ValueSlider("Slider") { Value = 0.6f, Place = Place.Box(878, 708, 162, 60) });

        Caption(page, 830, "Progress bar, star rating, timer ring, avatars");
        page.Add(new Label("Count", "310 / 500")
        {
            Style = Letter.TabChosen.Centered.At(26),
            Color = Palette.Muted,
            Place = Place.Box(40, 848, 260, 40),
        });
        // The share is set by hand to match the label above it: 310 / 500 = 0.62. Change both
        // together.
        page.Add(new ProgressBar { Share = 0.62f, Place = Place.Box(40, 892, 260, 28) });
        page.Add(new Stars("Stars", 2) { Place = Place.Box(332, 860, 228, 72) });
        page.Add(new TimerRing("Timer1", "11") { Share = 0.75f, Place = Place.Box(586, 850, 92, 92) });
        page.Add(new TimerRing("Timer2", "7") { Share = 0.45f, Place = Place.Box(688, 850, 92, 92) });
        page.Add(new TimerRing("Timer3", "3") { Share = 0.18f, Place = Place.Box(790, 850, 92, 92) });
        page.Add(new Avatar("Framed", "avatar-3") { Frame = "frame-lotus", Place = Place.Box(928, 840, 112, 112) });

        Caption(page, 990, "List rows: normal, own row");
        // Show is called on the row that Add returns, so the row is already part of the page when
        // it is filled.
        page.Add(new RankRow("Row1") { Place = Place.Box(40, 1006, 1000, 108) }).Show(1, "avatar-3", "Leela", "4,820", "coin");
        page.Add(new RankRow("Row2") { Place = Place.Box(40, 1130, 1000, 108) }).Show(2, "avatar-1", "Mira", "4,310", "coin", own: true);

        Caption(page, 1284, "Input field: empty, in use");
        page.Add(new InputField("Empty", "Your name") { Place = Place.Box(40, 1300, 488, 96) });
        var used = page.Add(new InputField("Used") { Text = "Mira", Place = Place.Box(552, 1300, 488, 96) });

        Caption(page, 1440, "Toast, speech bubble");
        page.Add(new Toast("Toast", "Chest added to your niche") { Place = Place.Box(40, 1456, 560, 92) });
        page.Add(new SpeechBubble("Well played!") { Place = Place.Box(660, 1456, 380, 92) });

        Caption(page, 1624, "Banner");
        var place = Place.Box(40, 1640, 1000, 176);
        page.Add(new OfferBanner("Banner", "mode-vip", "Lantern week", "Double keys until Sunday", "Go") { Place = place });
        // The position is read when the timer fires, not while the tree is being built. No release
        // is sent here, and 0.5 seconds falls before the picture, which is taken after 1 second by
        // default.
        page.After(0.5f, () => page.App.Input.Press(0, pressed.CanvasPosition));
        // Comes after the press and still ahead of the picture. A longer delay than the preview's
        // After would leave the field out of use in the picture.
        page.After(0.7f, () => page.App.Input.Focus = used.Field);
        return screen;
    }

    /// <summary>
    /// Takes the baseline rather than the top: a baseline of 220 gives a box from 196 to 228, which
    /// leaves 8 free above widgets that start at 236.
    /// </summary>
    static void Caption(Node page, float baseline, string text) =>
        page.Add(new Label("Caption", text) { Style = Letter.Note, Color = Palette.Muted, Place = Place.Box(40, baseline - 24, 1000, 32) });
}
