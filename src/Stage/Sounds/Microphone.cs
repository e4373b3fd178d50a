using SDL;
using static SDL.SDL3;

namespace Strivane.Stage;

/// <summary>The computer's microphone, open for as long as this lives. SDL converts from whatever the device gives.</summary>
public sealed unsafe class Microphone : IRecording
{
    readonly SDL_AudioStream* stream;
    readonly HashSet<SDL_AudioDeviceID> present = Present();

    Microphone(SDL_AudioStream* stream) => this.stream = stream;

    // A wireless headset may bring its microphone only once one is open: that is no reason to close this one.
    public bool IsOutdated => !Present().IsSupersetOf(present);

    /// <summary>Null, and a line in the log, where there is none.</summary>
    public static Microphone? Open(int rate, Log log)
    {
        var format = FedSound.Mono(rate);
        var hasAudio = (bool)SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        var stream = hasAudio ? SDL_OpenAudioDeviceStream(Chosen(), &format, null, 0) : null;
        if (stream != null)
        {
            SDL_ResumeAudioStreamDevice(stream);
            return new(stream);
        }
        log.Info($"No microphone: {SDL_GetError()}");
        if (hasAudio) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return null;
    }

    public bool Read(Span<short> samples)
    {
        var bytes = samples.Length * sizeof(short);
        if (SDL_GetAudioStreamAvailable(stream) < bytes) return false;
        fixed (short* into = samples) return SDL_GetAudioStreamData(stream, (nint)into, bytes) == bytes;
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    // SDL's default may still be one that was pulled out, even if that is back: it can be opened, and gives nothing.
    static SDL_AudioDeviceID Chosen()
    {
        var present = Present();
        return present.Count > 1 ? SDL_AUDIO_DEVICE_DEFAULT_RECORDING : present.FirstOrDefault();
    }

    static HashSet<SDL_AudioDeviceID> Present()
    {
        var present = new HashSet<SDL_AudioDeviceID>();
        using var devices = SDL_GetAudioRecordingDevices();
        for (var i = 0; i < devices?.Count; i++) present.Add(devices[i]);
        return present;
    }
}
