/*
 * Builds one page with the kit's buttons side by side, in text, picture, icon and disabled forms,
 * so that a change to their look can be judged at a glance.
 */
using Material.Icons;
using Strivane.Stage;

namespace Strivane.Game;

static class ButtonPreviews
{
    [Preview("kit-buttons")]
    static Node Buttons()
    {
        var root = new Node("Buttons");
        root.Add(new Background());
        // The first row steps by 203: 188 of button and 15 of gap, so the fifth ends at 852 + 188
        // = 1040, as the second row does.
        root.Add(new PrimaryButton("1", "Play") { Place = Place.Box(40, 236, 188, 96) });
        root.Add(new SecondaryButton("2", "Claim") { Place = Place.Box(243, 236, 188, 96) });
        root.Add(new QuietButton("3", "Home") { Place = Place.Box(446, 236, 188, 96) });
        root.Add(new DangerButton("4", "Delete") { Place = Place.Box(649, 236, 188, 96) });
        root.Add(new GhostButton("5", "Skip") { Place = Place.Box(852, 236, 188, 96) });
        root.Add(new PrimaryButton("6", "Play") { Place = Place.Box(40, 392, 232, 96) });
        // The same size as its neighbour on the left, so only the disabled look differs.
        root.Add(new PrimaryButton("7", "Play") { Place = Place.Box(552, 392, 232, 96), Interactable = false });
        root.Add(new SecondaryButton("8", "2,500") { Place = Place.Box(808, 392, 232, 96), Picture = "coin" });
        root.Add(new IconButton("9", MaterialIconKind.Cog) { Place = Place.Box(40, 548, 84, 84) });
        root.Add(new IconButton("10", MaterialIconKind.Close, Palette.Danger) { Place = Place.Box(144, 548, 84, 84) });
        root.Add(new IconButton("11", MaterialIconKind.Check, Palette.Secondary) { Place = Place.Box(248, 548, 84, 84) });
        return root;
    }
}
