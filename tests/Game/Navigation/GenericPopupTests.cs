/*
 * Opens a popup with only a yes button and checks that it leaves out the parts it was not given,
 * and when it listens to the back key.
 */
namespace Strivane.Game.Tests;

public class GenericPopupTests
{
    [Fact]
    public void It_shows_what_it_has_and_hears_the_back_key_once_after_opening()
    {
        using var stage = TestMenu.Open([]);
        stage.App.Do(() =>
        {
            var yes = 0;
            var back = 0;
            var popup = stage.App.Root.Add(new GenericPopup("Sure?", btnYes: () => yes++, onBack: () => back++));
            Assert.Null(popup.FindDown<Ribbon>());
            Assert.Equal(["BtnYes"], popup.All().OfType<PushButton>().Select(static button => button.Name));
            // Pressed too early: the popup ignores the key until it has been open for a moment.
            stage.Back();
            Assert.Equal(0, back);
            stage.Wait(0.4f);
            stage.Tap(popup.Find("Window/Body/Buttons/BtnYes")!);
            stage.Back();
            stage.Back();
            Assert.Equal((1, 1), (yes, back));

            popup.Active = false;
            popup.Active = true;
            // Once destroyed, even after being shown again, the popup must no longer hear the key.
            popup.DestroyPopup();
            stage.Wait(0.4f);
            stage.Back();
            Assert.Equal(1, back);
        });
    }
}
