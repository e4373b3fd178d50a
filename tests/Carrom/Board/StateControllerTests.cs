/*
 * Records the calls a state machine makes on two states, and compares the whole log with the
 * expected order.
 */
namespace Strivane.Carrom.Tests;

public class StateControllerTests
{
    sealed class Recorded(byte id, List<string> calls, Action? entry = null) : iState
    {
        public byte pId => id;

        public void Entry()
        {
            calls.Add($"{id} entry");
            entry?.Invoke();
            calls.Add($"{id} entered");
        }

        public void Update() => calls.Add($"{id} update");

        public void Exit() => calls.Add($"{id} exit");
    }

    [Fact]
    public void State_may_change_from_its_own_entry()
    {
        var calls = new List<string>();
        StateController machine = null!;
        // The lambda reads machine only when Entry runs, at Start, by which time the variable is
        // assigned.
        machine = new(new Recorded(0, calls, () => machine.ChangeState(machine.GetState(1))));
        machine.Register(new Recorded(1, calls));
        machine.Update();
        machine.Start();
        machine.Update();
        machine.Stop();
        machine.Stop();
        machine.ChangeState(machine.GetState(1));
        machine.Update();
        // State 1 is entered inside state 0's Entry, so "0 entered" comes last. The Update before
        // Start and the closing one log nothing.
        string[] expected =
        [
            "0 entry", "0 exit", "1 entry", "1 entered", "0 entered",
            "1 update", "1 exit", "1 exit", "1 entry", "1 entered",
        ];
        Assert.Equal(expected, calls);
    }
}
