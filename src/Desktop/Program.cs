using Strivane.Desktop;
using Strivane.Game;
using Strivane.Stage;
using Settings = Strivane.Stage.Settings;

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

var log = new Log { Written = Console.Error.WriteLine };
var settings = new Settings(asked.Data, Constant.SecretKeys, log);
try
{
    using var window = new Window("Strivane", asked.Size);
    using var app = new App(new AppParts { Log = log, Settings = settings, Folder = asked.Data, Sound = new Sound(new Speakers(Assets.BesideProgram, log)) });
    GameServices.Start(app);
    GameScenes.Register(app);
    app.Scenes.Load(asked.Scene);
    window.Play(app);
    return 0;
}
catch (WindowException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
