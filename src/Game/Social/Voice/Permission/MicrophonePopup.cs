namespace Strivane.Game;

/// <summary>Says what the microphone is for before it is asked for, in the menu and at the table alike.</summary>
sealed class MicrophonePopup : Popup
{
    public MicrophonePopup() : base("ImgBackground", "_Voice chat")
    {
        Body.Gap = 32;
        var stage = Body.Add(new Surface("Stage", Palette.Festive) { Radius = 40, EdgeLight = Palette.BrassEdge });
        stage.Place = Place.TopWide(0, 280);
        stage.Add(new Box("Glow") { Fill = Palette.LampGlow, Place = Place.At(0, 0, 600, 280) });
        stage.Add(new Image("Microphone") { Picture = "mic-on", Place = Place.At(0, 0, 210, 210) });
        Say("_Allow the microphone to talk with your opponent.");
        Buttons = Body.Add(new ButtonRow(Ok));
    }

    public PushButton Ok { get; } = new PrimaryButton("BtnOk", "_OK");
    public ButtonRow Buttons { get; }
}
