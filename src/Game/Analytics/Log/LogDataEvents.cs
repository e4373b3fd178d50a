namespace Strivane.Game;

/// <summary>A batch of log records, tied to the run and the device.</summary>
public sealed class LogDataEvents(string sessionId, string deviceId)
{
    public const string ProjectName = "SV";

    readonly List<LogDataEventUnit> _listOfDataEvent = [];

    public string SessionId => sessionId;
    public string DeviceId => deviceId;

    public LogDataEvents AddLogDataEventUnit(LogDataEventUnit unit)
    {
        if (!_listOfDataEvent.Contains(unit)) _listOfDataEvent.Add(unit);
        return this;
    }

    /// <param name="withToken">Only the game's own server may see the player's token.</param>
    public string GetJsonData(bool withToken = true) => Json.Write(new
    {
        sid = SessionId,
        gameType = ProjectName,
        did = DeviceId,
        s_access_token = withToken ? GameManager.Instance.dataManager.PlayerProfileData.s_access_token : null,
        events = _listOfDataEvent.ConvertAll(unit => unit.GetJsonInNode()),
    });
}
