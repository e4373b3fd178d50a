/*
 * Puts a cog button on the table that opens and shuts a popover with a sound switch and a way to
 * leave. The popup field doubles as the open state: OnClickOption sets it, the popover's Closed
 * signal clears it and IsOpen reads it. The rows are built anew at each opening, so btnSound
 * belongs to the latest popover.
 */
using Material.Icons;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The settings of the older match online: the sound, and the way out.</summary>
public sealed class PanelOMPOption : Node
{
    readonly MatchTable table;
    readonly IconButton btnOption;
    Popover? popup;
    PushButton? btnSound;

    public PanelOMPOption(MatchTable table) : base("PanelOption")
    {
        this.table = table;
        Add(btnOption = new IconButton("ButtonOption", MaterialIconKind.Cog) { Place = Place.Fill() }).Clicked.Add(this, OnClickOption);
    }

    public bool IsOpen => popup != null;

    public void OnClickOption()
    {
        if (popup != null)
        {
            popup.Close();
            return;
        }
        popup = table.Top.Add(new Popover("Popup", btnOption));
        // Cleared by the signal and not by the click handlers, so that the next tap on the cog
        // opens a new popover.
        popup.Closed.Add(this, () => popup = null);
        popup.Rows.Gap = 24;
        btnSound = AddButton("BtnSound", "", MaterialIconKind.VolumeHigh);
        btnSound.Clicked.Add(this, OnClickSound);
        AddButton("BtnLeave", "_Leave match", MaterialIconKind.Logout).Clicked.Add(this, OnClickLeave);
        ShowSound();
    }

    public void OnClickSound()
    {
        ButtonHandler.Instance!.OnClickSoundBtn();
        // The label is read from GameProperties, so it is refreshed after the switch.
        ShowSound();
    }

    public void OnClickLeave()
    {
        popup?.Close();
        ButtonHandler.Instance!.OnClickHome();
    }

    QuietButton AddButton(string name, string text, Sign sign) =>
        popup!.Rows.Add(new QuietButton(name, text) { Sign = sign, Place = Place.At(0, 0, 448, 96) });

    // The button says what a tap does.
    void ShowSound()
    {
        var isOn = GameProperties.IsSoundOn;
        btnSound!.Text = isOn ? "Sound Off" : "Sound On";
        btnSound.Sign = isOn ? MaterialIconKind.VolumeOff : MaterialIconKind.VolumeHigh;
    }
}
