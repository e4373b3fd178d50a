using System.Diagnostics.CodeAnalysis;
using Material.Icons;

namespace Strivane.Game;

// Where its room is too small for all buttons, the panel is one that slides them out on a plate above it.
public partial class PowerUpIngamePanel
{
    const float SlideTime = 0.2f, Rim = 12;

    public enum StatePowerUpPanel { None, Out, In }

    IconButton powerUpbutton;
    Surface powerUpPanelOut;
    Catcher outPanelScreenTrigger;

    public StatePowerUpPanel statePanel => outPanelScreenTrigger.Active ? StatePowerUpPanel.Out : StatePowerUpPanel.In;

    /// <summary>Slides the row in, if it is out.</summary>
    public void HidePowerUpButton()
    {
        if (statePanel != StatePowerUpPanel.Out) return;
        outPanelScreenTrigger.Active = powerUpPanelOut.TakesTouches = false;
        powerUpPanelOut.FadeTo(0, SlideTime).Then(() => powerUpPanelOut.Active = statePanel == StatePowerUpPanel.Out);
        hud.Board.Engine.eventData.closePowerUpPanel?.Invoke();
    }

    protected override void OnResize() => Arrange();

    protected override void OnArrange()
    {
        var cells = PowerUpRow.Cells(Width, Height);
        var slides = powerUpbutton.Active = cells < rules.Kinds.Count;
        counter.Active = !rules.IsTrickShot && (slides || cells > rules.Kinds.Count);
        Node holder = slides ? powerUpPanelOut : this;
        if (buttonHolder.Parent != holder) buttonHolder.MoveTo(holder, 0);
        buttonHolder.Place = slides ? Place.Fill(Rim, Rim, Rim, Rim) : Place.Fill();
    }

    [MemberNotNull(nameof(powerUpbutton), nameof(powerUpPanelOut), nameof(outPanelScreenTrigger))]
    void AddSlide()
    {
        Add(powerUpbutton = new IconButton("PowerUpButton", MaterialIconKind.Flash)).Clicked.Add(this, OnPowerUpbutton);
        powerUpShine.Add(powerUpbutton.Add(new PowerUpShine(0)));
        hud.Table.Top.Add(outPanelScreenTrigger = new Catcher(this));
        hud.Table.Top.Add(powerUpPanelOut = new Surface("PowerUpsHolderOut", Palette.Popover)
        {
            Radius = 44,
            Touchable = true,
            Active = false,
        });
    }

    /// <summary>Slides the row out.</summary>
    public void OnPowerUpbutton()
    {
        hud.HidePopUpBox();
        if (!HasInternet()) return;
        var cells = rules.Kinds.Count + 1;
        var width = cells * (201 + PowerUpRow.Gap) - PowerUpRow.Gap + 2 * Rim;
        var height = PowerUpRow.Tall + 2 * Rim;
        var corner = hud.Table.Top.ToLocal(ToCanvas(new(Width / 2, Height / 2)));
        var x = corner.X - width / 2;
        var y = corner.Y + PowerUpRow.Gap + height / 2;
        powerUpPanelOut.Place = Place.At(x + 60, y, width, height);
        outPanelScreenTrigger.Active = powerUpPanelOut.Active = powerUpPanelOut.TakesTouches = true;
        powerUpPanelOut.Alpha = 0;
        powerUpPanelOut.FadeTo(1, SlideTime);
        powerUpPanelOut.MoveTo(x, y, SlideTime, Ease.OutCubic);
        hud.Board.Engine.eventData.openPowerUpPanel?.Invoke();
    }

    /// <summary>Lies under the plate: a tap beside it, the back key, or another shape of the window slides the row in.</summary>
    sealed class Catcher : Button, ITakesBack
    {
        readonly PowerUpIngamePanel panel;
        (float, float) shape;

        public Catcher(PowerUpIngamePanel panel) : base("OutPanelScreenTrigger")
        {
            this.panel = panel;
            Silent = true;
            Active = false;
            Clicked.Add(this, panel.HidePowerUpButton);
        }

        public void OnClickBack() => panel.HidePowerUpButton();

        protected override void OnShow() => shape = (Width, Height);

        protected override void OnFrame(float time)
        {
            if (shape != (Width, Height)) panel.HidePowerUpButton();
        }
    }
}
