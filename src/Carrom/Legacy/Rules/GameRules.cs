using static Strivane.Carrom.Legacy.GameOutcomes;
using Banner = Strivane.Carrom.Legacy.InGameNotificationsOutcomes;

namespace Strivane.Carrom.Legacy;

/// <summary>
/// The rules of the older match: they judge a shot, credit its pucks and give pucks back to the board. Players are 0 and 1.
/// </summary>
/// <typeparam name="TPuck">A puck of a scene, or a <see cref="PlainPuck"/>.</typeparam>
public partial class GameRules<TPuck> where TPuck : class, IPuck
{
    public delegate void DelegatePopCoinOnFoul(TPuck coin, bool isFoul);

    /// <summary>What a puck is to a player.</summary>
    public const int NotHis = 0, His = 1, IsQueen = 2;

    /// <summary>Every puck of the match, and those credited to each player in that order.</summary>
    public readonly List<TPuck> listTotalCoins = [], listPlayer1Coins = [], listPlayer2Coins = [];

    public TPuck? _Queen;
    public int queenCoinID = 18;
    public RulesInput rulesInput = new();
    public RulesOutput rulesOutput = new();

    /// <summary>Puts a puck back on the board; without it the rules do so themselves.</summary>
    public DelegatePopCoinOnFoul? mDelegatePopCoinOnFoul;

    /// <summary>In black and white; the other player has the other colour.</summary>
    public bool FirstPlayerIsWhite { get; set; } = true;

    int Shooter => rulesInput.curTurn;
    bool IsFoul => rulesInput.isFoul;
    bool QueenFell => rulesInput.isQueenPotted;
    bool MustCover => rulesInput.prevOutcome == QUEEN;
    int Fallen => rulesInput.listPottedObjects.Count;
    int Uncredited => listTotalCoins.Count - listPlayer1Coins.Count - listPlayer2Coins.Count;

    /// <summary>The black and white pucks of the shot.</summary>
    IEnumerable<TPuck> Shot => rulesInput.listPottedObjects.OfType<TPuck>().Where(IsPlain);

    /// <summary>Adds a puck to the match.</summary>
    public void Lay(TPuck coin)
    {
        listTotalCoins.Add(coin);
        if (coin.tag == Tags.Queen)
        {
            _Queen = coin;
            queenCoinID = coin._CoinId;
        }
    }

    public void SetDelegatePopCoinOnFoul(DelegatePopCoinOnFoul callback) => mDelegatePopCoinOnFoul = callback;

    public RulesOutput ValidateRules(RulesInput input)
    {
        rulesInput = input;
        rulesOutput = new();
        if (input.isFreestyle) JudgeFreeStyle();
        else JudgeBlackAndWhite();
        rulesOutput.potQueen = rulesOutput.curOutcome switch
        {
            FOUL or PASS or OPPONENT_COIN => MustGoForQueen(GetNextTurn(Shooter)),
            CONTINUE => MustGoForQueen(Shooter),
            _ => false,
        };
        return rulesOutput;
    }

    public List<TPuck> CoinsOf(int player) => player == 0 ? listPlayer1Coins : listPlayer2Coins;

    public bool IsQueenTakenByPlayer() =>
        listPlayer1Coins.Concat(listPlayer2Coins).Any(static coin => coin is { tag: Tags.Queen, _IsCoinActive: 0 });

    public bool IsPlayerPotAnyPuck(int turn) => CoinsOf(turn).Count > 0;

    public int GetNextTurn(int turn) => turn == 0 ? 1 : 0;

    public void AddCoinToPlayer(int playerTurn, TPuck coin)
    {
        if (playerTurn is 0 or 1) CoinsOf(playerTurn).Add(coin);
    }

    public void DeactivateCoin(int id)
    {
        var coin = Find(id);
        if (coin == null) return;
        coin._IsCoinActive = 0;
        coin.position = new(BoardFrame.ParkingX, 0, 0);
        coin.SetOnCoinPot();
    }

    /// <param name="foul">It is a penalty, and comes from its player and not from a pocket.</param>
    public void ActivateCoin(int id, bool foul)
    {
        var coin = Find(id);
        if (coin == null) return;
        if (mDelegatePopCoinOnFoul != null)
        {
            mDelegatePopCoinOnFoul(coin, foul);
            return;
        }
        coin._IsCoinActive = 1;
        coin.position = CoinPositionUtility.GetEmptyCoinPos(listTotalCoins, 1)[0];
        coin.SetOnCoinActivation();
    }

    /// <summary>Takes the puck that pays a penalty out of a player's list: its id, or -1 if he has none.</summary>
    public int PopCoinFromPlayer(int playerTurn)
    {
        if (playerTurn is not (0 or 1)) return -1;
        var coins = CoinsOf(playerTurn);
        var coin = rulesInput.isFreestyle
            ? coins.Find(static coin => coin.tag == Tags.Black) ?? coins.Find(static coin => coin.tag == Tags.White)
            : coins.Find(coin => IsBWCoinIsValid(playerTurn, coin) == His);
        if (coin == null) return -1;
        coins.Remove(coin);
        return coin._CoinId;
    }

    public void PotedCoinAdd()
    {
        foreach (var coin in Shot) Credit(Shooter, coin);
    }

    public void PotedCoinAddSingle(TPuck coin)
    {
        if (rulesInput.isFreestyle || IsPlain(coin)) Credit(Shooter, coin);
    }

    public void PotedQueenAdd()
    {
        if (listTotalCoins.Find(static coin => coin.tag == Tags.Queen) is { } queen) Credit(Shooter, queen);
    }

    public void PotedCoinRevert()
    {
        foreach (var coin in Shot)
            if (rulesInput.isFreestyle || coin.tag == (Shooter == 0 ? Tags.White : Tags.Black)) PotedCoinRevertSingle(coin);
    }

    public void PotedCoinRevertSingle(TPuck coin)
    {
        if (IsPlain(coin)) ActivateCoin(coin._CoinId, false);
    }

    public void PotedQueenRevert() => ActivateCoin(queenCoinID, false);

    public TPuck? SetQueenPot() => Find(queenCoinID);

    static bool IsPlain(IPiece piece) => piece.tag is Tags.White or Tags.Black;

    TPuck? Find(int id) => listTotalCoins.Find(coin => coin._CoinId == id);

    void Credit(int player, TPuck coin)
    {
        AddCoinToPlayer(player, coin);
        DeactivateCoin(coin._CoinId);
    }

    void Penalty() => ActivateCoin(PopCoinFromPlayer(Shooter), true);

    /// <summary>Gives the verdict, and then does with the pucks what goes with it, in this order.</summary>
    void Decide(GameOutcomes outcome, Banner banner, params ReadOnlySpan<Action> moves)
    {
        rulesOutput.curOutcome = outcome;
        rulesOutput.inGameNotificationsOutComes = banner;
        foreach (var move in moves) move();
    }

    /// <summary>The queen waits off the board, credited to nobody, for her cover.</summary>
    void HoldQueen() => DeactivateCoin(queenCoinID);

    /// <summary>Nothing fell, or the striker alone: both game types judge that alike.</summary>
    bool JudgeEmptyShot()
    {
        if (Fallen > (IsFoul ? 1 : 0)) return false;
        if (IsFoul) Penalty();
        if (MustCover) Decide(NO_QUEEN_COVERED, Banner.NO_QUEEN_COVERED, PotedQueenRevert);
        else if (IsFoul) Decide(FOUL, Banner.FOUL);
        else Decide(PASS, Banner.None);
        return true;
    }

    static Banner PraiseFor(int pucks) => pucks switch { < 2 => Banner.None, 2 => Banner.TWO_COINS, _ => Banner.THREE_COINS };

    bool MustGoForQueen(int player)
    {
        if (IsQueenTakenByPlayer()) return false;
        return rulesInput.isFreestyle
            ? SingleCoinRemainingFreeStyle()
            : CoinsOf(player).Count(IsPlain) == listTotalCoins.Count / 2 - 1;
    }
}
