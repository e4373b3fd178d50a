/*
 * Builds the popup that both tuning panels share and leaves it to them what the Apply and Reset
 * buttons do. It starts hidden; OnClickEditPhysics shows it, and the close button and the back
 * key's handler both end in OnClickBackEditPhysics. Show and Read turn numbers into text and back
 * by the same culture, so what one writes the other can read.
 */
using System.Globalization;

namespace Strivane.Game.Modes.Legacy;

/// <summary>What both tuning panels look like: the power, the four kinds of body, and three buttons.</summary>
public abstract class PhysicsPanel : Node, ITakesBack
{
    protected readonly InputField power = new("PowerField") { Place = Place.Right(-157, 0, 282, 72) };
    protected readonly PhysicsGroup striker, coin, innerBoard, outerBoard;
    protected readonly PushButton btnSetData = new PrimaryButton("btnSetData", "_Apply");
    protected readonly PushButton btnResetData = new QuietButton("btnResetData", "_Reset");

    readonly Popup popUp = new("PopUp", "_Physics", 1000);

    protected PhysicsPanel(string name, bool hasStaticFriction) : base(name)
    {
        Active = false;
        Layer = Layers.Popups - 1;
        Add(new Dim());
        var body = Add(popUp).Body;
        body.Gap = 14;
        var head = body.Add(new Node("txt_Power") { Place = Place.TopWide(0, 72) });
        head.Add(new Label("Title", "_Force of a full pull")
        {
            Style = Letter.Title,
            Color = Palette.Ivory,
            Place = Place.Fill(20, 0, 330, 0),
        });
        head.Add(power);
        body.Add(striker = new("Striker", "_Striker", "striker-marigold", isPiece: true, hasStaticFriction));
        body.Add(coin = new("Coin", "_Pucks", "puck-white", isPiece: true, hasStaticFriction));
        body.Add(innerBoard = new("InerBoard", "_Surface", "board", isPiece: false, hasStaticFriction));
        body.Add(outerBoard = new("OuterBoard", "_Cushions", "board-3", isPiece: false, hasStaticFriction));
        body.Add(new ButtonRow(btnResetData, btnSetData) { Place = Place.TopWide(0, 108) });
        popUp.Close!.Clicked.Add(this, OnClickBackEditPhysics);
    }

    public Signal Closed { get; } = new();

    public virtual void OnClickEditPhysics()
    {
        Active = true;
        popUp.PopIn(0.2f);
    }

    public void OnClickBackEditPhysics()
    {
        Active = false;
        // Raised after the panel is inactive, so that listeners such as PhysicsButton can put back
        // what had to make way for it.
        Closed.Raise();
    }

    void ITakesBack.OnClickBack() => OnClickBackEditPhysics();

    /// <summary>
    /// A field that a group lacks is null and is passed over.
    /// </summary>
    protected static void Show(InputField? field, float value) => field?.Text = value.ToString(CultureInfo.CurrentCulture);

    protected static float? Read(InputField field)
    {
        // With a decimal comma "0,5" reads as 0.5. Thousands separators are refused, and so are
        // NaN and infinity, by the check below.
        var isNumber = float.TryParse(field.Text, NumberStyles.Float, CultureInfo.CurrentCulture, out var value);
        return isNumber && float.IsFinite(value) ? value : null;
    }
}
