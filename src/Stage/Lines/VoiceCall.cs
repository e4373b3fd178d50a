namespace Strivane.Stage;

/// <summary>Where a voice line is to lead, and what lets it in.</summary>
public sealed class VoiceCall(Uri address, string token, string channel)
{
    public Uri Address => address;
    public string Token => token;
    public string Channel => channel;
}
