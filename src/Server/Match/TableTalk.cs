namespace Strivane.Server;

/// <summary>What players may say to each other in a match, and what it costs.</summary>
static class TableTalk
{
    const int LongestLine = 400;

    /// <summary>The line in the field "msg". Who is banned from the chat keeps the preset ones.</summary>
    public static string Line(Player player, Form form, DateTime now)
    {
        var line = form.Text("msg", longest: LongestLine);
        if (string.IsNullOrWhiteSpace(line)) throw new Refused("msg is not valid");
        var isPreset = Presets("inGameValues").Contains(line) || Presets("postGameValues").Contains(line);
        return isPreset || !player.Ban.Bars(Ban.Chat, now) ? line : throw new Refused("banned from the chat");
    }

    /// <summary>Takes an emoji's price, if the player has it. The answer is his balance in that currency either way.</summary>
    public static bool PayEmoji(Player player, int id, out object balance)
    {
        var price = player.Owns(ItemKind.Emoji, id) ? Item.Of(ItemKind.Emoji, id).Spend! : throw new Refused("no such emoji");
        var (coins, cash) = price.Type == 0 ? (price.Amt, 0) : (0, price.Amt);
        balance = new { amt = price.Type == 0 ? Live.Coins : Live.Cash, cType = price.Type };
        if (player.Coins < coins || player.Cash < cash) return false;
        player.Pay("emoji", -coins, -cash);
        return true;
    }

    static string[] Presets(string list) => Configured.Read<string[]>($"preset_chat.{list}");
}
