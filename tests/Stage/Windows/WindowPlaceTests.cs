using SkiaSharp;

namespace Strivane.Stage.Tests;

public sealed class WindowPlaceTests : IDisposable
{
    const string Title = "Strivane place test";

    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("100 80 700 500 maximised", true, true)]
    [InlineData("-1200 10 700 500", true, true)] // on a screen to the left
    [InlineData("3000 80 700 500", true, false)]
    [InlineData("100 -90 700 500", true, false)]
    [InlineData("100 80 2000 500", false, true)]
    public void It_is_used_only_on_screens_that_have_room_for_it(string file, bool fits, bool isInReach)
    {
        SKRectI[] screens = [SKRectI.Create(0, 0, 1366, 768), SKRectI.Create(-1280, 0, 1280, 1024)];
        File.WriteAllText(Path.Combine(folder, "window.txt"), file);
        var place = WindowPlace.Read(folder)!;
        Assert.Equal((fits, isInReach), (place.FitsOn(screens), place.IsInReachOn(screens)));
        place.Write(folder);
        Assert.Equal((file, place), (File.ReadAllText(Path.Combine(folder, "window.txt")), WindowPlace.Read(folder)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("100 80 700")]
    [InlineData("100 80 700 wide")]
    [InlineData("100 80 0 -5")]
    [InlineData("99999999999 0 700 500")]
    public void A_damaged_file_is_a_first_start(string file)
    {
        File.WriteAllText(Path.Combine(folder, "window.txt"), file);
        Assert.Null(WindowPlace.Read(folder));
    }

    [LinuxFact]
    public async Task The_real_window_comes_back_with_size_place_and_full_screen()
    {
        using var screen = new VirtualScreen();
        string Geometry() => screen.Do("getwindowgeometry", screen.Do("search", "--sync", "--onlyvisible", "--name", Title));
        async Task Until(Func<string, bool> holds)
        {
            for (var tries = 0; !holds(Geometry()); tries++)
            {
                Assert.True(tries < 600, $"In vain, with {Geometry()}");
                await Task.Delay(100);
            }
        }

        string plain;
        using (var game = Program.Start("place", folder, screen.Display))
        {
            await game.StandardOutput.ReadLineAsync();
            var window = screen.Do("search", "--sync", "--onlyvisible", "--name", Title);
            screen.Do("windowmove", window, "150", "90", "windowsize", window, "700", "500");
            while (await game.StandardOutput.ReadLineAsync().WaitAsync(TimeSpan.FromMinutes(1)) != "stands 700x500") { }
            plain = Geometry();
            screen.Do("key", "F11");
            await Until(now => now.Contains("1280x1024"));
            screen.Do("key", "alt+F4");
            await game.WaitForExitAsync();
        }
        using (var game = Program.Start("place", folder, screen.Display))
        {
            await game.StandardOutput.ReadLineAsync();
            await Until(now => now.Contains("1280x1024"));
            screen.Do("key", "alt+Return");
            await Until(now => now == plain);
            screen.Do("key", "alt+F4");
            await game.WaitForExitAsync();
        }
    }

    /// <summary>An empty window that says when it is open and where it stands still, and keeps its place.</summary>
    internal static void PlayWhereItWas(string folder)
    {
        using var window = new Window(Title, last: WindowPlace.Read(folder)) { Opened = () => Console.WriteLine("open") };
        using var app = new App(new AppParts { Assets = new Assets(folder) });
        app.Do(() => app.Root.Add(new Guide(window)));
        window.Play(app);
        window.Place.Write(folder);
    }

    sealed class Guide(Window window) : Node("Guide")
    {
        SKRectI last;

        protected override void OnShow() => Every(1, () =>
        {
            var now = window.Place.Bounds;
            if (now == last) Console.WriteLine($"stands {now.Width}x{now.Height}");
            last = now;
        });
    }
}
