namespace Strivane.Server;

/// <summary>A player's bans as the game reads them. End times are seconds or milliseconds since 1970.</summary>
public sealed record Ban
{
    public const char Name = '1', Picture = '2', Chat = '3';

    /// <summary>The digits of the bans that end, and of those that don't.</summary>
    public string type = "", paramentType = "";
    public int ndays, idays, cdays;
    public long nameEndTime, imageEndTime, chatEndTime;

    /// <summary>The name and the picture that gave offence.</summary>
    public string name = "", image = "";

    public bool Bars(char what, DateTime now) => paramentType.Contains(what) || (type.Contains(what) && Runs(EndOf(what), now));

    public Ban WithoutEnded(DateTime now) => this with
    {
        type = string.Concat(type.Where(what => EndOf(what) == 0 || Runs(EndOf(what), now))),
        nameEndTime = Runs(nameEndTime, now) ? nameEndTime : 0,
        imageEndTime = Runs(imageEndTime, now) ? imageEndTime : 0,
        chatEndTime = Runs(chatEndTime, now) ? chatEndTime : 0,
    };

    long EndOf(char what) => what switch { Name => nameEndTime, Picture => imageEndTime, Chat => chatEndTime, _ => 0 };

    static bool Runs(long end, DateTime now) => (end < 10_000_000_000 ? end * 1000 : end) > (now - DateTime.UnixEpoch).TotalMilliseconds;
}
