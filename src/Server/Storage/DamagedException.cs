namespace Strivane.Server;

/// <summary>A record is there, but can't be read. It isn't taken for a missing one: whatever needs it fails.</summary>
public sealed class DamagedException(string key, Exception? cause = null) :
    Exception($"{key} can't be read{(cause == null ? "" : $": {cause.Message}")}", cause);
