namespace Strivane.Game;

/// <summary>Downloads further cosmetic items. The game shows only its built-in ones so far.</summary>
public static class ABHandler
{
    public static void DownloadAB() { }
}
