using Newtonsoft.Json;

namespace Strivane.Game;

/// <summary>The whole answer to a <see cref="Call"/>, and whether it has passed the shared test.</summary>
public sealed record Reply(bool Succeeded, WebAnswer Answer)
{
    /// <summary>0 if no answer came.</summary>
    public int Status => Answer.Status;

    public string Text => Answer.Text;

    /// <summary>The text as a record, whatever the status; null if it isn't JSON.</summary>
    public T? Read<T>() where T : class, new()
    {
        try
        {
            return Json.Read<T>(Text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
