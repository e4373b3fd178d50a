namespace Strivane.Game;

/// <summary>Hands a text to a messenger. On a desktop none counts as installed, so the text goes the way of every other.</summary>
public static class WhatsappSharingHandler
{
    public static bool IsInstalled() => false;

    public static void ShareText(string text) => GameUtility.Share(text);
}
