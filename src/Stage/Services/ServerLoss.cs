namespace Strivane.Stage;

/// <summary>
/// The question to the player when nothing can be read of what the game's own server has stored: to put a copy back, or to begin anew.
/// </summary>
public sealed class ServerLoss
{
    TaskCompletionSource<bool> answer = new();

    /// <summary>Where a copy belongs; null while nothing is asked.</summary>
    public string? Place { get; private set; }

    /// <summary>Tells the game, on the asking thread.</summary>
    internal Action Asked { get; set; } = static () => { };

    /// <summary>On any thread. True begins anew, false tries once more.</summary>
    public Task<bool> Ask(string place)
    {
        answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
        Place = place;
        Asked();
        return answer.Task;
    }

    public void Answer(bool beginsAnew)
    {
        Place = null;
        answer.TrySetResult(beginsAnew);
    }
}
