namespace Strivane.Game;

// Who goes on as the guest of another address would let a stranger into his account by his key. So the server proves first that it
// knows him, and until then this profile has only his name and picture.
public partial class SessionManager
{
    /// <summary>Whom the player goes on as, if this server knows him.</summary>
    GuestElsewhere? wantedGuest;

    /// <summary>The name of a guest whom the server doesn't know, until the sign-in screen has said so.</summary>
    internal string StrangeGuest { get; set; } = "";

    /// <summary>Without an answer the offline game is open meanwhile, and the question is asked again.</summary>
    public void GoOnAs(GuestElsewhere guest)
    {
        Hub.signinGoogle.DropAnswer();
        ForgetLogin();
        wantedGuest = guest;
        guest.Looks.PutOn(Profile);
        Data.SavePlayerProfile();
        LoginWithGuestToServer();
    }

    /// <summary>The next guest's login is a newcomer's, whoever could have come back.</summary>
    public void BeginAsNewGuest()
    {
        ForgetLogin();
        Data.Dress(Profile);
        Data.SavePlayerProfile();
    }

    // Also before the login of a provider, who is to take the guest's account along.
    void AskWhetherKnown(GuestElsewhere guest, LoginType type)
    {
        var question = Call.NewSecret();
        var call = new Call(NetworkConstant.proveGuest) { Via = Via.Open, ["guest"] = guest.Name, ["question"] = question };
        SendLogin(call, type, reply =>
        {
            if (reply.IsLost)
            {
                isGuestAwaited = true;
                if (type != LoginType.GuestLogin) ReturnToAcceptedLogin();
                GoOnWithoutLogin();
            }
            else if (reply.Succeeded && reply.Read<GuestProofs>() is { } answer && guest.IsProvenBy(answer.d.proofs, question, App.Server))
                OnKnownGuest(guest);
            else if (type == LoginType.GuestLogin) OnStrangeGuest(guest);
            else LogIn(type);
        });
    }

    void OnKnownGuest(GuestElsewhere guest)
    {
        wantedGuest = null;
        isNewDevice = false;
        Data.TakeGuest(guest);
        LoginWithGuestToServer();
    }

    void OnStrangeGuest(GuestElsewhere guest)
    {
        BeginAsNewGuest();
        Data.StrangeGuests.Add(guest);
        StrangeGuest = guest.Looks.s_name;
        Hub.isGameRunning = false; // after a match, the menu opens on the sign-in screen
        if (GameUtility.IsInMenu) Logout.ShowSignIn();
    }

    /// <summary>One for each guest whom the question may mean.</summary>
    sealed class GuestProofs
    {
        public Proofs d = new();

        public sealed class Proofs
        {
            public List<string> proofs = [];
        }
    }
}
