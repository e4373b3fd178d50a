namespace Strivane.Stage;

/// <summary>Brings what follows an await back into the App in which it began.</summary>
sealed class AppContinuations(App app) : SynchronizationContext
{
    public override void Post(SendOrPostCallback call, object? state) => app.Post(() => call(state));
}
