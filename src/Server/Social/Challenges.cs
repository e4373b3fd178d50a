namespace Strivane.Server;

/// <summary>Challenges among friends. None can be sent so far, so none waits.</summary>
sealed class Challenges(GameServer server) : Feature(server)
{
    public override void Open() => Post("/challenge/count", static (Player _, Form _) => new { challengeCount = 0, vipChallengeCount = 0 });
}
