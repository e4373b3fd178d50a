using System.Globalization;
using System.Net;
using SkiaSharp;
using Strivane.Game;
using Strivane.Server;
using Strivane.Stage;

namespace Strivane.Desktop;

/// <summary>What the command line asks for.</summary>
sealed record CommandLine
{
    /// <summary>What starts this program, as whoever reads our words would type it: ./play says what it was called itself.</summary>
    public static string Command { get; } = AsTyped(Environment.GetEnvironmentVariable("STRIVANE_COMMAND") ?? OwnCommand());

    public static string Help { get; } = $"""
        Strivane, a carrom game. It brings its own server, or joins that of a game that already runs.

          {Command.Replace("\n", "\n  ")} [OPTION...]

          --data DIR              keep settings, progress and log.txt in DIR; a second player on this machine needs his own
          --link URL              open a link, such as an invitation; a game that runs on that data folder is handed it
          --language CODE         speak EN, HI, ID, FR, AR, DE, ES, IT, GJ (Gujarati), BE (Bengali), TE, TA, MA (Malayalam) or KA
          --verbose               show the whole log, not only warnings and errors
          --scene NAME            start in another scene
          --legacy                play the older matches, on rigid bodies
          --size WxH              open the window this once, or draw the previews, in this size, such as 540x960
          --gallery DIR [NAME...] draw these previews, or all, as PNG files in DIR, without a window
          --help                  show this help

          --listen ADDRESS[:PORT] where the server listens: 0.0.0.0 lets the network in, :: that of IPv6 too; else 127.0.0.1:3000
          --join HOST:PORT        play on that server, with a profile of its own; with HTTPS, https://HOST
          --server                run the server alone, without a window, until Ctrl-C; else it ends with the game
          --server-data DIR       keep the server's players in DIR
          --switches              let this machine make the server misbehave, by POST /switch

        Everything works without a mouse:

        {Keys.Text}
        """;

    /// <summary>Begins the name of a profile's folder for a server with HTTPS; no host's name has a "+".</summary>
    const string Secure = "https+";

    static string UsersFolder { get; } =
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);

    public bool WantsHelp { get; private init; }
    public string Data { get; private init; } = Path.Combine(UsersFolder, "Strivane");
    public string? Link { get; private init; }

    /// <summary>Null: the player's, or his system's.</summary>
    public LanguageType? Language { get; private init; }

    public bool Verbose { get; private init; }
    public string Scene { get; private init; } = GameScenes.First;
    public bool Legacy { get; private init; }
    public SKSizeI? Size { get; private init; }

    /// <summary>Where to draw previews instead of playing, and which; none means all.</summary>
    public string? Gallery { get; private init; }
    public IReadOnlyList<string> Previews { get; private init; } = [];

    public bool Server { get; private init; }
    public string ServerData { get; private init; } = Path.Combine(UsersFolder, "Strivane Server");
    public bool Switches { get; private init; }
    public Uri? Join { get; private init; }

    /// <summary>Port 0 is any that is free; none means the standard one, if that is free.</summary>
    (IPAddress Address, int? Port)? Listen { get; init; }

    /// <summary>
    /// Each server has a profile of its own here: one that doesn't know a token logs the player out, and that wipes it. With HTTPS it's
    /// another than without, or who forgets the "https://" would send its token for anybody to read.
    /// </summary>
    public string Store => Join == null ? Data : Path.Combine(
        Data, "servers", $"{(Join.Scheme == Uri.UriSchemeHttps ? Secure : "")}{Join.IdnHost.Replace(':', '-')}_{Join.Port}");

    /// <summary>Only there can a server prove that it knows a guest of another address: a name leads wherever its owner likes.</summary>
    public bool JoinsByNumber => Join is { HostNameType: UriHostNameType.IPv4 or UriHostNameType.IPv6 } && Join.Scheme == Uri.UriSchemeHttp;

    /// <summary>
    /// The address after which such a profile's folder is named; null for any other folder, and for a server with HTTPS: what has only
    /// travelled by that mustn't go where anybody can read it.
    /// </summary>
    public static string? AddressOf(string store)
    {
        var name = Path.GetFileName(store);
        var end = name.LastIndexOf('_');
        if (end < 1 || !ushort.TryParse(name[(end + 1)..], out var port)) return null;
        if (name.StartsWith(Secure, StringComparison.Ordinal)) return null;
        var host = name[..end];
        return IPAddress.TryParse(host.Replace('-', ':'), out var address) ? $"{new IPEndPoint(address, port)}" : $"{host}:{port}";
    }

    public HostParts HostParts(Log log) => new(ServerData)
    {
        Address = Listen?.Address,
        Port = Listen?.Port,
        IsAlone = Server,
        Switches = Switches,
        Command = Command,
        Info = log.Info,
        Warn = log.Warn,
    };

    /// <exception cref="ArgumentException">Something is unknown or missing; the message says it in one line.</exception>
    public static CommandLine Read(string[] args)
    {
        var result = new CommandLine();
        for (var i = 0; i < args.Length; i++)
        {
            string Value() => ++i < args.Length && args[i] != "" ? args[i] : throw new ArgumentException($"{args[i - 1]} needs a value");
            result = args[i] switch
            {
                "--help" or "-h" => result with { WantsHelp = true },
                "--data" => result with { Data = Path.GetFullPath(Value()) },
                "--link" => result with { Link = ReadLink(Value()) },
                "--language" => result with { Language = KnownLanguage(Value()) },
                "--verbose" => result with { Verbose = true },
                "--server" => result with { Server = true },
                "--listen" => result with { Listen = ReadListen(Value()) },
                "--join" => result with { Join = ReadJoin(Value()) },
                "--server-data" => result with { ServerData = Path.GetFullPath(Value()) },
                "--switches" => result with { Switches = true },
                "--scene" => result with { Scene = KnownScene(Value()) },
                "--legacy" => result with { Legacy = true },
                "--size" => result with { Size = ReadSize(Value()) },
                "--gallery" => result with { Gallery = Path.GetFullPath(Value()) },
                var name when result.Gallery != null && !name.StartsWith('-') => result with { Previews = [.. result.Previews, name] },
                var other => throw new ArgumentException($"Unknown option {other}; --help lists the options"),
            };
        }
        return result.Contradiction is { } why ? throw new ArgumentException(why) : result;
    }

    static string OwnCommand()
    {
        var program = Environment.ProcessPath!;
        var isHere = Path.GetDirectoryName(program) == Environment.CurrentDirectory;
        return isHere ? Path.Combine(".", Path.GetFileName(program)) : program;
    }

    /// <summary>A path with a space needs quotes, and PowerShell runs nothing in quotes: there it takes two lines.</summary>
    static string AsTyped(string command)
    {
        if (command.All(static letter => char.IsLetterOrDigit(letter) || @"/\:._-+~".Contains(letter))) return command;
        if (!OperatingSystem.IsWindows()) return $"'{command.Replace("'", @"'\''")}'";
        return $"""
            cd "{Path.GetDirectoryName(command)}"
            .\{Path.GetFileName(command)}
            """;
    }

    string? Contradiction => this switch
    {
        { Join: not null, Listen: { } at } => $"With --join the other machine's server is played on, so none listens on {at.Address}",
        { Server: true, Join: not null } or { Server: true, Link: not null } =>
            "--join and --link are for a game, and there is none with --server",
        { Join: not null, Switches: true } => "With --join the other machine's server decides on --switches",
        _ => null,
    };

    static string ReadLink(string text)
    {
        var isPlain = text.Length <= LinkPipe.LongestLink && !text.Any(char.IsControl) && text.Contains(':');
        if (isPlain && Uri.TryCreate(text, UriKind.Absolute, out _)) return text;
        throw new ArgumentException($"{text.ReplaceLineEndings(" ")} is no link");
    }

    static Uri ReadJoin(string text)
    {
        const string secure = "https://";
        var (scheme, place, port) = text.StartsWith(secure, StringComparison.OrdinalIgnoreCase)
            ? (secure, text[secure.Length..].TrimEnd('/'), 443)
            : ("http://", text, Strivane.Server.HostParts.StandardPort);
        return ReadPlace(place) is { Port: null or > 0 } server
            ? new($"{scheme}{server.Host}:{server.Port ?? port}")
            : throw new ArgumentException($"{text} is no server's address; it has the form 192.168.1.20:3000 or https://example.org");
    }

    static (IPAddress, int?) ReadListen(string text) =>
        ReadPlace(text) is { } place && IPAddress.TryParse(place.Host == "localhost" ? "127.0.0.1" : place.Host, out var address)
            ? (address, place.Port)
            : throw new ArgumentException($"{text} is no address to listen on; it has the form 0.0.0.0 or 192.168.1.20:3000");

    /// <summary>HOST or HOST:PORT and nothing else. The made-up scheme has no port of its own, so a missing one shows.</summary>
    static (string Host, int? Port)? ReadPlace(string text)
    {
        // An IPv6 address needs its brackets only before a port.
        if (text.Count(':') > 1 && text[0] != '[') text = $"[{text}]";
        if (text.IndexOfAny(['/', '@', '?', '#']) >= 0 || !Uri.TryCreate($"place://{text}", UriKind.Absolute, out var uri)) return null;
        if (uri.HostNameType is not (UriHostNameType.Dns or UriHostNameType.IPv4 or UriHostNameType.IPv6)) return null;
        return (uri.Host, uri.Port < 0 ? null : uri.Port);
    }

    static LanguageType KnownLanguage(string code)
    {
        if (Enum.GetNames<LanguageType>().Contains(code.ToUpperInvariant())) return Enum.Parse<LanguageType>(code, ignoreCase: true);
        var known = Enum.GetValues<LanguageType>().Select(language => $"{language} ({(LanguageName)language})");
        throw new ArgumentException($"Unknown language {code}; there are {string.Join(", ", known)}");
    }

    static string KnownScene(string name) => GameScenes.Names.Contains(name)
        ? name
        : throw new ArgumentException($"Unknown scene {name}; there are {string.Join(", ", GameScenes.Names)}");

    static SKSizeI ReadSize(string text)
    {
        var sides = text.Split('x');
        return sides.Length == 2 && Side(sides[0]) is { } width && Side(sides[1]) is { } height
            ? new SKSizeI(width, height)
            : throw new ArgumentException($"{text} is no size; it has the form 540x960, each side from 100 to 10000");
    }

    static int? Side(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var side) && side is >= 100 and <= 10_000 ? side : null;
}
