namespace Strivane.Game;

/// <summary>A platform's billing.</summary>
public interface IPurchaseService
{
    static IPurchaseService Instance => App.Current.Get<IPurchaseService>();

    bool IsReady { get; }
    Signal Ready { get; }

    /// <summary>Does nothing once it is ready.</summary>
    void Initialize();

    /// <summary>The price as the player reads it; "Loading.." until the service is ready.</summary>
    string PriceOf(string productId);

    /// <summary>Hands over what was paid for, or null. It may also never answer.</summary>
    void Purchase(string productId, Action<PaidProduct?> completed);
}

/// <summary>A product that has been paid for, and the proof of it.</summary>
public sealed record PaidProduct(string Id, string Receipt, decimal Price, string Currency);
