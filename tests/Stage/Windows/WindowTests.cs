using SkiaSharp;

namespace Strivane.Stage.Tests;

public sealed class WindowTests : IDisposable
{
    const string Title = "Strivane window test";

    readonly string folder = Directory.CreateTempSubdirectory("strivane").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Elsewhere the window can only be tried by hand.</summary>
    [LinuxFact]
    public async Task The_real_window_is_seen_and_heard_takes_the_mouse_and_the_keyboard_and_closes()
    {
        using var screen = new VirtualScreen();
        SoundTests.WriteClip(folder, "Knock");
        using var game = Program.Start("window", folder, screen.Display);
        async Task<string> Told(int lines = 1)
        {
            var told = new List<string?>();
            while (told.Count < lines) told.Add(await game.StandardOutput.ReadLineAsync().WaitAsync(TimeSpan.FromMinutes(1)));
            return string.Join(", ", told);
        }

        Assert.Equal("focused True", await Told());
        var window = screen.Do("search", "--sync", "--onlyvisible", "--name", Title);
        screen.Do("mousemove", "--window", window, "100", "300", "mousedown", "1");
        Assert.Equal("pressed 0 at 200,1320", await Told());
        var pointer = screen.Do("getmouselocation", "--shell").Split('\n').Take(2).Select(line => int.Parse(line[2..])).ToArray();
        Assert.Equal(0x0000ffu, screen.ColorAt(pointer[0] + 50, pointer[1]));
        screen.Do("click", "3", "mouseup", "1");
        Assert.Equal("pressed 1 at 200,1320, released 1, released 0", await Told(3));

        // A tap counts once, however late it is passed on.
        screen.WhileManagerIsBusy(() => screen.Do("click", "1"));
        // The right button alone presses nothing.
        screen.Do("click", "3", "key", "Escape");
        var told = (await Told(3)).Split(", ").Order();
        Assert.Equal("back, pressed 0 at 200,1320, released 0", string.Join(", ", told));

        screen.Do("type", "hi");
        Assert.Equal("typed h, typed i", await Told(2));
        screen.Do("key", "Escape");
        Assert.Equal("back", await Told());

        screen.Do("windowminimize", window);
        Assert.Equal("paused True, focused False", await Told(2));
        // What was heard before doesn't count.
        using (var heard = Program.OpenRecording(folder)) heard.SetLength(0);
        screen.Do("windowactivate", window);
        Assert.Equal("paused False, focused True", await Told(2));

        // A click before it is seen again would fall on the desktop, which then has the keyboard.
        await Until(() => screen.ColorAt(pointer[0] + 50, pointer[1]) == 0x0000ff, "The window isn't seen again");

        // While it was minimised its output was closed; a click before it is open again may be lost.
        await Until(() => Program.IsHeard(folder), "The click isn't heard", () => screen.Do("click", "1"));

        screen.Do("key", "alt+F4");
        await game.StandardOutput.ReadToEndAsync().WaitAsync(TimeSpan.FromMinutes(1));
        await game.WaitForExitAsync();
        Assert.Equal(0, game.ExitCode);
    }

    [LinuxFact]
    public async Task Without_a_window_manager_it_fills_the_screen_all_the_same()
    {
        using var screen = new VirtualScreen(isManaged: false);
        using var game = Program.Start("window", folder, screen.Display);
        Assert.Equal("focused True", await game.StandardOutput.ReadLineAsync().WaitAsync(TimeSpan.FromMinutes(1)));
        uint Corner() => screen.ColorAt(1275, 1019);
        var empty = Corner();
        foreach (var isFull in (bool[])[true, false])
        {
            screen.Do("key", "F11");
            await Until(() => Corner() != empty == isFull, $"It should{(isFull ? "" : " no longer")} fill the screen");
        }
        game.Kill();
    }

    /// <param name="attempt">Is made again and again until then.</param>
    static async Task Until(Func<bool> holds, string failure, Action? attempt = null)
    {
        for (var tries = 0; !holds(); tries++)
        {
            Assert.True(tries < 300, failure);
            attempt?.Invoke();
            await Task.Delay(200);
        }
    }

    /// <summary>A pad that turns from red to blue while it's pressed, and tells all that happens.</summary>
    internal static void PlayInWindow(string folder)
    {
        var assets = new Assets(folder);
        using var window = new Window(Title, new SKSizeI(540, 960));
        using var app = new App(new AppParts { Assets = assets, Sound = new Sound(new Speakers(assets, new Log())) });
        app.Do(() =>
        {
            var pad = app.Root.Add(new Pad());
            app.Input.Focus = pad;
            app.Paused.Add(pad, paused => Console.WriteLine($"paused {paused}"));
            app.Focused.Add(pad, focused => Console.WriteLine($"focused {focused}"));
            app.Back.Add(pad, () => Console.WriteLine("back"));
        });
        window.Show(new Box { Place = Place.Fill(), Fill = SKColors.White });
        window.Play(app);
    }

    sealed class Pad : Box
    {
        public Pad()
        {
            Place = Place.Fill();
            Fill = SKColors.Red;
            Touchable = true;
        }

        protected override void OnPress(Touch touch)
        {
            Fill = SKColors.Blue;
            App.Sound.Play("Knock");
            Run(TellOnceSeen($"pressed {touch.Id} at {touch.Position.X:0},{touch.Position.Y:0}"));
        }

        protected override void OnRelease(Touch touch) => Console.WriteLine($"released {touch.Id}");

        protected override void OnText(string text) => Console.WriteLine($"typed {text}");

        static IEnumerable<Wait> TellOnceSeen(string line)
        {
            yield return Wait.EndOfFrame;
            Console.WriteLine(line);
        }
    }
}
