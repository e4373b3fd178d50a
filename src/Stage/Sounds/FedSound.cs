using SDL;
using static SDL.SDL3;

namespace Strivane.Stage;

/// <summary>A stream on the speakers, which SDL mixes with the clips. When an output closes, it goes on with the next.</summary>
sealed unsafe class FedSound : IFedSound
{
    readonly Lock gate = new();
    readonly SDL_AudioStream* stream;

    public FedSound(SDL_AudioDeviceID device, int rate)
    {
        var format = Mono(rate);
        stream = SDL_CreateAudioStream(&format, null);
        Bind(device);
    }

    public bool IsOver { get; private set; }
    public int Waiting => Math.Max(0, SDL_GetAudioStreamQueued(stream)) / sizeof(short);

    public static SDL_AudioSpec Mono(int rate) => new() { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = 1, freq = rate };

    public void Bind(SDL_AudioDeviceID device)
    {
        lock (gate)
            if (!IsOver) SDL_BindAudioStream(device, stream);
    }

    public void Put(ReadOnlySpan<short> samples)
    {
        fixed (short* from = samples) SDL_PutAudioStreamData(stream, (nint)from, samples.Length * sizeof(short));
    }

    public void Clear() => SDL_ClearAudioStream(stream);

    public void Dispose()
    {
        lock (gate)
        {
            if (!IsOver) SDL_DestroyAudioStream(stream);
            IsOver = true;
        }
    }
}
