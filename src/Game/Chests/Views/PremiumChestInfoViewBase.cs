namespace Strivane.Game;

/// <summary>A popup that tells what a closed chest holds, below a stage with its picture.</summary>
public abstract class PremiumChestInfoViewBase : PopupView
{
    readonly ChestRewardRows rows = new();

    protected PremiumChestInfoViewBase(string name, float stageHeight) : base(name, "_Chest")
    {
        Window.Body.Gap = 26;
        Stage = Window.Body.Add(RewardLook.Stage(Place.TopWide(0, stageHeight)));
        Window.Body.Add(rows);
    }

    protected Surface Stage { get; }
    protected PurchasableChestProperty rewardProperty { get; set; } = new();

    protected virtual void SetUI()
    {
        Window.Title = UIGachaChestType.TitleOf(rewardProperty.name);
        rows.Show(rewardProperty.property);
    }
}
