using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Strivane.Stage;

/// <summary>
/// What the game asks of the computer that it runs on.
/// As it is, it suits tests: a phone that is always in a network and has no browser.
/// </summary>
public sealed record Machine
{
    /// <summary>The computer itself.</summary>
    public static Machine Real => new()
    {
        IsInNetwork = NetworkInterface.GetIsNetworkAvailable,
        Browser = static address => SDL_OpenURL(address),
        Echo = SendEcho,
        Screen = MainScreen,
        Notifier = static log => new DesktopNotifier(log),
        RaiseWindow = Window.Raise,
        Languages = PreferredLanguages,
    };

    /// <summary>Whether any connection leads out of it.</summary>
    public Func<bool> IsInNetwork { get; init; } = static () => true;

    public Action<string>? Browser { get; init; }

    /// <summary>Makes the way to the desktop's notifications, when the first one is due.</summary>
    public Func<Log, INotifier>? Notifier { get; init; }

    /// <summary>Brings the game to the front; any thread may call.</summary>
    public Action? RaiseWindow { get; init; }

    /// <summary>The languages that its user reads, the best first, by their codes of two letters.</summary>
    public Func<IReadOnlyList<string>> Languages { get; init; } = static () => [];

    /// <summary>Whether its fonts, or those of the game, have all letters of a text.</summary>
    public Func<string, bool> HasLetters { get; init; } = Fonts.HaveAll;

    /// <summary>The milliseconds that an echo takes to a host and back; -1 when none returns.</summary>
    public Func<string, Task<long>> Echo { get; init; } = static _ => Task.FromResult(-1L);

    /// <summary>The screen in pixels, and how many of them make an inch.</summary>
    public Func<(int Width, int Height, float Dpi)> Screen { get; init; } = static () => (720, 1280, 320);

    static unsafe IReadOnlyList<string> PreferredLanguages()
    {
        var codes = new List<string>();
        using var locales = SDL_GetPreferredLocales();
        for (var i = 0; i < locales?.Count; i++)
            if (Marshal.PtrToStringUTF8((nint)locales[i].language) is { } code) codes.Add(code);
        return codes;
    }

    static unsafe (int, int, float) MainScreen()
    {
        const float plainDpi = 96;
        var display = SDL_GetPrimaryDisplay();
        var mode = SDL_GetDesktopDisplayMode(display);
        if (mode == null) return (0, 0, plainDpi);
        var density = mode->pixel_density;
        return ((int)(mode->w * density), (int)(mode->h * density), plainDpi * density * SDL_GetDisplayContentScale(display));
    }

    static async Task<long> SendEcho(string host)
    {
        using var ping = new Ping();
        try
        {
            return await ping.SendPingAsync(host).ConfigureAwait(false) is { Status: IPStatus.Success } reply ? reply.RoundtripTime : -1;
        }
        catch (Exception fault) when (fault is PingException or PlatformNotSupportedException or ArgumentException)
        {
            return -1;
        }
    }
}
