namespace Strivane.Game.GOALS;

/// <summary>What stands around every answer and push about goals.</summary>
public class GoalBase
{
    public int status;
    public int flag;
    public string message = "";

    public override string ToString() => $"Status {status} , Flag {flag} , Message {message}";
}

/// <summary>Nobody is handed one without its data.</summary>
public sealed class GoalDataT<T> : GoalBase where T : class
{
    public T data = null!;
}
