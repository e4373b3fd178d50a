using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Strivane.Stage;

/// <summary>The desktop window in which an App plays. It gives the App its time and what the user does, and shows its picture.</summary>
public sealed unsafe partial class Window : IDisposable
{
    /// <summary>Width divided by height: at the start; the user can drag it to any other.</summary>
    public const float StartRatio = 16 / 9f;
    const ulong FrameTime = 1_000_000_000 / 60;

    /// <summary>After so many frames in which nothing changed, every other one is left out until something happens.</summary>
    const int Resting = 30, RestingMilliseconds = 33;

    /// <summary>After so many, nearly as few as keep the game's time true; the user's hand still wakes it at once.</summary>
    const int Asleep = 75, AsleepMilliseconds = 80;

    /// <summary>How often a minimised game takes what has arrived.</summary>
    const ulong UnseenTime = 250_000_000;

    const SDL_EventType RaiseAsked = SDL_EventType.SDL_EVENT_USER, EndAsked = RaiseAsked + 1;

    readonly SDL_Window* window;
    readonly string title;
    App app = null!;
    Renderer? renderer;
    WindowInput input = null!;
    ulong last, due;
    bool paused, focused, wasSeen;
    int stillFrames;
    string sceneShown = "";
    string? called;
    GCHandle self;

    /// <summary>
    /// Opens where it was last time. The first time, and where that size fits no more, it opens nearly as large as the screen: wide,
    /// or upright as that is.
    /// </summary>
    /// <param name="title">What its frame says.</param>
    /// <param name="size">Holds over all that.</param>
    /// <param name="last">Where it was.</param>
    public Window(string title, SKSizeI? size = null, WindowPlace? last = null)
    {
        if (!Reach())
            throw new WindowException($"No desktop can be reached ({SDL_GetError()}). Start the game on one, as the user who sits there.");
        // The tap that brings the window to the front counts like any other.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // The number pad's arrows are arrows, while it writes no numbers.
        SDL_SetHint(SDL_HINT_KEYCODE_OPTIONS, "french_numbers,latin_letters,hide_numpad"u8);
        // The player's cross may be answered with a question; the system's call to end never is.
        SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0"u8);
        // Under X11 the plain way through shared memory is the fastest, and needs no graphics card.
        if (SDL_GetCurrentVideoDriver() == "x11") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);

        this.title = title;
        if (size != null || last?.FitsOn(Screens()) != true) last = null;
        window = Open(title, size ?? last?.Bounds.Size ?? FittingSize(), last);
        fullScreen = last?.IsFullScreen == true;
        plainBounds = last?.Bounds ?? Bounds();
    }

    /// <summary>The name of the picture that stands for the window elsewhere on the desktop.</summary>
    public string? Icon { get; init; }

    /// <summary>Called once the game's first frame is shown.</summary>
    public Action? Opened { get; init; }

    /// <summary>Set by any thread when something has arrived for the next frame.</summary>
    public AutoResetEvent? News { get; init; }

    /// <summary>Whether the desktop speaks nothing but X11.</summary>
    public static bool IsForX11 => OperatingSystem.IsLinux()
        && Environment.GetEnvironmentVariable("DISPLAY") != null
        && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") == null;

    /// <summary>
    /// Gets in touch with the desktop, which takes most of a window's time to open. On the main thread, as early as it likes.
    /// </summary>
    public static bool Reach()
    {
        // Else Wayland's libraries are loaded only to find that nobody is there. A driver named in the environment holds over this.
        if (IsForX11) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        // Else macOS leaves the window behind the terminal, and the keys with that.
        SDL_SetHint(SDL_HINT_MAC_BACKGROUND_APP, "0"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        return SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>Shows a still picture until the game is ready to play. What it has drawn, the game needn't draw again.</summary>
    public void Show(Node still)
    {
        using var stills = new App();
        stills.Root.Add(still);
        Take(stills);
        Show();
    }

    /// <summary>Plays the App until it quits, as it does when the user closes the window and the game has no question.</summary>
    public void Play(App played)
    {
        Take(played);
        app.FullScreen = fullScreen;
        input = new WindowInput(app, window);
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&DrawWhileResized, GCHandle.ToIntPtr(self));
        last = due = SDL_GetTicksNS();
        Frame(shown: () =>
        {
            Opened?.Invoke();
            app.Log.Info("The first frame is shown");
        });
        app.Sound.Paused = paused;
        if (Icon != null) ShowIcon(Icon);
        using var gamepads = new Gamepads(app);
        while (!app.Quitting)
        {
            Wait();
            Frame();
        }
    }

    /// <summary>Brings the window to the front, also when it is minimised; any thread may ask.</summary>
    internal static void Raise() => Push(RaiseAsked);

    /// <summary>Ends the play at once, without a question; any thread may ask.</summary>
    public static void Close() => Push(EndAsked);

    /// <summary>What SDL might still say to the terminal is said to nobody.</summary>
    public static void Hush() => SDL_SetLogOutputFunction(null, 0);

    public void Dispose()
    {
        if (self.IsAllocated)
        {
            SDL_RemoveEventWatch(&DrawWhileResized, GCHandle.ToIntPtr(self));
            self.Free();
        }
        LetGo();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    static void Push(SDL_EventType type)
    {
        var asked = new SDL_Event { type = (uint)type };
        SDL_PushEvent(&asked);
    }

    void Take(App shown)
    {
        app = shown;
        var (width, height) = PixelSize();
        app.Resize(width / (float)height);
        LetGo();
    }

    /// <summary>The next picture is painted whole, on whatever surface the window has by then.</summary>
    void LetGo()
    {
        renderer?.Dispose();
        renderer = null;
    }

    void Frame(Action? shown = null)
    {
        var flags = SDL_GetWindowFlags(window);
        if (Tell(app.Paused, ref paused, flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))) app.Sound.Paused = paused;
        Tell(app.Focused, ref focused, flags.HasFlag(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS));
        var now = SDL_GetTicksNS();
        if (paused)
        {
            PlayUnseen(now);
            shown?.Invoke();
            FollowCalls();
            return;
        }
        app.Step((now - last) / 1e9f);
        Show();
        if (sceneShown != app.Scenes.Active) app.Log.Info($"The scene {sceneShown = app.Scenes.Active} is shown");
        last = now;
        shown?.Invoke();
        app.EndFrame();
        input.Follow(Bounds());
        FollowFullScreen(flags, now);
        FollowCalls();
        NoteBounds(flags, now);
    }

    /// <summary>A minimised game goes on without drawing, unless nobody else plays. So lines stand, and a match can begin.</summary>
    void PlayUnseen(ulong now)
    {
        if (!app.Do(app.Rests))
        {
            if (now - last < UnseenTime) return;
            app.CatchUp((now - last) / 1e9f);
        }
        last = now;
    }

    /// <summary>While another window has the focus, title and task bar say why the player should come.</summary>
    void FollowCalls()
    {
        if (focused) app.Calls = null;
        if (called == app.Calls) return;
        called = app.Calls;
        SDL_SetWindowTitle(window, called == null ? title : $"{called} - {title}");
        if (called != null) SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
        // Under Wayland nothing can be taken back: the task bar would call again.
        else if (SDL_GetCurrentVideoDriver() != "wayland") SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_CANCEL);
    }

    bool Tell(Signal<bool> signal, ref bool known, bool now)
    {
        if (known == now) return false;
        known = now;
        app.Do(() => signal.Raise(now));
        return true;
    }

    void Show()
    {
        // A resize invalidates the surface, so it is asked for anew each time.
        var surface = SDL_GetWindowSurface(window);
        if (surface == null)
        {
            // Later it only comes and goes with the window's size; a desktop that never gives one would leave the game unseen.
            Check(wasSeen);
            LetGo();
            return;
        }
        wasSeen = true;
        var width = surface->w;
        var height = surface->h;
        var direct = surface->format is SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888;
        var lent = direct ? (surface->pixels, surface->pitch) : default;
        if (renderer == null || (width, height) != (renderer.Width, renderer.Height))
        {
            app.Resize(width / (float)height);
            SDL_SetWindowSurfaceVSync(window, 1);
        }
        (renderer ??= new(app, width, height, lent)).Resize(width, height, lent);
        var parts = renderer.Draw();
        stillFrames++;
        if (parts.Count == 0) return;
        stillFrames = 0;

        var changed = stackalloc SDL_Rect[parts.Count];
        for (var i = 0; i < parts.Count; i++)
            changed[i] = new SDL_Rect { x = parts[i].Left, y = parts[i].Top, w = parts[i].Width, h = parts[i].Height };
        if (!direct) Convert(renderer, surface, changed, parts.Count);
        if (!SDL_UpdateWindowSurfaceRects(window, changed, parts.Count)) renderer.Redraw();
        renderer.Tidy();
    }

    /// <summary>For a screen whose pixels have another form than ours.</summary>
    static void Convert(Renderer from, SDL_Surface* to, SDL_Rect* parts, int count)
    {
        var picture = SDL_CreateSurfaceFrom(from.Width, from.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, from.Pixels, from.RowBytes);
        for (var i = 0; i < count; i++) SDL_BlitSurface(picture, &parts[i], to, &parts[i]);
        SDL_DestroySurface(picture);
    }

    void ShowIcon(Picture picture)
    {
        const int side = 128;
        var format = new SKImageInfo(side, side, SKColorType.Bgra8888, SKAlphaType.Unpremul);
        picture.Keep(format.Size);
        using var pixels = new SKBitmap(format);
        if (picture.Exact(format.Size)?.Image.ReadPixels(format, pixels.GetPixels(), pixels.RowBytes, 0, 0) != true) return;
        var icon = SDL_CreateSurfaceFrom(side, side, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>
    /// Sleeps until the next frame is due, and takes what happened. A minimised game that rests sleeps until something happens.
    /// </summary>
    void Wait()
    {
        SDL_Event happened;
        var now = SDL_GetTicksNS();
        // A scene that has just opened is shown at once.
        due = sceneShown != app.Scenes.Active ? now : Math.Max(due + FrameTime, now);
        if (paused)
        {
            const int forEver = -1;
            if (SDL_WaitEventTimeout(&happened, app.Do(app.Rests) ? forEver : (int)(UnseenTime / 1_000_000))) Handle(happened);
        }
        else
        {
            var nap = stillFrames > Asleep ? AsleepMilliseconds : RestingMilliseconds;
            if (stillFrames > Resting && SDL_WaitEventTimeout(&happened, nap)) Handle(happened);
            if (IsHurried())
            {
                due = SDL_GetTicksNS();
                stillFrames--;
            }
            now = SDL_GetTicksNS();
            if (due > now) SDL_DelayNS(due - now);
        }
        while (SDL_PollEvent(&happened)) Handle(happened);
    }

    // While nothing moves there is no pace to keep, and a talk with the server would lose half a frame at each turn.
    bool IsHurried()
    {
        var now = SDL_GetTicksNS();
        return stillFrames > 0 && due > now && News?.WaitOne((int)((due - now) / 1_000_000)) == true;
    }

    void Handle(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case EndAsked:
            // The desktop has gone, and nobody could answer a question.
            case SDL_EventType.SDL_EVENT_QUIT when !OperatingSystem.IsMacOS():
                app.Quit();
                break;
            // On a Mac it is Cmd+Q.
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                app.Close();
                if (!app.Quitting) BringToFront();
                break;
            case SDL_EventType.SDL_EVENT_LOW_MEMORY:
#if DEBUG
            case SDL_EventType.SDL_EVENT_KEY_DOWN when happened.key.key == SDL_Keycode.SDLK_F9:
#endif
                app.Do(app.LowMemory.Raise);
                break;
#if DEBUG
            case SDL_EventType.SDL_EVENT_KEY_DOWN when happened.key.key == SDL_Keycode.SDLK_F8:
                app.Do(app.DebugKey.Raise);
                break;
#endif
            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsForFullScreen(happened.key):
                if (!happened.key.repeat) app.FullScreen = !app.FullScreen;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN or SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                TakeFullScreen(happened.Type == SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !happened.adevice.recording:
                app.Sound.OnOutputAdded();
                break;
            case RaiseAsked:
                BringToFront();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                renderer?.Redraw();
                break;
            default:
                input.Handle(happened);
                break;
        }
    }

    void BringToFront()
    {
        if (paused) SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    /// <summary>Some systems hold the program while the user drags the window's edge, and call only this.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool DrawWhileResized(nint self, SDL_Event* happened)
    {
        const int live = 1;
        if (happened->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && happened->window.data1 == live)
        {
            var window = (Window)GCHandle.FromIntPtr(self).Target!;
            window.renderer?.Redraw();
            window.Frame();
        }
        return true;
    }

    (int Width, int Height) PixelSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        return (width, height);
    }

    static void Check(bool worked)
    {
        if (!worked) throw new WindowException($"The window can't be opened: {SDL_GetError()}");
    }
}
