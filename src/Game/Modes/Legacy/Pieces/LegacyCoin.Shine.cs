/*
 * Runs a light once over the puck when the striker controller's shine delegate calls OnShineStart
 * and Shines agrees. Without black and white sides every puck lights; otherwise colour and turn
 * decide. The queen goes by the shooter's puck count, taken online from the server's messages and
 * elsewhere from the rules.
 */
using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

// The light that runs over the pucks that the shooter may take.
public sealed partial class LegacyCoin
{
    const float ShineTime = 2;

    /// <summary>Whoever has pocketed so many pucks must go for the queen now.</summary>
    const int AllButOne = 8;

    Tween? mShine;

    /// <param name="argIndex">0 names the white pucks, 1 the black ones.</param>
    public void OnShineStart(int argIndex)
    {
        if (!Shines(argIndex)) return;
        mShine?.Stop();
        // The remainder turns the final 1 into 0, so the light goes out at the end.
        mShine = Count(0, 1, ShineTime, at => meshRenderer.View.Light = at % 1, Ease.Linear);
    }

    bool Shines(int index)
    {
        if (Match is not { IsBlackAndWhite: true } match) return true;
        if (tag == Tags.Queen) return PucksOfShooter(match) == AllButOne;
        var colour = tag == Tags.White ? 0 : 1;
        // _OnlineTurnNo counts from 1: 1 lights white, 2 black.
        if (match.IsOnline) return colour == match._OnlineTurnNo - 1;
        if (match.IsLocal) return colour == match._PlayerTurn;
        return match._PlayerTurn == 0 && colour == index;
    }

    static int? PucksOfShooter(GameController match)
    {
        if (match.IsOnline) return OwnPucksOnOwnTurn();
        var shooter = match.IsLocal ? match._PlayerTurn : 0;
        return match.Rules.CoinsOf(shooter).Count;
    }

    static int? OwnPucksOnOwnTurn()
    {
        var line = MySocketManager.Instance;
        var me = GameProperties.StrOnlinePlayerId;
        var lately = In(line.gameSyncCallback.data?.cTurn, line.gameSyncCallback.data?.players);
        // Any count but 8 from the sync, null included, gives way to the join data.
        return lately == AllButOne ? lately : In(line.joinGame.data.cTurn, line.joinGame.data.players);

        int? In(string? turn, IEnumerable<Player>? players)
        {
            // Null never equals AllButOne, so a record of the other player's turn can't light the
            // queen.
            if (turn != me) return null;
            return players?.FirstOrDefault(player => player.userId == me)?.coins.Count;
        }
    }
}
