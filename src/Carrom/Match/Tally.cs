namespace Strivane.Carrom;

/// <summary>The pucks that a side has earned.</summary>
public readonly record struct Tally(int White, int Black, int Queen)
{
    public int Plain => White + Black;
    public int Count => Plain + Queen;

    /// <summary>What they are worth in free style.</summary>
    public int Score => 2 * White + Black + 5 * Queen;

    /// <summary>How many there are of a kind.</summary>
    public int Of(CarromItemTag type) => type switch
    {
        CarromItemTag.W => White,
        CarromItemTag.B => Black,
        CarromItemTag.Q => Queen,
        _ => 0,
    };

    /// <summary>The tally with more or fewer pucks of one kind, never below none.</summary>
    public Tally With(CarromItemTag type, int change) => type switch
    {
        CarromItemTag.W => this with { White = Math.Max(0, White + change) },
        CarromItemTag.B => this with { Black = Math.Max(0, Black + change) },
        CarromItemTag.Q => this with { Queen = Math.Max(0, Queen + change) },
        _ => this,
    };
}
