namespace Strivane.Game;

/// <summary>Tells who invites others how to let them in: so far, his server listens to this machine only.</summary>
sealed class ClosedGameNote : Dialog
{
    public ClosedGameNote() : base("ClosedGameNote", "_Invite a friend")
    {
        Window.Say("_Your friends can't reach your game yet.", "_Close all your games, and start one like this in your friends' network:");
        var well = Window.Body.Add(new Well("Command") { Place = Place.TopWide(0, 0) });
        var command = well.Add(new Label("TxtCommand", $"{App.Current.Command} --listen 0.0.0.0")
        {
            Verbatim = true,
            Style = Letter.Value.At(40).Centered.Wrapped,
            Color = Palette.Ivory,
            Place = Place.Fill(28, 12, 28, 12),
        });
        // It may name a long path.
        well.Height = command.NaturalHeight + 72;
        var btnOk = new PrimaryButton("BtnOk", "_OK");
        Window.Body.Add(new ButtonRow(btnOk));
        btnOk.Clicked.Add(this, Close);
    }

    // It may have been opened above a result, whose rematch begins.
    protected override void OnWake() => App.Scenes.Changed.Add(this, _ => Destroy());

    [Preview("closed-game")]
    static Node Preview()
    {
        var root = new Node("Closed");
        root.Add(new Background());
        root.Add(new ClosedGameNote());
        return root;
    }
}
