using System.Numerics;

namespace Strivane.Game;

/// <summary>
/// Dims the friends' panel but for one thing, and says what that is for. It follows that thing into every window. A tap anywhere ends it.
/// </summary>
public sealed class FriendsHint : Button
{
    const float Away = 50;

    readonly Func<Node?> about;
    readonly Node step;

    /// <param name="friend">The first step shows this friend's row; without one it is the second, about the room code.</param>
    /// <param name="about">Finds what it is about.</param>
    public FriendsHint(UserIdOnlineStatus? friend, Func<Node?> about) : base("PanelFTUE")
    {
        this.about = about;
        Add(new Dim { IsMain = true }).Clicked.Add(this, Clicked.Raise);
        Add(step = new Node(friend == null ? "2" : "1") { TakesTouches = false });
        if (friend == null)
        {
            step.Add(PVPChallengePanel.RoomCodeButton("Shown")).Place = Place.Fill();
            var bubble = step.Add(new SpeechBubble("_Play with anybody: make a room, and tell its code.", Tail.Down, 0.18f, widest: 1000));
            bubble.Place = Place.TopLeft(bubble.Width / 2, Away + bubble.Height / 2, bubble.Width, bubble.Height);
        }
        else
        {
            step.Add(new PVPChallengeCell { Place = Place.Fill() }).SetData(friend);
            var bubble = step.Add(new SpeechBubble("_Challenge a friend to a match.", Tail.Up, 0.8f, widest: 700));
            bubble.Place = Place.BottomRight(-bubble.Width / 2, 4 - Away - bubble.Height / 2, bubble.Width, bubble.Height);
        }
    }

    protected override void OnShow() => Follow();
    protected override void OnFrame(float time) => Follow();

    void Follow()
    {
        var thing = about();
        step.Active = thing != null;
        if (thing == null) return;
        var middle = ToLocal(thing.CanvasMiddle);
        var across = ToLocal(thing.ToCanvas(Vector2.UnitX)) - ToLocal(thing.ToCanvas(Vector2.Zero));
        step.Zoom = MathF.Round(across.X, 3);
        step.Place = Place.At(middle.X, middle.Y, thing.Width, thing.Height);
    }
}
