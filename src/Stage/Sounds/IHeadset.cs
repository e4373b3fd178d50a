namespace Strivane.Stage;

/// <summary>A microphone, and speakers that are fed as sound comes in: the computer's, or a test's. Samples are mono.</summary>
public interface IHeadset
{
    /// <summary>It runs by the machine's clock, so a worker serves it. A test's is served by the frame.</summary>
    bool IsLive { get; }

    /// <summary>Opens the microphone, which may take a while; null where there is none.</summary>
    IRecording? Record(int rate);

    /// <summary>Null where there are no speakers.</summary>
    IFedSound? Play(int rate);
}

/// <summary>An open microphone. What isn't read piles up, until it is disposed of.</summary>
public interface IRecording : IDisposable
{
    /// <summary>One was pulled out since. This may be silent for good now, so it must be opened anew.</summary>
    bool IsOutdated { get; }

    /// <summary>Fills all of it with the oldest samples; false, and nothing is taken, while there aren't so many.</summary>
    bool Read(Span<short> samples);
}

/// <summary>Sound that plays as it is put in.</summary>
public interface IFedSound : IDisposable
{
    /// <summary>Samples that haven't been played yet.</summary>
    int Waiting { get; }

    void Put(ReadOnlySpan<short> samples);
    void Clear();
}
