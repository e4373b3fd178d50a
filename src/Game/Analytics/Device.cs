using System.Runtime.InteropServices;

namespace Strivane.Game;

/// <summary>What reports say about the machine.</summary>
public static class Device
{
    /// <summary>The game draws without a graphics card.</summary>
    public const int GraphicsMemory = 0;

    /// <summary>Names this installation in reports. It isn't the id with which a guest signs in, for that is his key.</summary>
    public static string Id => Kept("ReportedDeviceId");

    public static string Name => Environment.MachineName;
    public static string Model => $"{RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture}";

    /// <summary>In megabytes.</summary>
    public static long Memory => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    /// <summary>A random id, made when it is first asked for.</summary>
    internal static string Kept(string key)
    {
        var settings = App.Current.Settings;
        if (!settings.Has(key)) settings.Set(key, Call.NewSecret());
        return settings.GetString(key);
    }
}
