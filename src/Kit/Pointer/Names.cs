using Material.Icons;

namespace Strivane.Kit;

/// <summary>What a control is called that doesn't say so itself. A sign means the same on every screen.</summary>
static class Names
{
    static readonly Dictionary<MaterialIconKind, string> signs = new()
    {
        [MaterialIconKind.AccountCancel] = "_Not now",
        [MaterialIconKind.AccountMinus] = "_Remove",
        [MaterialIconKind.AccountMultiplePlus] = "_Invite a friend",
        [MaterialIconKind.AccountPlus] = "_Add buddy",
        [MaterialIconKind.ArrowLeft] = "_Back",
        [MaterialIconKind.Check] = "_Accept",
        [MaterialIconKind.ChevronUp] = "_Close",
        [MaterialIconKind.Close] = "_Close",
        [MaterialIconKind.Cog] = "_Settings",
        [MaterialIconKind.Email] = "_Inbox",
        [MaterialIconKind.Flash] = "_Power-ups",
        [MaterialIconKind.Gift] = "_Send a gift",
        [MaterialIconKind.HelpCircleOutline] = "_Help",
        [MaterialIconKind.Message] = "_Chat",
        [MaterialIconKind.Microphone] = "_Voice chat",
        [MaterialIconKind.MusicNote] = "_Music",
        [MaterialIconKind.Pencil] = "_Edit profile",
        [MaterialIconKind.Shape] = "_Sandbox",
        [MaterialIconKind.ShareVariant] = "_Share",
        [MaterialIconKind.SwapHorizontal] = "_Swap",
        [MaterialIconKind.VolumeHigh] = "_Sounds",
    };

    public static string Of(MaterialIconKind sign) => signs.GetValueOrDefault(sign, "");

    /// <summary>Its purpose, else the meaning of its sign, else the whole of a text that was cut short; empty if it needs none.</summary>
    public static string Of(Node control)
    {
        if (control.Purpose is { Length: > 0 } purpose) return Said(control, purpose);
        if (control is not Button) return "";
        // A number, or the mark on a badge, names nothing.
        var labels = control.AllActive().OfType<Label>().Where(static label => label.Visible && label.Text.Any(char.IsLetter)).ToList();
        if (labels.Count > 0) return labels.Find(static label => !label.Block.Fits)?.Text ?? "";
        var sign = control.AllActive().OfType<Icon>().FirstOrDefault()?.Sign?.Kind;
        return sign is { } kind ? Said(control, Of(kind)) : "";
    }

    static string Said(Node control, string term) => control.App.Words?.Invoke(term) ?? term;
}
