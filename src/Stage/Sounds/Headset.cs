namespace Strivane.Stage;

/// <summary>The computer's microphone and speakers. Nothing is opened before it is asked for.</summary>
public sealed class Headset(Speakers speakers, Log log) : IHeadset
{
    public bool IsLive => true;

    public IRecording? Record(int rate) => Microphone.Open(rate, log);
    public IFedSound? Play(int rate) => speakers.Feed(rate);
}
