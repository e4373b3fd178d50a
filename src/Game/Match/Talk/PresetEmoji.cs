namespace Strivane.Game;

/// <summary>A list of emojis as a configuration may bring one. The pickers go by the equipment's catalogue instead.</summary>
public sealed class PresetEmoji
{
    public List<EmojiDetails> emoji = [];
}

public sealed class EmojiDetails
{
    public int id;
    public string name = "";
    public int type;
    public int amt;
    public int isSkeletal;
}
