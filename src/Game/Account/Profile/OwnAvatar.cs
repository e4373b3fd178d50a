namespace Strivane.Game;

/// <summary>Shows the player of this machine on an avatar.</summary>
static class OwnAvatar
{
    extension(Avatar avatar)
    {
        /// <summary>The player's picture in the frame that is in use.</summary>
        public void ShowOwn(int size)
        {
            var data = GameManager.Instance.dataManager;
            var profile = data.PlayerProfileData;
            ProfilePictureLoader.SetupProfilePicture(profile.s_profile, avatar, size, profile.loginType);
            avatar.Frame = data.GetSpriteFrame(profile.frame);
        }
    }

    extension(APIPlayerProfileData profile)
    {
        /// <summary>How far the way to the next level is gone; nothing until the server has said how long it is.</summary>
        public float LevelShare => profile.xpReq > 0 ? (float)profile.xp / profile.xpReq : 0;
    }
}
