using Material.Icons;

namespace Strivane.Game;

/// <summary>What the question whether to leave looks like: a popup over a veil, with room for an advert and the sound's switch.</summary>
public abstract class QuitView : Node
{
    /// <param name="name">The node's.</param>
    /// <param name="question">The title.</param>
    /// <param name="cost">What leaving costs.</param>
    /// <param name="more">Further answers, such as to begin anew; they stand above the two.</param>
    protected QuitView(string name, string question, string cost, params PushButton[] more) : base(name)
    {
        Active = false;
        Add(Dim = new Dim());
        Add(Window = new Node("Window"));
        Window.Add(Box = new Popup("BackgroundBox", question, Popup.Question));
        Cost = Box.Say(cost).FindDown<Label>()!;
        Box.Body.Add(Advert = new AdvertRoom(Box));
        Box.Body.Add(new RowPanel("SoundOnOff", SoundRow) { Place = Place.TopWide(0, 0) });
        if (more.Length > 0) Box.Body.Add(new ButtonRow(more) { Name = "More", Place = Place.TopWide(0, 108) });
        Box.Body.Add(new ButtonRow(BtnLeave, BtnStay));
    }

    protected Dim Dim { get; }
    protected Node Window { get; }
    protected Popup Box { get; }
    protected Label Cost { get; }
    protected AdvertRoom Advert { get; }
    protected SwitchRow SoundRow { get; } = new("btnSound", MaterialIconKind.VolumeHigh, "_Sounds", false);
    protected QuietButton BtnLeave { get; } = new("ok", "_Leave");
    protected PrimaryButton BtnStay { get; } = new("cancel", "_Stay");

    protected Tween Appear(float seconds)
    {
        Window.TakesTouches = true;
        Dim.Alpha = 0;
        Dim.FadeTo(1, seconds);
        return Window.PopIn(seconds);
    }

    public Tween Vanish(float seconds)
    {
        Window.TakesTouches = false;
        Advert.Clear();
        Dim.FadeTo(0, seconds);
        return Window.PopOut(seconds);
    }
}
