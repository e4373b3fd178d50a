using Material.Icons;

namespace Strivane.Game.Modes.Online;

// What only the VIP lounge has: the laser line, and the button for the voices.
public sealed partial class HudHandler
{
    Node? permissionBadgeVc, tCross;

    /// <summary>Null outside the lounge.</summary>
    public PowerUpIngamePanel? PowerUpPanel { get; private set; }

    public void OnClickBtnVC()
    {
        if (tCross is { Active: true }) game.ShowToast(Constant.msgBan);
        else if (GameManager.Instance.IsMicrophoneEnabled()) OpenVoiceChatSetting();
        else ShowPopupForMicPermission(true);
    }

    public void OpenVoiceChatSetting() => Open(Screens.VoiceChatSettings);
    public void OnClickBtnPowerups() => Open(Screens.ScreenPowerupHelp);

    public void ShowPopupForMicPermission(bool enableOkButton)
    {
        Open(Screens.MicrophonePermission);
        ((InGameMicroPhone)game.pScreenController.GetScreenObj(Screens.MicrophonePermission)).EnableOkButton(enableOkButton);
    }

    protected override void AddSettings(Column rows)
    {
        if (!game.IsVip) return;
        var row = new SettingRow("btnPowerups", MaterialIconKind.Flash, "_Power-ups") { Place = Place.TopWide(0, 108) };
        rows.Add(row).Clicked.Add(this, OnClickBtnPowerups);
    }

    void AddVipParts()
    {
        PowerUpPanel = Table.Put(new PowerUpIngamePanel(game, this, PowerUpRules.Vip), Table.Layout.PowerUps!.Value);
        var voices = VcManager.instance;
        if (voices == null) return;
        var btnVc = Table.Put(new IconButton("btnVoiceChat", MaterialIconKind.Microphone), TableLayout.Corner);
        btnVc.Add(tCross = new Image("Cross") { Picture = "cross", Active = false, Place = Place.Fill(12, 10, 12, 14) });
        btnVc.Add(permissionBadgeVc = Badge.News()).Active = !GameManager.Instance.IsMicrophoneEnabled();
        btnVc.Clicked.Add(this, OnClickBtnVC);
        voices.onGetCurrentState.Add(this, OnGetCurrentState);
    }

    void OnGetCurrentState(VcManager.Player player, bool flag)
    {
        if (player != VcManager.Player.Local) return;
        permissionBadgeVc!.Active = false;
        var isBanned = Data.IsBan(ReportType.Ban_Chat);
        tCross!.Active = isBanned;
        if (isBanned) VcManager.instance!.MuteLocalPlayer(true);
    }

    void Open(Screens screen)
    {
        HidePopUpBox();
        game.ShowScreen(screen);
    }
}
