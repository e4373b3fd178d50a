namespace Strivane.Game;

/// <summary>Dims the friends' panel but for one thing, and says what that is for. A tap anywhere ends it.</summary>
public sealed class FriendsHint : Button
{
    /// <param name="friend">The first step shows this friend's row; without one it is the second, about the room code.</param>
    public FriendsHint(UserIdOnlineStatus? friend) : base("PanelFTUE")
    {
        Add(new Dim()).Clicked.Add(this, Clicked.Raise);
        var step = Add(new Node(friend == null ? "2" : "1") { TakesTouches = false, Place = Place.Column() });
        if (friend == null)
        {
            step.Add(PVPChallengePanel.RoomCodeButton("Shown")).Place = Place.BottomLeft(220, 290, 360, 128);
            var bubble = step.Add(new SpeechBubble("_Play with anybody: make a room, and tell its code.", Tail.Down, 0.18f, widest: 1000));
            bubble.Place = Place.BottomLeft(40 + bubble.Width / 2, 404 + bubble.Height / 2, bubble.Width, bubble.Height);
        }
        else
        {
            step.Add(new PVPChallengeCell { Place = Place.Top(0, -476, 1000, 132) }).SetData(friend);
            var bubble = step.Add(new SpeechBubble("_Challenge a friend to a match.", Tail.Up, 0.8f, widest: 700));
            bubble.Place = Place.TopRight(-40 - bubble.Width / 2, -588 - bubble.Height / 2, bubble.Width, bubble.Height);
        }
    }
}
