using SDL;
using static SDL.SDL3;

namespace Strivane.Stage;

/// <summary>
/// Gives the App the motor of a connected gamepad. All that asks after gamepads may take long, and so stays on a thread of its own.
/// One that is open keeps SDL awake, so it is opened only to shake.
/// </summary>
sealed unsafe class Gamepads : IDisposable
{
    /// <summary>Milliseconds between two looks for a new one; the first comes when the game has long begun.</summary>
    const int Rest = 3000;

    const ushort Hum = 0x6000, Buzz = 0xa000;

    readonly App app;
    readonly AutoResetEvent called = new(false);
    readonly Thread thread;
    SDL_JoystickID present, able;
    int shake;
    volatile bool isOver;

    public Gamepads(App app)
    {
        this.app = app;
        thread = new(Watch) { IsBackground = true, Name = "Gamepads" };
        thread.Start();
    }

    public void Dispose()
    {
        isOver = true;
        called.Set();
        thread.Join();
        called.Dispose();
    }

    void Watch()
    {
        called.WaitOne(Rest);
        SDL_SetHint(SDL_HINT_AUTO_UPDATE_JOYSTICKS, "0"u8);
        if (isOver || !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD)) return;
        while (!isOver)
        {
            SDL_UpdateJoysticks();
            Look();
            if (called.WaitOne(Rest)) Shake(Interlocked.Exchange(ref shake, 0));
        }
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    void Look()
    {
        using var all = SDL_GetGamepads();
        var first = all is { Count: > 0 } ? all[0] : default;
        if (first == present) return;
        present = first;
        able = CanShake(first) ? first : default;
        Action<int>? motor = able == default ? null : Ask;
        app.Post(() => app.Motor = motor);
    }

    void Ask(int milliseconds)
    {
        shake = milliseconds;
        called.Set();
    }

    static bool CanShake(SDL_JoystickID id)
    {
        var pad = id == default ? null : SDL_OpenGamepad(id);
        if (pad == null) return false;
        var can = SDL_GetBooleanProperty(SDL_GetGamepadProperties(pad), SDL_PROP_GAMEPAD_CAP_RUMBLE_BOOLEAN, false);
        SDL_CloseGamepad(pad);
        return can;
    }

    void Shake(int milliseconds)
    {
        var pad = milliseconds == 0 || isOver ? null : SDL_OpenGamepad(able);
        if (pad == null) return;
        SDL_RumbleGamepad(pad, Hum, Buzz, (uint)milliseconds);
        Thread.Sleep(milliseconds);
        SDL_RumbleGamepad(pad, 0, 0, 0);
        SDL_CloseGamepad(pad);
    }
}
