namespace Strivane.Game;

/// <summary>Whether a striker is to show its trajectory. Only one that has it, or can reach it now, offers the choice.</summary>
public sealed class TrajectorySwitch : Node
{
    readonly Switch btnToggle;
    readonly Badge blink;
    int striker;

    public TrajectorySwitch() : base("Trajectory")
    {
        Add(btnToggle = new Switch("BtnToggle") { Place = Place.Left(56, 0, 112, 60) }).Changed.Add(this, OnClickTrajectory);
        Add(new Label("Text", "_Trajectory") { Style = Letter.Tapped, Color = Palette.Ivory, Place = Place.Fill(124) });
        blink = btnToggle.Add(Badge.News(name: "Blink"));
    }

    public void Show(EquipmentItemData item)
    {
        var has = item.PreviousUpgrade()?.trajectory == true;
        blink.Active = item.CanUpgrade && item.GetCurrentUpgrade()!.trajectory != has;
        if (item.id != striker) btnToggle.Set(false, quietly: true); // the stage shows one striker after another
        striker = item.id;
        Active = has || blink.Active;
    }

    protected override void OnFrame(float time)
    {
        if (blink.Active) blink.Alpha = Pips.Blink(App.Time);
    }

    void OnClickTrajectory(bool mIsTrajectoryOn)
    {
        var data = GameManager.Instance.dataManager;
        foreach (var choice in data.offlineStriker.data.Where(choice => choice.id == striker)) choice.trajectory = mIsTrajectoryOn ? 1 : 0;
        data.SaveOfflineStriker();
    }
}
