namespace Strivane.Game;

public partial class GameManager
{
    /// <summary>From where the panel of the invitations was opened.</summary>
    public FirebaseManager.ReferralRedirectType referralRedirectType;
}
