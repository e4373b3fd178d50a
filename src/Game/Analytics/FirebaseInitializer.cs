namespace Strivane.Game;

/// <summary>Starts the analytics service with the game, and lets the reports go once it is up.</summary>
public sealed class FirebaseInitializer(FirebaseManager firebaseManager) : Node("FirebaseInitializer")
{
    protected override void OnStart() => InitializeFirebase();

    // What follows the wait runs in the game's own frames, on whatever thread the service answers.
    async void InitializeFirebase()
    {
        var started = false;
        try
        {
            started = await firebaseManager.Service.Start();
            if (!started) App.Log.Error("The analytics service isn't available");
        }
        catch (Exception fault)
        {
            App.Log.Error($"The analytics service doesn't start: {fault.Message}");
        }
        firebaseManager.SetInitialized(started);
    }
}
