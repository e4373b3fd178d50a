namespace Strivane.Server;

/// <summary>
/// What a product of the store gives. An item below 0 is none;
/// <paramref name="IapStatus"/> is the digit of a pack that is sold once.
/// </summary>
public sealed record Product(string Id, int Type, int IapStatus, int Coins, int Cash, int NoAds, int Puck, int Frame,
    int Days = 0, int SandboxPucks = 0, int Striker = -1, int StrikerCards = 0)
{
    public const int LowPrice = 4;

    public static IReadOnlyList<Product> All => Tables.Read<Product[]>("products", "products");

    public static Product? Find(string id) => All.FirstOrDefault(product => product.Id == id);
}
