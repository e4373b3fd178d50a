/*
 * Carries turn reports and requests to the server over the global socket, and brings the server's
 * turn records into the running online match. Reports and requests go through Emit, which clears
 * the match's received flag; the acknowledgement sets it again, and SyncProgress shows a panel if
 * that hasn't happened in time. A record that comes in is first kept in gameSyncCallback and then
 * applied in a separate step, which either replays the opponent's shot or settles this player's
 * own turn.
 */
using Strivane.Game.Modes.Legacy;

namespace Strivane.Game;

/// <summary>Sends the older match's reports, and hands it the server's turn records.</summary>
public sealed class SocketGameSync(MySocketManager mySocketManager) : Node("SocketGameSync")
{
    /// <summary>Seconds: for an acknowledgement, and before the opponent's shot is shown.</summary>
    const float Patience = 5, ReplayDelay = 1;

    static GameController? Match => GameController.Instance is { IsOnline: true } match ? match : null;

    public void EmitGameSync()
    {
        var match = Match;
        if (match == null) return;
        Run(SyncProgress());
        if (mySocketManager.myGlobalSocket == null) return;
        App.Log.Info($"<color=green>EmitGameSync  args  :  {Json.Write(match._GameSync)}</color>");
        Emit(NetworkConstant.gameSync, match._GameSync);
        // NetCollider raises the foul and queen flags during a shot, so they are cleared only once
        // the report has gone. Without a socket the method has already returned, and they stay.
        match.isFakeShot = true;
        match._IsFoul = false;
        match._IsqueenPotted = false;
    }

    /// <summary>Asks for the present turn record.</summary>
    public void EmitGetGameSync()
    {
        // The server forgets a match whose rematch has begun. Its answer about the old match would be taken for the end of the new one.
        if (Match is { _IsGameOver: true }) return;
        Run(SyncProgress());
        if (mySocketManager.myGlobalSocket == null) return;
        var table = mySocketManager.joinGame.data;
        var stored = GameProperties.OnlineGameId.GetValue();
        var turnNo = $"{mySocketManager.gameSyncCallback.data?.turnNo ?? table.turnNo}";
        Emit(NetworkConstant.getGameSync, new { gid = stored != "" ? stored : table._id, turnNo });
    }

    public void EmitGameSyncCallback(string? json)
    {
        App.Log.Info($"<color=yellow>EmitGameSyncCallback  :  {json}</color>");
        var match = Match;
        // An answer that isn't a success leaves the flag down, so the waiting SyncProgress can
        // still show its panel.
        if (match == null || mySocketManager.ReadSuccess<SocketResposeData>(json) == null) return;
        match.ForgetReport();
        match._BGameSyncReceived = true;
        CheckPanels();
    }

    public static void CheckPanels()
    {
        Match?._OnlineUICanvas!.HideNoInternet();
        Match?._OnlineUICanvas!.HideSyncInProgress();
    }

    public IEnumerable<Wait> SyncProgress()
    {
        // Held over the wait, so that a request from a match that has gone meanwhile doesn't put
        // the panel on the next one.
        var asking = Match;
        yield return Wait.Seconds(Patience);
        if (asking is { Alive: true, _BGameSyncReceived: false }) asking._OnlineUICanvas!.ShowSyncInProgress();
    }

    public void OnGameSync(string? json)
    {
        var push = mySocketManager.ReadSuccess<GameSyncCallback>(json);
        var record = push?.data;
        if (push == null || record == null || Match?.IsKnown(record) == true) return;
        mySocketManager.gameSyncCallback = push;
        App.Settings.Set(Constant.lastGameStatus, record.status);
        // Several records before the next step leave one pending call. It applies the last, since
        // it reads gameSyncCallback when it runs.
        Cancel(InvokeGameSyncCalculations);
        After(0, InvokeGameSyncCalculations);
    }

    public void InvokeGameSyncCalculations()
    {
        var match = Match;
        var record = mySocketManager.gameSyncCallback.data;
        if (match == null || match._IsGameOver || record == null) return;
        // A newer record overtakes a replay that is still waiting or running, so both are cut
        // before the turn changes.
        Cancel(PlayFakeShotDelay);
        match.RemoveStrikerStripMovement();
        match.CutReplay();
        GameProperties.StrCTurn = record.cTurn;
        GameProperties.TurnNo = record.turnNo;
        StopClock(record);
        match._SendPower = 0;
        match._IsRealShotAvailable = false;
        match._OnlineUICanvas!.SetPlayerData();
        // With no playedBy there is no opponent's shot to replay, so the record settles like an
        // own turn.
        if (record.playedBy != "" && record.playedBy != GameProperties.StrOnlinePlayerId)
        {
            match.PrepareReplay(record);
            After(ReplayDelay, PlayFakeShotDelay);
        }
        else match.SettleOwnTurn();
    }

    public void PlayFakeShotDelay() => Match?.OnPlayFakeShot();

    static void StopClock(GameSyncCallbackData record)
    {
        var clock = TurnTimerManager.Instance!;
        clock.cTurnId = "";
        // 15000 becomes a totalTime of 15; 0 keeps the former length.
        if (record.waitTime != 0) clock.totalTime = record.waitTime / 1000;
        clock.StopTimerMovement();
        clock.StopTickSound();
    }

    void Emit(string name, object argument)
    {
        Match?._BGameSyncReceived = false;
        mySocketManager.myGlobalSocket!.Emit(name, Utils.EncodeData(argument), this, EmitGameSyncCallback);
    }
}
