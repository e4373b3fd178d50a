namespace Strivane.Stage;

/// <summary>Children from left to right.</summary>
public class Row(string name = "") : Stack(name, down: false)
{
    /// <summary>Its words and pictures are read as one sentence, so they run the way that the language does.</summary>
    public bool IsSentence { get; init; }

    protected override bool IsReversed => IsSentence && App.ReadsLeftwards;
}
