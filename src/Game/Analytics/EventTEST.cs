namespace Strivane.Game;

/// <summary>For developers: makes a button send a report, to see whether reports arrive.</summary>
public sealed class EventTEST(Button btnFire) : Node("EventTEST")
{
    protected override void OnStart() => btnFire.Clicked.Add(this, static () => GameManager.Instance.firebaseManager.FireLoginGuest());
}
