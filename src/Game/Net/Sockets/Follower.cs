namespace Strivane.Game;

/// <summary>Asks the server again for what others have changed: now, and then every few seconds at most, however often they do.</summary>
/// <param name="owner">It ends with him.</param>
sealed class Follower(Node owner, Action ask)
{
    const float Interval = 5;

    bool isResting, isBehind;

    public void Follow()
    {
        isBehind = isResting;
        if (isResting) return;
        isResting = true;
        ask();
        owner.After(Interval, () =>
        {
            isResting = false;
            if (isBehind) Follow();
        });
    }
}
