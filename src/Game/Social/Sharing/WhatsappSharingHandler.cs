namespace Strivane.Game;

/// <summary>Hands a text to a messenger. On a desktop none counts as installed, so the text goes the way of every other.</summary>
public static class WhatsappSharingHandler
{
    public const string packageNameOfWhatsApp = "com.whatsapp";

    public static bool IsInstalled() => ThirdParty.IsGameInstalled(packageNameOfWhatsApp);

    public static void ShareText(string argMessage) => ShareHandler.ShareText("Strivane", argMessage, packageNameOfWhatsApp);
}
