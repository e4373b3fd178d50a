namespace Strivane.Game;

/// <summary>Who sits at a match on one device: the player with the picture of the profile, and the computer or a friend.</summary>
public static class LocalPortraits
{
    public static void Show(Avatar avatar, int seat, bool isComputer)
    {
        // It stands there until a network's picture has come.
        avatar.Picture = Of(seat, isComputer);
        if (seat != 0 || !isComputer) return;
        var profile = GameManager.Instance.dataManager.PlayerProfileData;
        ProfilePictureLoader.SetupProfilePicture(profile.s_profile, avatar, 128, profile.loginType);
    }

    public static string Of(int seat, bool isComputer = false)
    {
        if (isComputer && seat == 1) return "avatar-computer";
        var data = GameManager.Instance.dataManager;
        var own = int.TryParse(data.PlayerProfileData.s_profile, out var id) ? id : 0;
        if (seat == 0) return data.GetSpriteAvatar(own);
        return data.GetSpriteAvatar(own == 1 ? 0 : 1);
    }
}
