/*
 * Keeps the stats of the chosen player from the opening of the dialog until the report goes out
 * under his id. The caller's action runs after sending, just before the dialog closes.
 */
namespace Strivane.Game;

/// <summary>Reports a player from the profile in the menu.</summary>
public sealed class ReportPlayer : Dialog
{
    readonly ReportForm form;
    readonly Action reported;
    Stats stats = new();

    public ReportPlayer(Action reported) : base("ReportPlayer", "_Report a player")
    {
        Stays = true;
        Active = false;
        this.reported = reported;
        Window.Body.Add(form = new ReportForm(static type => new ReportBox(type), OnClickBtnSubmit));
    }

    public void SetBlockUserData(Stats player)
    {
        stats = player;
        form.Begin(player.s_name, player.s_profile, player.loginType);
        Reopen();
    }

    public void OnClickBtnSubmit()
    {
        // Without the server the dialog stays open and keeps its ticks.
        if (!Needs.Server()) return;
        form.Send(stats._id);
        reported();
        Close();
    }
}
