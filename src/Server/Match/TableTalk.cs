using System.Globalization;
using System.Text.Json.Serialization;

namespace Strivane.Server;

/// <summary>What players may say and send to each other in a match, and what it costs.</summary>
static class TableTalk
{
    /// <summary>Letters as a reader counts them, and the code units that they may take together.</summary>
    public const int LongestLine = 100, MostUnits = 400;

    /// <summary>Of lines and emojis together. A game's buttons rest for three seconds.</summary>
    public static readonly Pace Pace = new(AtOnce: 5, Seconds: 1);

    /// <summary>The line in the field "msg", cut to its length. Who may not write his own keeps the preset ones.</summary>
    public static string Line(Player player, Form form, DateTime now, bool mayGuestsWrite)
    {
        var line = Cut(form.Text("msg", longest: int.MaxValue));
        if (line == "") throw new Refused("msg is not valid");
        var isPreset = Presets("inGameValues").Contains(line) || Presets("postGameValues").Contains(line);
        if (!isPreset && player.Ban.Bars(Ban.Chat, now)) throw new Refused("banned from the chat");
        if (!isPreset && !mayGuestsWrite && player.LoginType == LoginType.GuestLogin) throw new Refused("guests keep to the preset lines");
        Speak(player, now);
        return line;
    }

    /// <summary>Refuses who says or shows too much at once.</summary>
    public static void Speak(Player player, DateTime now) =>
        player.TalkedUntil = Pace.Next(player.TalkedUntil, now) ?? throw new Refused("too fast");

    /// <summary>Takes an emoji's price, if the player has it. The answer is his balance in that currency either way.</summary>
    public static bool PayEmoji(Player player, int id, out object balance)
    {
        var price = player.Owns(ItemKind.Emoji, id) ? Item.Of(ItemKind.Emoji, id).Spend! : throw new Refused("no such emoji");
        return Pay(player, "emoji", price.Amt, price.Type, out balance);
    }

    /// <summary>The same for a gift, sent so many times.</summary>
    public static bool PayGift(Player player, int id, int times, out object balance)
    {
        var gift = Array.Find(Tables.Read<Gift[]>("gifts", "d.items"), gift => gift.Id == id) ?? throw new Refused("no such gift");
        return Pay(player, "gift", times * gift.Amt, gift.CType, out balance);
    }

    static bool Pay(Player player, string why, int amount, int cType, out object balance)
    {
        var (coins, cash) = cType == 0 ? (amount, 0) : (0, amount);
        balance = new { amt = cType == 0 ? Live.Coins : Live.Cash, cType };
        if (player.Coins < coins || player.Cash < cash) return false;
        player.Pay(why, -coins, -cash);
        return true;
    }

    // It stays one line, and no letter is cut in two.
    static string Cut(string text)
    {
        var end = 0;
        for (var letters = 0; letters < LongestLine && end < text.Length; letters++)
        {
            var next = end + StringInfo.GetNextTextElementLength(text, end);
            if (next > MostUnits) break;
            end = next;
        }
        return string.Concat(text[..end].ReplaceLineEndings(" ").Select(static unit => char.IsControl(unit) ? ' ' : unit)).Trim();
    }

    static string[] Presets(string list) => Configured.Read<string[]>($"preset_chat.{list}");

    sealed record Gift(int Id, int Amt, int CType);
}

public sealed partial class Player
{
    /// <summary>For <see cref="TableTalk.Pace"/>.</summary>
    [JsonInclude] internal DateTime TalkedUntil { get; set; }
}
