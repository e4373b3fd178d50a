using Strivane.Desktop;
using Strivane.Game;
using Strivane.Kit;
using Strivane.Stage;

CommandLine asked;
try
{
    asked = CommandLine.Read(args);
}
catch (ArgumentException e)
{
    Console.Error.WriteLine(e.Message);
    return 2;
}
if (asked.WantsHelp)
{
    Console.WriteLine(CommandLine.Help);
    return 0;
}
if (asked.Gallery != null)
{
    try
    {
        if (Gallery.Draw(asked.Gallery, asked.Previews, asked.Size) is not { } unknown) return 0;
        Console.Error.WriteLine($"Unknown preview {unknown}; without names all are drawn");
        return 2;
    }
    catch (Exception e) when (e is IOException or UnauthorizedAccessException)
    {
        Console.Error.WriteLine($"No pictures can be written to {asked.Gallery}: {e.Message}");
        return 1;
    }
}

var starting = Task.Run(StartGame);
var pictures = new FirstPictures(asked.Data);
try
{
    using var window = new Window("Strivane", asked.Size) { Icon = "striker-marigold", Opened = pictures.Save };
    window.Show(new Background());
    using var app = starting.GetAwaiter().GetResult();
    window.Play(app);
    return 0;
}
catch (WindowException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

// On a worker, since the system takes its time to open a window.
App StartGame()
{
    var log = new Log { Written = static line => Console.Error.WriteLine(line) };
    var app = new App(new AppParts
    {
        Log = log,
        Machine = Machine.Real,
        Folder = asked.Data,
        Web = new Web(Internet.Carry),
        Settings = new Settings(asked.Data, Constant.SecretKeys, log),
        Sound = new Sound(new Speakers(Assets.BesideProgram, log)),
    });
    GameServices.Start(app);
    app.Scenes.Load(asked.Scene);
    return app;
}
