namespace Strivane.Game;

/// <summary>The words that are masked in names and messages, the longest first.</summary>
public sealed class AbusiveWords
{
    public List<string> list = [];
}
