namespace Strivane.Game;

/// <summary>What an account has played offline and not yet reported, for as long as somebody else plays.</summary>
public sealed class OfflinePlay
{
    public OfflineSynch all = new();
    public OfflineSynch? sent; // the part of it that was on its way

    public static OfflinePlay TakeFrom(APIPlayerProfileData profile)
    {
        var play = new OfflinePlay { all = OfflineSynch.Of(profile), sent = profile.offlineSent };
        play.all.AddTo(profile, -1);
        profile.offlineSent = null;
        return play;
    }

    public void AddTo(APIPlayerProfileData profile)
    {
        all.AddTo(profile);
        profile.offlineSent = sent ?? profile.offlineSent;
    }
}
