using System.Runtime.InteropServices;

namespace Strivane.Game;

/// <summary>The identifiers that a phone gives to advertisers. A desktop has none, and says so.</summary>
public static class NativeWrapper
{
    public static void FetchAndroidAdvertisementIdResetable(Action<bool, string> result)
    {
        App.Current.Log.Info($"Unable to find for the player {RuntimeInformation.RuntimeIdentifier} We will invoke false");
        result(false, "some thing wrong");
    }

    public static string GetDeviceId() => "";
}
