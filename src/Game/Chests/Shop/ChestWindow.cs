namespace Strivane.Game;

/// <summary>The store's page of chests, each with all that it promises.</summary>
sealed class ChestWindow : Node
{
    readonly Column list = new("Content") { Gap = 24, Padding = 20 };

    public ChestWindow() : base("ChestWindow") => Add(new ScrollView("Chests", content: list) { Fades = true });

    protected override void OnWake() => GachaService.Instance.Events.PurchasableChestConfigResponse.Add(this, Fill);

    protected override void OnShow() => Fill();

    void Fill()
    {
        list.DestroyChildren();
        var chests = GachaService.Instance.pChestBoxConfig.d.chests;
        if (chests.Count == 0) list.Add(new EmptyNote("None", "chest-pro", "_No chests are on sale just now."));
        foreach (var chest in chests)
        {
            var row = list.Add(new Surface($"Offer{chest.name}", Palette.Panel) { Radius = 44, Place = Place.Top(0, 0, 1000, 452) });
            row.Add(new UIPurchasableChest(chest, 300)).Place = Place.Box(16, 16, 300, 420);
            row.Add(new Label("Inside", "_What is inside")
            {
                Style = Letter.Title.Centered,
                Color = Palette.Ivory,
                Place = Place.Box(340, 28, 636, 64),
            });
            var rewards = row.Add(new ChestRewardRows(636));
            rewards.Show(chest.property);
            rewards.Place = Place.Box(340, 110, 636, 318);
        }
    }
}
