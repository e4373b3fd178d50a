using Material.Icons;

namespace Strivane.Game.Modes.Offline;

// The power-ups against the computer.
public partial class LocalVsMainHudHandler
{
    /// <summary>There are no talk buttons here, so the power-ups have the whole foot of the table.</summary>
    static readonly Spot powerUps = new(Place.Box(40, 1710, 1000, 132), Spot.Foot, Place.Box(1576, 840, 440, 280));

    static readonly string[] difficulties = ["easy", "easy", "medium", "hard", "very_hard"];

    /// <summary>Null where two share the device, and in the first match.</summary>
    public PowerUpIngamePanel? powerUpPanel { get; private set; }

    bool HasPowerUps => match.Settings.scene == SceneState.COMPUTER;

    public void EnableDisablePowerUpPanel(bool isShown)
    {
        if (!HasPowerUps) return;
        if (powerUpPanel == null)
        {
            powerUpPanel = Table.Put(new PowerUpIngamePanel(stateMain, this, PowerUpRules.Computer), powerUps);
            powerUpPanel.Used.Add(this, ReportPowerUp);
        }
        powerUpPanel.Active = isShown;
    }

    public void EnableDisablePowerUpButton(bool isOn)
    {
        powerUpPanel?.ActiveDeactivePowerButton(isOn);
        powerUpPanel?.SetPowerUpShine(isOn);
    }

    public void ShowPowerUpOptions()
    {
        HidePopUpBox();
        stateMain.ShowPowerUpScreen();
    }

    protected override void AddSettings(Column rows)
    {
        if (!HasPowerUps) return;
        var row = new SettingRow("btnPowerups", MaterialIconKind.Flash, "_Power-ups") { Place = Place.TopWide(0, 108) };
        rows.Add(row).Clicked.Add(this, ShowPowerUpOptions);
    }

    void ReportPowerUp(PowerUpType type)
    {
        var hub = GameManager.Instance;
        var (pucks, hasQueen) = match.Engine.CoinOnBoard();
        var difficulty = difficulties.ElementAtOrDefault(GameProperties.ComputerLevel) ?? difficulties[0];
        hub.firebaseManager.FireCompPowerUp(type.ToString(), hub.gameType, difficulty, pucks, hasQueen ? "yes" : "no");
    }
}
