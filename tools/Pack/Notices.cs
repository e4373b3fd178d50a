using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Strivane.Pack;

/// <summary>The works of others that a package contains, each with its terms.</summary>
sealed partial class Notices
{
    const string Line = "--------------------------------------------------------------------------------";

    /// <summary>What the libraries bring along without a word, and what the build takes from them.</summary>
    static readonly Work[] within =
    [
        new("SDL 3", "Copyright (C) 1997-2026 Sam Lantinga <slouken@libsdl.org>", Licence("Zlib")),
        new("SQLite", "", Licence("blessing")),
        new("Material Design Icons", "By Google and the authors of Pictogrammers, https://pictogrammers.com", Licence("Apache-2.0")),
        new("The names of countries, from Unicode's CLDR", "Copyright © 1991-2026 Unicode, Inc.", Licence("Unicode-3.0")),
    ];

    readonly List<Work> works = [.. within];

    /// <summary>By what name, whose, and under which terms.</summary>
    sealed record Work(string Name, string Owner, string Terms);

    /// <param name="restored">The file in which NuGet has noted all packages of the last build.</param>
    /// <param name="system">For which that was.</param>
    public Notices(string restored, PlaySystem system)
    {
        using var file = JsonDocument.Parse(File.ReadAllBytes(restored));
        var noted = file.RootElement;
        var store = noted.GetProperty("packageFolders").EnumerateObject().First().Name;
        foreach (var package in noted.GetProperty("targets").GetProperty($"net10.0/{system.Id}").EnumerateObject())
            if (IsWithin(package)) Add(store, package.Name);
        // .NET itself.
        foreach (var framework in noted.GetProperty("project").GetProperty("frameworks").EnumerateObject())
            foreach (var package in framework.Value.GetProperty("downloadDependencies").EnumerateArray())
            {
                var name = package.GetProperty("name").GetString()!;
                var version = package.GetProperty("version").GetString()!.Trim('[', ']').Split(',')[0];
                if (name.Contains(".App.Runtime.")) Add(store, $"{name}/{version}");
            }
    }

    public void AddFont(string font, string copyright) => works.Add(new(font, copyright, Licence("OFL-1.1")));

    public override string ToString()
    {
        var text = new StringBuilder("Strivane contains the works of others, who allow it on these terms.\n");
        foreach (var shared in works.GroupBy(static work => work.Terms))
        {
            text.Append($"\n{Line}\n");
            foreach (var work in shared.OrderBy(static work => work.Name, StringComparer.Ordinal))
                text.Append(work.Owner == "" ? $"{work.Name}\n" : $"{work.Name}\n    {work.Owner}\n");
            text.Append($"{Line}\n\n{shared.Key}\n");
        }
        return $"{text}";
    }

    /// <summary>Some packages only ask for others, or hold another system's files. The letters of Roboto are built in.</summary>
    static bool IsWithin(JsonProperty package)
    {
        if (package.Value.GetProperty("type").GetString() != "package") return false;
        if (package.Name.StartsWith("Uno.Fonts.Roboto/")) return true;
        string[] kinds = ["runtime", "native"];
        return kinds.Any(kind => package.Value.TryGetProperty(kind, out var files)
            && files.EnumerateObject().Any(static file => !file.Name.EndsWith("/_._")));
    }

    /// <summary>With all texts that it brings; one that only names its licence gets its text, and the line with its copyright.</summary>
    void Add(string store, string package)
    {
        var folder = Path.Combine(store, package.ToLowerInvariant());
        var name = package.Replace('/', ' ');
        var texts = Directory.GetFiles(folder).Where(static file => NoticeName().IsMatch(Path.GetFileName(file))).ToArray();
        foreach (var text in texts) works.Add(new(name, "", Plain(File.ReadAllText(text))));
        if (texts.Any(static text => LicenceName().IsMatch(Path.GetFileName(text)))) return;
        var says = File.ReadAllText(Directory.GetFiles(folder, "*.nuspec").Single());
        var owner = Field(says, "copyright") ?? $"Copyright © {Field(says, "authors")}";
        works.Add(new(name, owner, Licence(Field(says, "license") ?? $"of {name}")));
    }

    static string? Field(string says, string name)
    {
        var found = Regex.Match(says, $"<{name}[^>]*>([^<]+)</{name}>");
        return found.Success ? System.Net.WebUtility.HtmlDecode(found.Groups[1].Value.Trim()) : null;
    }

    static string Licence(string name)
    {
        using var text = typeof(Notices).Assembly.GetManifestResourceStream($"licences/{name}")
            ?? throw new FileNotFoundException($"The licence {name} has no text in tools/Pack/licences.");
        return Plain(new StreamReader(text).ReadToEnd());
    }

    static string Plain(string text) => text.ReplaceLineEndings("\n").Trim('\n').TrimEnd();

    [GeneratedRegex("^(licen[cs]e|copying|ofl|notice|third.?party)", RegexOptions.IgnoreCase)]
    private static partial Regex NoticeName();

    [GeneratedRegex("^(licen[cs]e|copying|ofl)", RegexOptions.IgnoreCase)]
    private static partial Regex LicenceName();
}
