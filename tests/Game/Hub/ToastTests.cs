/*
 * Shows two toasts one after the other and follows the time of the second.
 */
namespace Strivane.Game.Tests;

public class ToastTests
{
    [Fact]
    public void A_second_toast_replaces_the_first_and_stays_its_own_time()
    {
        using var stage = new TestStage(GameServices.Start);
        var toast = stage.App.Do(() => GameManager.Instance.toastMsg);
        bool Seen() => stage.App.Do(() => toast.Y < 0);

        stage.App.Do(() => toast.ShowToast("first"));
        stage.Wait(1);
        stage.App.Do(() => toast.ShowToast("second"));
        Assert.Equal("second", stage.TextOf("ToastMsgCanvas/PanelToastMsg"));
        // This is 2.9 seconds after the first toast but 1.9 after the second, whose own time must
        // count.
        stage.Wait(1.9f);
        Assert.True(Seen());
        stage.Wait(0.5f);
        Assert.False(Seen());
    }
}
