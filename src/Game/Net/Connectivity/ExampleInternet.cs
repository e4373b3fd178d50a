/*
 * Shows a developer whether the machine counts as connected, as a word and as the colour of the
 * ground behind it. The word is read from InternetCheck at every frame, while the colour changes
 * only through Paint: at the start, on the check button and at each signal of a change. The other
 * button loads the first scene.
 */
namespace Strivane.Game;

/// <summary>
/// For developers: what the machine says of its connection.
/// As a scene it brings the overlay, which then stays, and leads on to the game.
/// </summary>
public sealed class ExampleInternet : Node
{
    readonly Box bgColor;
    readonly Label CheckInternetConnected_txt;

    public ExampleInternet() : base("Network")
    {
        Add(new Background());
        Add(bgColor = new Surface("Ground") { Place = Place.At(0, 120, 600, 300) });
        bgColor.Add(CheckInternetConnected_txt = new Label("State")
        {
            Style = Letter.Amount.Centered,
            Color = Palette.Ivory,
            Verbatim = true,
        });
        Add(new QuietButton("BtnCheck", "_Retry") { Place = Place.At(-156, -140, 288, 128) }).Clicked.Add(this, CheckIsInternetConnected);
        Add(new PrimaryButton("BtnPlay", "_Play") { Place = Place.At(156, -140, 288, 128) })
            .Clicked.Add(this, () => App.Scenes.Load(GameScenes.First));
        Add(new NetworkDebbugerManager(enableDebug: true));
    }

    public void CheckIsInternetConnected()
    {
        // Called by hand so that word and colour change together, without waiting for the next
        // frame.
        OnFrame(0);
        Paint(InternetCheck.IsConnected);
    }

    protected override void OnStart()
    {
        App.Get<InternetCheck>().onConnectionUpdate.Add(this, status => Paint(status == "true"));
        // The signal tells only of changes, so the state at the start has to be painted here.
        CheckIsInternetConnected();
    }

    protected override void OnFrame(float time) => CheckInternetConnected_txt.Text = InternetCheck.IsConnected.ToString();

    void Paint(bool connected) => bgColor.Fill = connected ? Palette.Teal : Palette.Ruby;

    [Preview("network", After = 2)]
    static Node Preview() => new ExampleInternet();
}
