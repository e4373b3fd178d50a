using System.Security.Cryptography;

namespace Strivane.Server;

/// <summary>Gives each run of a game a session id, and notes in the server's log which records a game has reported.</summary>
sealed class SessionLog(GameServer server) : Feature(server)
{
    const int MostRecords = 100;

    /// <summary>Letters that reports may take of the log in a day: many more would push out all else.</summary>
    const int MostOfADay = 200_000;

    DateOnly day;
    int written;

    public override void Open()
    {
        Post("/session/generate", Generate);
        Post("/api/logservice/record", Record);
    }

    object Generate(Player player, Form form) => new { sid = RandomNumberGenerator.GetHexString(32, lowercase: true) };

    // Only their numbers: the rest is the client's own words, and has no place in a log that others read.
    void Record(Player player, Form form)
    {
        var numbers = form.Rows("events", MostRecords).ConvertAll(static record => $"{record.Int("id")}");
        var line = $"Player {player.Id} reports the records [{string.Join(", ", numbers)}]";
        var before = day == Today ? written : 0;
        if (before + line.Length > MostOfADay) return;
        Log(line);
        var today = Today;
        Then(() =>
        {
            day = today;
            written = before + line.Length;
        });
    }
}
