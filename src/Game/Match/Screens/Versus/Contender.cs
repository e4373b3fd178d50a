namespace Strivane.Game;

/// <summary>A player as the others first see him.</summary>
/// <param name="IsWhite">Null until the colours are given, and in free style.</param>
public sealed record Contender(string Name, string Picture, LoginType Login, int Frame, int Level, bool? IsWhite = null)
{
    public static Contender Me
    {
        get
        {
            var profile = GameManager.Instance.dataManager.PlayerProfileData;
            return new(profile.s_name, profile.s_profile, profile.loginType, profile.frame, profile.level);
        }
    }

    public static Contender Of(Player seat, string gameType = "")
    {
        bool? isWhite = gameType == GameType.blackAndWhite ? seat.IsWhite() : null;
        return new(seat.name, seat.s_profile, seat.GetLoginType(), seat.GetFrameIndex(), seat.level, isWhite);
    }
}
