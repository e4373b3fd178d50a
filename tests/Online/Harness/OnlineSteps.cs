using Strivane.Carrom;
using Strivane.Server;

namespace Strivane.Game.Tests;

/// <summary>The way to a table, and what can be seen of a match there.</summary>
public static class OnlineSteps
{
    extension(TestGame game)
    {
        /// <summary>The scene of the online match that this game shows, once its table is laid.</summary>
        public OnlineScene? Table =>
            game.Running && game.App.Scenes.Active is SocketResumeGame.MatchScene or SocketTeamup.MatchScene
                && game.App.Find<OnlineScene>() is { Hud: not null } table ? table : null;

        public Screens Screen => game.Table?.pScreenController.currScreen ?? Screens.None;

        public bool IsInMenu => game.Running && game.App.Scenes.Active == "IntroScene";

        /// <summary>The pucks in play, to the bit.</summary>
        public string Pucks => InPlay(game.Table!.Match.Engine.GetPucks());

        /// <summary>What the game has told its analytics.</summary>
        public string[] Reports => game.Do(() =>
        {
            var analytics = (LocalAnalytics)GameManager.Instance.firebaseManager.Service;
            return analytics.Events.Select(report => $"{report}").ToArray();
        });

        /// <summary>Asks for a seat without the lobby's screens.</summary>
        public void AskForSeat(string gameType = GameType.freeStyle, string lobby = "1") =>
            game.Do(() => SocketJoinGame.EmitJoinGame(gameType, lobby));
    }

    extension(World world)
    {
        /// <summary>Seats two games at one table, and steps until one of them may break; that one comes first.</summary>
        public (TestGame Shooter, TestGame Watcher) Pair(TestGame one, TestGame other, string gameType = GameType.freeStyle)
        {
            one.AskForSeat(gameType);
            other.AskForSeat(gameType);
            return world.UntilTurn(one, other);
        }

        /// <summary>Steps until one of two may shoot and the other watches that turn.</summary>
        public (TestGame Shooter, TestGame Watcher) UntilTurn(TestGame one, TestGame other)
        {
            world.Until(() => Watches(one, other) || Watches(other, one), 40, "Nobody got the turn");
            return one.Table!.Match.CanShoot ? (one, other) : (other, one);

            static bool Watches(TestGame watcher, TestGame shooter) =>
                shooter.Table?.Match is { CanShoot: true } played
                    && watcher.Table?.Match is { Phase: MatchPhase.Aiming } seen && seen.Record.TurnNo == played.Record.TurnNo;
        }

        /// <summary>Steps with these hands at play.</summary>
        public void PlayUntil(Func<bool> holds, params Hand[] hands) => world.Until(() =>
        {
            foreach (var hand in hands) hand.Move();
            return holds();
        }, 1500);

        internal OnlineMatch? MatchOf(string id) => world.Server.Do(() => world.Server.Store.Glance<OnlineMatch>(id));

        /// <summary>The coins that a player's levels have brought.</summary>
        public int LevelCoins(TestGame game) =>
            world.Server.Do(() => world.Server.Players.Ledger(game.Id)).Where(line => line.Why.StartsWith("level")).Sum(line => line.Coins);

        /// <summary>What the referee has said against the boards that were reported to it.</summary>
        public IEnumerable<string> BoardFaults => world.Log.Where(line => line.Contains(Matches.BoardsDiffer));
    }

    public static string InPlay(IEnumerable<GameResourcesData> pucks)
    {
        var inPlay = pucks.Where(puck => puck.isActive == 1);
        return string.Join(' ', inPlay.Select(puck => FormattableString.Invariant($"{puck.id}:{puck.x},{puck.z}")));
    }
}
