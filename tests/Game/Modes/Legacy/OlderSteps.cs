namespace Strivane.Game.Tests;

static class OlderSteps
{
    /// <summary>Writes into a field of a tuning panel, in place of what it holds.</summary>
    public static void Fill(this TestStage stage, string field, string text)
    {
        stage.Click($"{field}/Field");
        stage.App.Input.Press(Key.A, control: true);
        stage.Press(Key.Backspace);
        stage.Type(text);
    }
}
