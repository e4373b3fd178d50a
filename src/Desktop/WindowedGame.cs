using Strivane.Game;
using Strivane.Kit;
using Strivane.Server;
using Strivane.Stage;

namespace Strivane.Desktop;

/// <summary>The game in its window, on a data folder that it has to itself.</summary>
sealed class WindowedGame(CommandLine asked)
{
    readonly Log log = new();
    readonly TaskCompletionSource<bool> isAlone = new();
    readonly AutoResetEvent news = new(false);
    readonly WindowPlace? place = asked.Size == null ? WindowPlace.Read(asked.Data) : null;
    bool writable;
    FolderLock? held;
    FirstPictures? pictures;
    Task preparing = Task.CompletedTask;
    LinkPipe? links;
    Journal? journal;
    ServerWay? server;
    Task<EndSignals>? signals;

    public static int Run(CommandLine asked)
    {
        // This thread has enough to do with the window; all else begins on workers.
        var game = new WindowedGame(asked);
        var starting = Task.Factory.StartNew(game.Begin, TaskCreationOptions.LongRunning);
        Task.Run(GameServices.ReadAhead);
        game.pictures = new(asked.Data);
        Window.Reach();
        var isAlone = game.isAlone.Task.Result;
        using (game.held)
            try { return isAlone ? game.Play(starting!) : GiveWay(asked); }
            finally { Task.WaitAny(Task.WhenAll(game.pictures.Brought, game.preparing)); }
    }

    /// <summary>Another game runs on this folder, and two would overwrite each other's profile.</summary>
    static int GiveWay(CommandLine asked)
    {
        var isRunning = $"Strivane is already running on {asked.Data}.";
        // It stays with the server that it has, and there the link of an invitation says nothing.
        if (asked.Join != null) return Program.Fail($"{isRunning} Close it, then start this again to play on {asked.Join.Authority}. "
            + "If it plays there already, the room's code is enough.");
        if (asked.Link == null) return Program.Fail($"{isRunning} For a second player:\n{CommandLine.Command} --data ANOTHER-FOLDER");
        return LinkPipe.Hand(asked.Data, asked.Link).Result ? 0 : Program.Fail($"The game that runs on {asked.Data} didn't take the link.");
    }

    /// <summary>Takes the folder and starts the game. Null if another game has the folder.</summary>
    App? Begin()
    {
        var isFree = true;
        try { isFree = writable = (held = FolderLock.Take(asked.Data)) != null; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { } // the settings tell that nothing can be saved
        finally { isAlone.SetResult(isFree); }
        if (writable) Task.Run(() => FirstMethods.Prepare(asked.Data));
        return isFree ? StartGame() : null;
    }

    int Play(Task<App> starting)
    {
        try
        {
            using var window = new Window("Strivane", asked.Size, place) { Icon = "striker-marigold", Opened = Opened, News = news };
            if (!starting.IsCompleted) window.Show(new Background());
            using var app = starting.GetAwaiter().GetResult();
            window.Play(app);
            if (writable && asked.Size == null) window.Place.Write(asked.Data);
            return 0;
        }
        catch (WindowException e)
        {
            return Program.Fail(e.Message);
        }
        finally
        {
            Task.WaitAny(starting);
            links?.Dispose();
            server?.Dispose();
            journal?.Dispose();
            var folder = starting.IsCompletedSuccessfully ? starting.Result.Folder : "";
            if (!writable && Directory.Exists(folder)) Directory.Delete(folder, true);
            signals?.Result.Dispose();
        }

        void Opened()
        {
            Terminal.LeaveOwn(journal!);
            server!.Start();
            signals = Task.Run(static () => new EndSignals(Window.Close));
            preparing = Task.Run(pictures!.Save).ContinueWith(_ => PrepareMenu(), TaskScheduler.Default);
            if (writable) links = new(asked.Data, starting.Result.Links.Arrive, log.Warn);
        }

        // Its pictures, icons and letters are brought while the loader waits for the server.
        void PrepareMenu()
        {
            var next = new FirstPictures(asked.Data, "next-pictures");
            Painter.Prepare();
            Task.Delay(FirstMethods.Start).ContinueWith(_ =>
            {
                next.Save();
                // A resting menu makes so little garbage that the start's would stay for hours.
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            }, TaskScheduler.Default);
            next.Brought.Wait();
        }
    }

    // On a worker, since the system takes its time to open a window.
    App StartGame()
    {
        log.Written = (journal = new(writable ? asked.Data : null, Console.Error, asked.Verbose)).Write;
        var settings = new Settings(asked.Store, Constant.SecretKeys, log, Constant.SpareKeys);
        var loss = new ServerLoss();
        server = new(asked, log, loss, () => news.Set());
        var speakers = new Speakers(Assets.BesideProgram, log);
        var parts = new AppParts
        {
            Log = log,
            Settings = settings,
            Sound = new Sound(speakers),
            Headset = new Headset(speakers, log),
            Web = new Web(server.Carry),
            Dial = server.Dial,
            DialVoice = server.Dial,
            Server = server.Address,
            Command = CommandLine.Command,
            ServerLoss = loss,
            Link = asked.Link,
            Machine = Machine.Real,
        };
        // The settings say it once that nothing is saved. Other files go to a folder for this run, and so don't all say it again.
        var app = new App(writable ? parts with { Folder = asked.Store } : parts);
        app.Lines.ReadingTime = TimeSpan.FromMilliseconds(8);
        app.Resize(asked.Size is { } size ? size.Width / (float)size.Height : place?.Ratio ?? Window.StartRatio);
        GameServices.Start(app, Languages.Preferred(app, asked.Language));
        if (asked.JoinsByNumber) MeetGuestsElsewhere(app);
        if (asked.Legacy) app.Get<GameManager>()._CodeBase = CodeBase.Legacy;
        app.Get<LocalPurchases>().HasMishaps = asked.Switches;
        app.Scenes.Load(asked.Scene);
        // One frame unseen: it opens the first scene, and the next one if the first only leads there.
        app.EndFrame();
        app.Step(0);
        if (app.Scenes.IsChanging) app.EndFrame();
        return app;
    }

    // The server may have been joined at another address before: those profiles lie beside this one, and are only looked into.
    void MeetGuestsElsewhere(App app) => app.Do(() =>
    {
        try
        {
            app.Get<GameManager>().dataManager.MeetGuestsElsewhere(
                from folder in Directory.GetDirectories(Path.GetDirectoryName(asked.Store)!)
                let address = CommandLine.AddressOf(folder)
                where folder != asked.Store && address != null
                orderby Directory.GetFiles(folder).Select(File.GetLastWriteTimeUtc).DefaultIfEmpty().Max() descending
                select (address, Settings.Look(folder, Constant.SpareKeys)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            log.Info($"The profiles of other addresses can't be read: {e.Message}");
        }
    });
}
