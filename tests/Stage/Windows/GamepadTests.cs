/*
 * Checks that App.Motor appears with a gamepad, shakes it and goes away with it. The test starts a
 * separate process and reads the words it prints, while PlayWithGamepad attaches a virtual
 * joystick through SDL and Rumble answers for its motor. Each event leads to the next: the motor
 * is invoked, comes to rest, the pad is detached, and the app quits.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Strivane.Stage.Tests;

public sealed class GamepadTests : IDisposable
{
    /// <summary>
    /// Static because the native callback has no instance to read it from.
    /// </summary>
    static SDL_JoystickID pad;

    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task A_gamepad_gives_its_motor_for_as_long_as_it_is_connected()
    {
        using var game = Program.Start("gamepad", folder);
        // Reading ends when the process closes its output; the limit keeps a missed event from
        // blocking the run for good.
        var told = await game.StandardOutput.ReadToEndAsync().WaitAsync(TimeSpan.FromMinutes(1));
        // Repeated words count once, so only the order of their first appearance matters.
        Assert.Equal(["motor", "shakes", "rests", "none"], told.Split('\n', StringSplitOptions.RemoveEmptyEntries).Distinct());
    }

    /// <summary>A gamepad that exists only in memory is shaken, and then pulled out.</summary>
    internal static unsafe void PlayWithGamepad(string folder)
    {
        using var window = new Window("Strivane gamepad test", new SKSizeI(320, 320));
        using var app = new App(new AppParts { Assets = new Assets(folder) });
        app.MotorChanged.Add(app.Root, () =>
        {
            Console.WriteLine(app.Motor == null ? "none" : "motor");
            app.Motor?.Invoke(50);
            if (app.Motor == null) app.Quit();
        });
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_JOYSTICK);
        var form = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = 6,
            nbuttons = 15,
            Rumble = &Rumble,
        };
        pad = SDL_AttachVirtualJoystick(&form);
        window.Play(app);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Rumble(nint data, ushort low, ushort high)
    {
        Console.WriteLine(low + high > 0 ? "shakes" : "rests");
        // Both are widened to int, so the sum can't overflow. The pad is detached from another
        // thread, not from inside SDL's own call to this method.
        if (low + high == 0) Task.Run(static () => SDL_DetachVirtualJoystick(pad));
        return true;
    }
}
