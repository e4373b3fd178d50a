/*
 * Registers handlers of different signatures under one key and checks which of them an event
 * reaches, by key and by argument type.
 */
namespace Strivane.Game.Tests;

public class EventManagerTests
{
    [Fact]
    public void Handlers_hear_the_events_of_their_key_and_signature()
    {
        using var stage = new TestStage(GameServices.Start);
        stage.App.Do(() =>
        {
            List<string> told = [];
            var events = EventManager.Instance;
            Action<int> twice = value => told.Add($"twice {value}");
            events.RegisterEvent("key", twice);
            events.RegisterEvent("key", twice);
            events.RegisterEvent("key", (string text) => told.Add(text));
            // Registered twice and removed once, the handler is still told once. Removing it under
            // a key that doesn't have it changes nothing.
            events.UnRegisterEvent("key", twice);
            events.UnRegisterEvent("other", twice);

            events.ExecuteEvent("key", 5);
            events.ExecuteEvent("key");
            events.ExecuteEvent("other", 5);
            Assert.Equal(["twice 5"], told);
        });
    }
}
