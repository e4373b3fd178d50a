using Newtonsoft.Json;

namespace Strivane.Game;

/// <summary>The whole answer to a <see cref="Call"/>, and whether it has passed the shared test.</summary>
public sealed record Reply(bool Succeeded, WebAnswer Answer)
{
    /// <summary>0 if no answer came.</summary>
    public int Status => Answer.Status;

    /// <summary>No answer has come, or only the word that the server can't give one now.</summary>
    public bool IsLost => Status is 0 or NetworkConstant.responseTooManyCode or >= 500;

    /// <summary>The server has spoken: it has carried the call out, or refused it.</summary>
    public bool IsSettled => Succeeded || Status == NetworkConstant.responceErrorCode;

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
