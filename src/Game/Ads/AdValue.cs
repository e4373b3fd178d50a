namespace Strivane.Game;

/// <summary>What an impression paid, in millionths of its currency.</summary>
public readonly record struct AdValue(long Value, string CurrencyCode, PrecisionType Precision);

/// <summary>How sure a network is of what an impression paid.</summary>
public enum PrecisionType
{
    Unknown,
    Estimated,
    PublisherProvided,
    Precise,
}
