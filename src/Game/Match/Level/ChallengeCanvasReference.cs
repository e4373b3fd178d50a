namespace Strivane.Game;

/// <summary>What lies over a trick shot's table: at the very first level, the hint that explains the clock.</summary>
public sealed class ChallengeCanvasReference : Node
{
    const int Decided = 100;

    public ChallengeCanvasReference(Node clock) : base("ChallengeCanvas")
    {
        traFTUEtimer = Add(new ChallengFTUE("FTUE_time", clock) { Active = false, Silent = true });
        var popup = traFTUEtimer.Add(new Popup("Window", "_Beat the clock", Popup.Question, close: false));
        popup.Say("_TS HINT TIME", "_TS HINT TIME 2");
        var btnOK = new PrimaryButton("btnOK", "_OK");
        popup.Body.Add(new ButtonRow(btnOK));
        btnOK.Clicked.Add(this, () => traFTUEtimer.Active = false);
        btnOK.Clicked.Add(this, HintClosed.Raise);
    }

    public Node traFTUEtimer { get; }
    public Signal HintClosed { get; } = new();

    public GenericPopup CreateGenericPopup(Node? parent, string message, string title, Action? ok, Action? yes, Action? no, Action? back) =>
        (parent ?? this).Add(new GenericPopup(message, title, ok, yes, no, back));

    protected override void OnWake()
    {
        if (App.Settings.GetInt(Constant.prefasFTUEtrickshotGame) != 0) return;
        App.Settings.Set(Constant.prefasFTUEtrickshotGame, Decided);
        traFTUEtimer.Active = TrickShotProgress.Best(0) == 0;
    }
}
