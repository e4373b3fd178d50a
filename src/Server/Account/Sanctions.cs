namespace Strivane.Server;

/// <summary>A player's warnings and bans, as far as he is told of them. They are given by a switch.</summary>
sealed class Sanctions(GameServer server) : Feature(server)
{
    public const int Deleted = -1;
    const int Clear = 0, Blocked = 1, Seen = 3, Lifted = 8;

    public override void Open() => Post("/report/clearWarning", Acknowledge);

    public static bool IsBlocked(Player player) => player.EStatus == Blocked;

    /// <summary>Adds them to a profile. A ban whose time is over is told as lifted until the player has seen that.</summary>
    public void Describe(Dictionary<string, object?> profile, Player player)
    {
        profile["eStatus"] = player.EStatus == Clear && player.Ban.WithoutEnded(Now) != player.Ban ? Lifted : player.EStatus;
        profile["eStatusType"] = player.EStatusType;
        profile["ban"] = player.Ban;
        profile["sCustomMessage"] = player.SCustomMessage;
    }

    // Seeing a notice ends no ban and no block.
    void Acknowledge(Player player, Form form)
    {
        switch (form.Int("eStatus"))
        {
            case Seen:
                player.EStatusType = "";
                break;
            case Lifted:
                player.Ban = player.Ban.WithoutEnded(Now);
                break;
            default:
                throw new Refused("eStatus is not valid");
        }
        if (player.EStatus > Blocked) player.EStatus = Clear;
    }
}

public sealed partial class Player
{
    /// <summary>1: blocked; 2 and 5 to 8: notices wait.</summary>
    public int EStatus { get; set; }

    /// <summary>The warnings that wait, in the digits of <see cref="Ban"/>.</summary>
    public string EStatusType { get; set; } = "";

    /// <summary>What a blocked player is told.</summary>
    public string SCustomMessage { get; set; } = "";
    public Ban Ban { get; set; } = new();
}
