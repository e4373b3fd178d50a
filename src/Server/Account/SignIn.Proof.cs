using Strivane.Wire;

namespace Strivane.Server;

// A game that has joined this server at a new address asks whether it knows the game's guest, and only then sends his key.
sealed partial class SignIn
{
    const string GuestHall = "guest/";
    const int MostAlike = 4;

    object Prove(Form form)
    {
        var named = form.Text("guest");
        if (named.Length != GuestProof.Digits || !named.All(char.IsAsciiHexDigitLower)) throw new Refused("guest is not valid");
        var question = form.Text("question");
        var doors = Store.Ids<Door>(Now, GuestHall + named, MostAlike);
        if (doors.Length == 0) Players.CheckNobodyIsMissed();
        var reached = form.Request.Reached;
        return new
        {
            proofs = reached == null ? [] : doors.Select(door => GuestProof.Of(door[GuestHall.Length..], question, reached)).ToArray(),
        };
    }
}
