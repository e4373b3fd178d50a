using System.Globalization;
using static Strivane.Game.PowerUpManager;

namespace Strivane.Game;

/// <summary>Has the server count a power-up off.</summary>
public sealed class PowerupUse(PowerUpManager manager) : Node("PowerupUse")
{
    readonly OpenKeys keys = new();

    /// <summary>The server has refused a use, for the match allows no more.</summary>
    public Signal LimitReached { get; } = new();

    static GameManager Hub => GameManager.Instance;

    /// <summary>A use of this kind has had no answer, but may have been counted. Asking again brings it, and isn't counted twice.</summary>
    public bool IsUnanswered(PowerUpType type) => keys.IsOpen($"{type}");

    /// <summary>Answers whether the call could be sent.</summary>
    /// <param name="argCallback">Told whether the power-up may work, once the profile has the new counts.</param>
    public bool ConsumePowerup(PowerUpType argCategory, bool isTs, Action<bool>? argCallback = null)
    {
        if (!CanCall) return false;
        var isVip = Hub._isVipLobby == 1 && GameUtility.GetActiveScene() == SceneState.OMP;
        new Call(NetworkConstant.powerupUse)
        {
            ["userId"] = Profile._id,
            ["category"] = argCategory,
            ["isTsPowerUp"] = isTs ? "True" : null,
            ["gameId"] = isVip ? GameProperties.OnlineGameId.GetValue() : null,
            Toast = true,
            Key = keys.For($"{argCategory}"),
        }.Send(this, SessionManager.ForThisAccount<Reply>(reply =>
        {
            keys.Settle($"{argCategory}", reply);
            var isUsed = OnAnswer(reply);
            argCallback?.Invoke(isUsed);
        }));
        return true;
    }

    bool OnAnswer(Reply reply)
    {
        var answer = reply.Read<CallbackOfUsePowerup>()?.d;
        if (!reply.Succeeded || answer == null)
        {
            if (reply.Status != NetworkConstant.responceErrorCode || answer == null) return false;
            if (answer.flag == DataOfUsePowerup.LimitReached) LimitReached.Raise();
            else manager.Take(answer);
            return false;
        }
        Profile.tsPowerUp = 1;
        manager.Take(answer);
        AnalyticsEvents(answer);
        return true;
    }

    static void AnalyticsEvents(DataOfUsePowerup argData)
    {
        var kind = PowerUpKind.Find(argData.category);
        if (kind == null) return;
        if (GameUtility.GetActiveScene() != SceneState.SANDBOX)
        {
            Hub.firebaseManager.FirePowerupSink(kind.Key, 1);
            StrivaneAllEvents.PowerUpSink(kind.Key, 1);
        }
        else if (kind.Type != PowerUpType.LASER_LINE)
        {
            var pucks = Hub.sandBoxMode == SandboxMode.Puck9 ? "19" : "13";
            var key = string.Format(CultureInfo.InvariantCulture, FirebaseConstants.keySandboxPowerUp, kind.Key, pucks);
            Hub.firebaseManager.FirePowerupSink(key, 1);
        }
    }
}
