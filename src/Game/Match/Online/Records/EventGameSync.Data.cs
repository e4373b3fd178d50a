namespace Strivane.Game;

public partial class EventGameSync
{
    public enum GameOutcomeType { FOUL, PASS, CONTINUE, FINISHED, QUEEN, QUEEN_COVERED, NO_QUEEN_COVERED, OPPONENT_COIN_POTTED }

    public enum GameStatus { WAITING, RUNNING, FINISHED, DESTROYED }

    public enum GameOverReasonType { Default, TurnExausted, OpponentLeft, QueenNotTaken, OpponentCoinPotted, EqualPoints }

    public enum PlayerStates { PLAYING, EXIT, AUTOEXIT, WON, LOST, DRAW }

    /// <summary>
    /// The turn record: what the last shot has brought, and the turn that begins now. A shooter reports in the same form.
    /// </summary>
    public sealed class Data : EventJoinGame.BasicData
    {
        /// <summary>Stands for the striker among the <see cref="events"/>.</summary>
        public const int Striker = 404;

        public List<int> events = []; // what the shot has pocketed
        public string _id = "";
        public string cTurn = "";
        public string? turnOwner; // only where a player may shoot for a mate
        public int turnNo;
        public List<GameData> gameData = [];
        public List<float> fp = []; // free spots, x and z in turn
        public int outcome;
        public string status = "";
        public int reason;
        public CarromCustomPhyConfig pyValues = new();
        public EventUpdatePosition.Data? shot;

        internal GameStatus gameStatus = GameStatus.RUNNING;

        public GameOutcomeType gameOutcome => (GameOutcomeType)outcome;
        public GameStatus pGameStatus => gameStatus = WireName.Parse<GameStatus>(status);
        public GameOverReasonType pGameOverReasonType => (GameOverReasonType)reason;

        public bool IsEnded => pGameStatus is GameStatus.FINISHED or GameStatus.DESTROYED;

        public bool IsPlayingTeammateTurn() => !string.IsNullOrEmpty(turnOwner) && turnOwner != cTurn;
    }
}
