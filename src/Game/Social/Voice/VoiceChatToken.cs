namespace Strivane.Game;

/// <summary>The answer that lets a player into the voice channels of his matches.</summary>
public sealed class VoiceChatToken
{
    public VCdata d = new();
}

public sealed class VCdata
{
    public string token = "";
}
