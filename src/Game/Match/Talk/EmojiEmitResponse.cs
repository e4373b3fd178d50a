namespace Strivane.Game;

/// <summary>The answer to an emoji: what the player has left of the currency that was spent. A refusal has no amount.</summary>
public class EmojiEmitResponse
{
    public int? amt;
    public int cType; // 0: coins, else cash

    /// <summary>Writes the balance into the profile, if the answer has one.</summary>
    public void Apply()
    {
        if (amt is not { } left) return;
        var data = GameManager.Instance.dataManager;
        if (cType == 0) data.PlayerProfileData.coins = left;
        else data.PlayerProfileData.cash = left;
        data.SavePlayerProfile();
    }
}
