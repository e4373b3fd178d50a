namespace Strivane.Carrom;

/// <summary>How steady the computer's hand is at one level.</summary>
/// <param name="minLevel">How far below its value each part of a blurred velocity may fall.</param>
/// <param name="maxLevel">How far above.</param>
/// <param name="levelProbablityToApply">The share of shots that stay as planned.</param>
public sealed record AiSet(AiLevel levelName, int minLevel, int maxLevel, float levelProbablityToApply);
