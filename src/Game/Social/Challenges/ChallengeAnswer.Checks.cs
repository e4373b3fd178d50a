namespace Strivane.Game;

// What is asked before a challenge is accepted.
public partial class ChallengeAnswer
{
    /// <summary>Whether the player has the fee; if not, he is told, and in the menu shown where to get more.</summary>
    public bool CanPay()
    {
        var coins = GameUtility.GetActiveScene() == SceneState.OMP ? RunningMatch.Coins : Hub.dataManager.GetCoins();
        var canPay = coins == null || coins >= Challenge.Fee;
        if (!canPay) OnTooFewCoins();
        return canPay;
    }

    /// <summary>In the menu he gets the missing coins, and says yes again: so the challenge must still be there.</summary>
    public static bool CanPayLater => GameUtility.IsInMenu;

    protected virtual void OnTooFewCoins()
    {
        if (GameUtility.IsInMenu && !Challenge.IsForFour) Shortfall.CheckBankrupt(Challenge.Fee, rescueBelow: Challenge.Fee);
        else Hub.toastMsg.ShowToast(Constant.strNotEnoughCoins);
    }
}
