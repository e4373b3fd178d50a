using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using static SDL.SDL3;

namespace Strivane.Stage;

/// <summary>Offers a picture on the desktop's clipboard, and its text to those programs that take no pictures.</summary>
static unsafe class PictureClipboard
{
    public static void Offer(byte[] png, string text)
    {
        // SDL asks for the bytes whenever somebody pastes, and says when they are needed no more.
        var offer = GCHandle.Alloc(new[] { Pinned(png), Pinned(Encoding.UTF8.GetBytes(text)) });
        fixed (byte* picture = "image/png\0"u8, words = "text/plain;charset=utf-8\0"u8, older = "UTF8_STRING\0"u8)
        {
            var types = stackalloc byte*[] { picture, words, older };
            SDL_SetClipboardData(&Give, &Release, GCHandle.ToIntPtr(offer), types, text == "" ? 1u : 3u);
        }
    }

    static byte[] Pinned(byte[] bytes)
    {
        var pinned = GC.AllocateUninitializedArray<byte>(bytes.Length, pinned: true);
        bytes.CopyTo(pinned, 0);
        return pinned;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Give(nint offer, byte* type, nuint* size)
    {
        var bytes = ((byte[][])GCHandle.FromIntPtr(offer).Target!)[Marshal.PtrToStringUTF8((nint)type) == "image/png" ? 0 : 1];
        *size = (nuint)bytes.Length;
        return (nint)Unsafe.AsPointer(ref MemoryMarshal.GetArrayDataReference(bytes));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Release(nint offer) => GCHandle.FromIntPtr(offer).Free();
}
