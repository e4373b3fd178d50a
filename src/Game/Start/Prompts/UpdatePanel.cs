/*
 * Shows the soft update record in a prompt that can be put off, and notes in GameManager that it
 * has been shown.
 */
namespace Strivane.Game;

/// <summary>Offers a newer version, once in a run.</summary>
public sealed class UpdatePanel() : UpdatePrompt("update_button_click_soft", canWait: true)
{
    protected override Update Record => Configured.softUpdate;

    protected override void OnShow()
    {
        GameManager.Instance.isUpdateShown = true;
        base.OnShow();
    }

    [Preview("update")]
    static Node Preview()
    {
        Configured.softUpdate.rewardValue = 500;
        return Opened(new UpdatePanel());
    }

    [Preview("update-long")]
    static Node Long()
    {
        // This is the shared configuration object, so the changes below reach whatever reads
        // softUpdate later; the list becomes six times as long.
        var record = Configured.softUpdate;
        record.rewardValue = 20;
        record.rewardType = 1;
        record.msgList = [.. Enumerable.Repeat(record.msgList, 6).SelectMany(static lines => lines)];
        return Opened(new UpdatePanel());
    }
}
