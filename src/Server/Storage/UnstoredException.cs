namespace Strivane.Server;

/// <summary>Work has ended well, but the disk has refused its batch: so it hasn't happened.</summary>
sealed class UnstoredException(Exception cause) : Exception($"It can't be stored: {cause.Message}", cause)
{
    /// <summary>Whether it had changed any record itself.</summary>
    public bool HadChanges { get; init; }
}
