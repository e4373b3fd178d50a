namespace Strivane.Stage;

/// <summary>What is asked of a web address.</summary>
public sealed record WebRequest(string Address)
{
    public string Method { get; init; } = "GET";
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();
    public byte[] Body { get; init; } = [];

    /// <summary>False for a request with a secret in it: where it leads on to another address, that isn't followed.</summary>
    public bool FollowsRedirects { get; init; } = true;

    /// <summary>How long the whole answer may take; 0 sets no limit.</summary>
    public float Seconds { get; init; } = 30;

    /// <summary>A larger answer counts as none.</summary>
    public int Largest { get; init; } = 16 << 20;

    /// <summary>Told which share of the answer has come, if its length is known.</summary>
    public Action<float>? Progress { get; init; }
}
