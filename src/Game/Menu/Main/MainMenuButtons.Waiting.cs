/*
 * Keeps a mode's button dimmed under a spinner while the connection is missing, then enters the
 * mode. Each public method pairs one button with its action and hands both to Deactivate, which
 * starts Activate as a routine and remembers it by button in waiting.
 */
namespace Strivane.Game;

// A mode that was chosen without a connection waits for one, and then starts by itself.
public sealed partial class MainMenuButtons
{
    const float Patience = 10;

    readonly Dictionary<Button, Routine> waiting = [];

    public void DeactivateOnlineBtn() => Deactivate(btn1v1, Canvas.LoadSelectedLobby);
    public void DeactivateTeamBtn() => Deactivate(btn2v2, Canvas.LoadSelectedLobby);
    public void DeactivateVipBtn() => Deactivate(btnVip, Canvas.OnClickVipLoungeButton);
    public void DeactivateOnlineLobbyBtn() => Deactivate(btn1v1Lobby, Canvas.OnClick1v1Lobby);
    public void DeactivateSandBoxBtn() => Deactivate(btnSB, Canvas.OnClickSandbox);
    public void DeactivateSandbox6Puck() => Deactivate(btnSB6, static () => Canvas.OnClickSandboxMode(SandboxMode.Puck6));
    public void DeactivateSandbox9Puck() => Deactivate(btnSB9, static () => Canvas.OnClickSandboxMode(SandboxMode.Puck9));

    void Deactivate(Button button, Action enter)
    {
        if (!button.Visible) return;
        // Ends an earlier wait for the same button, so that two routines can't both enter the mode
        // once the connection is back.
        Stop(waiting.GetValueOrDefault(button));
        waiting[button] = Run(Activate(button, enter));
    }

    // The button is freed however this ends, also if the screen is hidden meanwhile.
    IEnumerable<Wait> Activate(Button button, Action enter)
    {
        App.Log.Info($"{button.Name} waits for the server");
        var spinner = button.Add(new Spinner("ImgRotator") { Scale = 0.6f });
        var until = App.Time + Patience;
        button.Interactable = false;
        button.Alpha = 0.7f;
        try
        {
            // Ends when ten seconds have passed, or earlier if server and internet are both there.
            yield return Wait.Until(() => App.Time >= until || (Needs.IsConnected && ThirdParty.Instance.IsInternetAvailable()));
        }
        finally
        {
            button.Interactable = true;
            button.Alpha = 1;
            spinner.Destroy();
        }
        App.Log.Info($"{button.Name} waits no more");
        // A timeout leads here too, so the connection is asked about once more before the mode
        // starts.
        if (Needs.ServerAtLast()) enter();
    }
}
