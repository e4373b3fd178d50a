using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Strivane.Stage;

/// <summary>Keeps a click from counting twice under X11.</summary>
/// <remarks>
/// X11 tells each click for the device, at once, and for the pointer, when the window manager has passed it on. SDL takes both, so a tap
/// that is over by then comes twice, any time later. Only the pointer's word counts here.
/// </remarks>
static unsafe class ClickEcho
{
    const int ExtensionEvent = 35, ButtonPress = 4, ButtonRelease = 5, LastButton = 3;

    public static void Silence() => SDL3.SDL_SetX11EventHook(&Passes, 0);

    /// <summary>For a pen, of which SDL hears only the device.</summary>
    public static void Allow() => SDL3.SDL_SetX11EventHook(null, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Passes(nint data, nint record)
    {
        var happened = (Envelope*)record;
        if (happened->Type != ExtensionEvent || happened->Kind is not (ButtonPress or ButtonRelease)) return true;
        if (happened->Click == null) return true;
        return happened->Click->ToldFor != happened->Click->Device || happened->Click->Button > LastButton;
    }

    // What is read of the system's two records, as they lie in a program of 64 bits.
    [StructLayout(LayoutKind.Explicit)]
    struct Envelope
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(36)] public int Kind;
        [FieldOffset(48)] public Click* Click;
    }

    [StructLayout(LayoutKind.Explicit)]
    struct Click
    {
        [FieldOffset(48)] public int ToldFor;
        [FieldOffset(52)] public int Device;
        [FieldOffset(56)] public int Button;
    }
}
