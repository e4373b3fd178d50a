/*
 * Lays out one configured line of text with an optional bullet at its left. The constructor only
 * makes the parts; InitCell sets them from an UpdateMsg and then gives the cell its height.
 */
namespace Strivane.Game;

/// <summary>One line of an update prompt, set as the configuration wants it.</summary>
public sealed class UpdateCell : Node
{
    const float Indent = 64;

    readonly Label msg;
    readonly Image bullet;

    public UpdateCell() : base("UpdateCell")
    {
        IsPassage = true;
        Place = Place.TopWide(0, 0);
        Add(bullet = new Image("Bullet") { Picture = "puck-queen" });
        Add(msg = new Label("Msg"));
    }

    public void InitCell(UpdateMsg updateMsg)
    {
        var align = updateMsg.alignment.ToUpperInvariant() switch { "LEFT" => Align.Left, "RIGHT" => Align.Right, _ => Align.Center };
        // A size of 0 or less means the body size; others are held to 20 to 80, so 12 becomes 20.
        var size = updateMsg.size > 0 ? Math.Clamp(updateMsg.size, 20, 80) : Letter.Body.Size;
        var side = Math.Clamp(updateMsg.bulletSize, 0, Indent - 8);
        bullet.Active = updateMsg.bullet > 0;
        bullet.Place = Place.TopLeft(Indent / 2, -size / 2 - updateMsg.bulletPosY, side, side);
        msg.Text = updateMsg.msg;
        msg.Color = GameUtility.GetColor(updateMsg.color);
        msg.Style = Letter.Body.Wrapped.At(size) with { Align = align };
        // Without a bullet the text starts at the left edge instead of 64 in.
        msg.Place = Place.Fill(left: bullet.Active ? Indent : 0);
        Height = msg.NaturalHeight;
    }
}
