namespace Strivane.Game;

/// <summary>A service that learns what becomes of an installation.</summary>
public interface IAttribution
{
    string InstallId { get; }

    void SendEvent(string name, OrderedDictionary<string, string> values);
}
