namespace Strivane.Game;

/// <summary>What the two panels say that explain the modes and the games, by the name of each text.</summary>
sealed class ModeTexts
{
    public Dictionary<string, string> PanelTypeModeInfo = [], PanelTypeInfo = [];

    public static ModeTexts Read() => Json.Read<ModeTexts>(SVResourceHandler.Instance.GetTextAsset("Modes_EN") ?? "{}");
}
