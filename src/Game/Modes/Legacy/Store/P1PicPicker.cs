/*
 * Shows the striker cards and moves them a page at a time through StripPicker's swipes and arrows.
 * It opens at the stored choice, and each accepted move keeps b_Swipe off until the animation has
 * ended.
 */
namespace Strivane.Game.Modes.Legacy;

/// <summary>
/// Picks a striker. The strip moves only from a whole page. A stored choice other than the first lies between two pages, so it stays
/// there.
/// </summary>
public sealed class P1PicPicker() : StripPicker(nameof(P1PicPicker), Page, strikers.Select(static name => $"striker-{name}"))
{
    const int Page = 475, LastPage = -2849, StoredStep = 400, StoredChoices = 5;
    static readonly string[] strikers = ["marigold", "peacock", "lotus", "tiger", "jade", "wave", "night"];

    public bool b_Swipe = true;

    public static P1PicPicker Instance => OnDemand.Get<P1PicPicker>();

    public Node Pic_Object => Strip;

    protected override bool TakesSwipes => b_Swipe;

    public override void OnClickLeft() => Move(-1);
    public override void OnClickRight() => Move(1);

    public override void RestoreSelection()
    {
        var chosen = App.Settings.GetInt("StrikerSelectedNo");
        // Five of the seven cards can be restored; a number outside 0 to 4 leaves the strip
        // untouched.
        if (chosen is >= 0 and < StoredChoices)
        {
            Pic_Object.X = -StoredStep * chosen;
            Pic_Object.Children[chosen].Scale = 1;
        }
    }

    protected override void Move(int cards)
    {
        var x = Pic_Object.X;
        var isBetweenPages = MathF.Round(x) % Page != 0;
        // The seventh card lies at -6 * 475 = -2850, so both ends allow one unit of drift. From 0,
        // one card forward goes to -475.
        var isAtEnd = cards > 0 ? x <= LastPage : x >= -1;
        if (isBetweenPages || isAtEnd) return;
        b_Swipe = false;
        Pic_Object.MoveTo(x - cards * Page, 0, MoveTime).Then(() =>
        {
            Pic_Object.X = MathF.Round(Pic_Object.X);
            b_Swipe = true;
        });
    }
}
