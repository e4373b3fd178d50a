using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Strivane.Stage;

/// <summary>
/// The computer's sound output. It is open only while the game may be heard; opening and closing take their time, and so a worker's.
/// What starts before it is open waits for it. Where there is none, the game plays on in silence until one appears. When headphones or
/// speakers come or go, what plays moves on to the new output by itself.
/// </summary>
public sealed unsafe class Speakers(Assets assets, Log log) : ISoundDevice
{
    readonly Lock gate = new();
    readonly Dictionary<string, nint> clips = [];
    readonly List<Playback> playing = [];
    readonly List<FedSound> fed = [];
    Task work = Task.CompletedTask;
    SDL_AudioDeviceID device;
    bool paused = true, hasAudio, hasNone;
    string fault = "";

    public bool Paused
    {
        set
        {
            lock (gate)
            {
                if (paused == value) return;
                paused = value;
                if (paused && device != 0) SDL_PauseAudioDevice(device);
                work = work.ContinueWith(_ => Follow(), TaskScheduler.Default);
            }
        }
    }

    public void OnOutputAdded()
    {
        lock (gate)
            if (hasNone) work = work.ContinueWith(_ => Follow(), TaskScheduler.Default);
    }

    public ISoundPlayback Start(string clip, float gain, float pitch, bool loop)
    {
        lock (gate)
        {
            var playback = new Playback(this, clip, gain, pitch, loop);
            if (hasNone && !loop) return playback;
            playing.RemoveAll(static playback => playback.EndIfDone());
            playing.Add(playback);
            if (device != 0) playback.Begin();
            return playback;
        }
    }

    /// <summary>A stream for sound that comes in while it plays; null as long as there is no output. Any thread may ask.</summary>
    public IFedSound? Feed(int rate)
    {
        lock (gate)
        {
            if (device == 0) return null;
            fed.RemoveAll(static sound => sound.IsOver);
            fed.Add(new(device, rate));
            return fed[^1];
        }
    }

    public void Dispose()
    {
        work.Wait();
        foreach (var playback in playing) playback.Stop();
        Close();
        foreach (var clip in clips.Values) Clip.Free((Clip*)clip);
        if (hasAudio) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Opens or closes the output, as it is wanted by now.</summary>
    void Follow()
    {
        if (paused) Close();
        else if (device == 0) Open();
        else SDL_ResumeAudioDevice(device); // it was paused so briefly that nothing has closed it
    }

    void Close()
    {
        var former = device;
        lock (gate) device = 0;
        if (former != 0) SDL_CloseAudioDevice(former);
    }

    void Open()
    {
        HushAlsa();
        hasAudio = hasAudio || SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        var opened = hasAudio ? SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null) : 0;
        if (opened == 0) Tell($"No sound: {SDL_GetError()}");
        else SDL_SetAudioPostmixCallback(opened, &Soften, 0);
        lock (gate)
        {
            hasNone = opened == 0;
            if (hasNone) playing.RemoveAll(static playback => !playback.Loops);
            if (hasNone) return;
            device = opened;
            foreach (var playback in playing) playback.Begin();
            foreach (var sound in fed) sound.Bind(device);
        }
        // Decoded now, so that no first playing costs a frame.
        foreach (var clip in assets.In("sounds"))
            lock (gate) Load(Path.Combine(assets.Folder, clip));
    }

    /// <summary>On a machine without a sound card, ALSA would write eight lines of its own to the terminal.</summary>
    static void HushAlsa()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }

    // The same trouble is told once, however often something is tried again.
    void Tell(string trouble)
    {
        if (fault != trouble) log.Info(trouble);
        fault = trouble;
    }

    Clip* Load(string path)
    {
        if (!clips.TryGetValue(path, out var clip)) clips[path] = clip = (nint)Clip.Read(path);
        return (Clip*)clip;
    }

    /// <summary>Bends what the sum of all sounds has above the loudest that a device can play, instead of cutting it off.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Soften(nint _, SDL_AudioSpec* format, float* samples, int bytes) =>
        Loudness.Soften(new Span<float>(samples, bytes / sizeof(float)));

    /// <summary>A decoded clip, outside of managed memory since the device's thread reads it.</summary>
    struct Clip
    {
        public SDL_AudioSpec Format;
        public byte* Samples;
        public uint Length;

        /// <summary>Null when the file holds no sound.</summary>
        public static Clip* Read(string path)
        {
            var clip = (Clip*)NativeMemory.AllocZeroed((nuint)sizeof(Clip));
            if (SDL_LoadWAV(path, &clip->Format, &clip->Samples, &clip->Length)) return clip;
            NativeMemory.Free(clip);
            return null;
        }

        public static void Free(Clip* clip)
        {
            if (clip == null) return;
            SDL_free((nint)clip->Samples);
            NativeMemory.Free(clip);
        }

        public static void Feed(Clip* clip, SDL_AudioStream* stream) =>
            SDL_PutAudioStreamDataNoCopy(stream, (nint)clip->Samples, (int)clip->Length, null, 0);
    }

    /// <summary>One clip on its way through a stream of its own, which SDL mixes with the others.</summary>
    sealed class Playback(Speakers speakers, string path, float gain, float pitch, bool loop) : ISoundPlayback
    {
        SDL_AudioStream* stream;
        bool stopped;

        public bool Loops => loop;

        public float Gain
        {
            set
            {
                lock (speakers.gate)
                {
                    gain = value;
                    if (stream != null) SDL_SetAudioStreamGain(stream, gain);
                }
            }
        }

        public void Stop()
        {
            lock (speakers.gate)
            {
                stopped = true;
                if (stream != null) SDL_DestroyAudioStream(stream);
                stream = null;
            }
        }

        /// <summary>It begins, or goes on where the last output has left it.</summary>
        public void Begin()
        {
            if (stream != null)
            {
                SDL_BindAudioStream(speakers.device, stream);
                return;
            }
            var clip = speakers.Load(path);
            stopped |= clip == null;
            if (stopped) return;
            stream = SDL_CreateAudioStream(&clip->Format, null);
            SDL_SetAudioStreamGain(stream, gain);
            SDL_SetAudioStreamFrequencyRatio(stream, pitch);
            SDL_BindAudioStream(speakers.device, stream); // first: it takes no data before it knows where to
            if (loop)
            {
                SDL_SetAudioStreamGetCallback(stream, &FeedAgain, (nint)clip);
            }
            else
            {
                Clip.Feed(clip, stream);
                SDL_FlushAudioStream(stream); // or the clip's last moment would wait for more, and the stream never end
            }
        }

        public bool EndIfDone()
        {
            if (stream != null && !loop && SDL_GetAudioStreamAvailable(stream) == 0) Stop();
            return stopped;
        }

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static void FeedAgain(nint clip, SDL_AudioStream* stream, int lacking, int _)
        {
            for (; lacking > 0; lacking -= (int)((Clip*)clip)->Length) Clip.Feed((Clip*)clip, stream);
        }
    }
}
