using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Strivane.Stage;

// Size, place and full screen.
public sealed unsafe partial class Window
{
    /// <summary>A quarter of a small screen still takes it.</summary>
    const int SmallestSide = 320;

    /// <summary>The system tells of a new size before it says that the window is maximised.</summary>
    const ulong PlaceSettles = 500_000_000;

    SKRectI bounds, plainBounds;
    ulong boundsSince, fullSince = SDL_GetTicksNS();
    bool fullScreen, fillsAlone;

    /// <summary>Where it stands now, for the next start.</summary>
    public WindowPlace Place
    {
        get
        {
            var flags = SDL_GetWindowFlags(window);
            var standsFree = IsPlain(flags) && !fullScreen;
            return new(standsFree ? Bounds() : plainBounds, flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED), app.FullScreen);
        }
    }

    static bool IsPlain(SDL_WindowFlags flags) =>
        !flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED)
        && !flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)
        && !flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    /// <summary>Opens the window where it was, or else in the middle of the screen.</summary>
    static SDL_Window* Open(string title, SKSizeI size, WindowPlace? last)
    {
        const SDL_WindowFlags flags =
            SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        var opened = SDL_CreateWindow(title, size.Width, size.Height, flags);
        Check(opened != null);
        SDL_SetWindowMinimumSize(opened, SmallestSide, SmallestSide);
        if (last?.IsInReachOn(Screens()) == true) SDL_SetWindowPosition(opened, last.Bounds.Left, last.Bounds.Top);
        if (last?.IsMaximised == true) SDL_MaximizeWindow(opened);
        SDL_ShowWindow(opened);
        if (last?.IsFullScreen == true)
        {
            // It fills the screen on which it stands, and the desktop takes its time to place it.
            SDL_SyncWindow(opened);
            SDL_SetWindowFullscreen(opened, true);
        }
        return opened;
    }

    /// <summary>The part of each screen that the desktop leaves to windows.</summary>
    static List<SKRectI> Screens()
    {
        var screens = new List<SKRectI>();
        using var displays = SDL_GetDisplays();
        for (var i = 0; i < displays?.Count; i++)
        {
            SDL_Rect free;
            if (SDL_GetDisplayUsableBounds(displays[i], &free)) screens.Add(SKRectI.Create(free.x, free.y, free.w, free.h));
        }
        return screens;
    }

    static SKSizeI FittingSize()
    {
        const float shareOfScreen = 0.9f; // the rest is for the window's frame
        SDL_Rect screen;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &screen)) screen = new SDL_Rect { w = 1280, h = 800 };
        if (screen.h > screen.w) return new((int)(screen.w * shareOfScreen), (int)(screen.h * shareOfScreen));
        var height = shareOfScreen * Math.Min(screen.h, screen.w / StartRatio);
        return new((int)(height * StartRatio + 0.01f), (int)(height + 0.01f));
    }

    SKRectI Bounds()
    {
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        return SKRectI.Create(x, y, width, height);
    }

    /// <summary>Remembers where the plain window stood before it was maximised or filled the screen.</summary>
    void NoteBounds(SDL_WindowFlags flags, ulong now)
    {
        if (!IsPlain(flags) || fullScreen) return;
        var present = Bounds();
        if (present != bounds) boundsSince = now;
        bounds = present;
        if (now - boundsSince >= PlaceSettles) plainBounds = bounds;
    }

    static bool IsForFullScreen(in SDL_KeyboardEvent pressed) =>
        pressed.key == SDL_Keycode.SDLK_F11
        || (pressed.key == SDL_Keycode.SDLK_RETURN && (pressed.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);

    /// <summary>The game wants the full screen, or no longer.</summary>
    void FollowFullScreen(SDL_WindowFlags flags, ulong now)
    {
        // On Linux nobody may give it: there is no window manager, or one that knows no full screen.
        var isGiven = !OperatingSystem.IsLinux() || flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        if (fullScreen != app.FullScreen)
        {
            fullScreen = app.FullScreen;
            fullSince = now;
            SDL_SetWindowFullscreen(window, fullScreen);
            if (!fullScreen && (fillsAlone || !isGiven)) FillAlone(false);
        }
        else if (fullScreen && !fillsAlone && !isGiven && now - fullSince >= PlaceSettles) FillAlone(true);
    }

    /// <summary>Without a frame, and as large as the screen; or as it was before.</summary>
    void FillAlone(bool fills)
    {
        fillsAlone = fills;
        var place = plainBounds;
        SDL_Rect screen;
        if (fills && SDL_GetDisplayBounds(SDL_GetDisplayForWindow(window), &screen))
            place = SKRectI.Create(screen.x, screen.y, screen.w, screen.h);
        SDL_SetWindowBordered(window, !fills);
        SDL_SetWindowSize(window, place.Width, place.Height);
        SDL_SetWindowPosition(window, place.Left, place.Top);
    }

    /// <summary>The system has given the window the full screen, or taken it away.</summary>
    void TakeFullScreen(bool isFull) => app.FullScreen = fullScreen = isFull;
}
