using System.Globalization;

namespace Strivane.Game;

/// <summary>One record of the session log: something happened, in this scene and on this screen.</summary>
public sealed class LogDataEventUnit
{
    readonly int _id;
    readonly string _type;
    readonly OrderedDictionary<string, string> _extraInfoDict = [];

    public LogDataEventUnit(int id, string type)
    {
        _id = id;
        _type = type;
        AddItemInExtraInfo("activeScene", App.Current.Scenes.Active);
        AddItemInExtraInfo("openScreen", GameManager.Instance.GetOpenScreenName());
    }

    public static LogDataEventUnit GameStarted(string lastActiveTime)
    {
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        return new LogDataEventUnit(900, "InGame")
            .AddItemInExtraInfo("nameOfEvent", "Game_started")
            .AddItemInExtraInfo("userId", profile._id)
            .AddItemInExtraInfo("userLoggedInAs", profile.loginType.ToString())
            .AddItemInExtraInfo("userDeviceModel", Device.Model)
            .AddItemInExtraInfo("time", GameUtility.UtcNow.ToString(CultureInfo.InvariantCulture))
            .AddItemInExtraInfo("userLastActiveTime", lastActiveTime)
            .AddItemInExtraInfo("loggedInFirebase", "True");
    }

    /// <summary>The first value of a key stays.</summary>
    public LogDataEventUnit AddItemInExtraInfo(string key, string value)
    {
        _extraInfoDict.TryAdd(key, value);
        return this;
    }

    public object GetJsonInNode() => new { id = _id, type = _type, extraInfo = _extraInfoDict };

    /// <summary>For debugging: logs the calls that lead here, and answers the outermost one without its place in the source.</summary>
    public static string GetAllCallStack()
    {
        var trace = Environment.StackTrace;
        var outermost = trace.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries).LastOrDefault("");
        var call = outermost.Split(["(at", " in "], 2, StringSplitOptions.None)[0];
        foreach (var text in (string[])[trace, outermost, call]) App.Current.Log.Info("str --- " + text);
        return call;
    }
}
