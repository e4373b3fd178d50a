using Material.Icons;
using static Strivane.Game.VcManager;

namespace Strivane.Game.Modes.Online;

/// <summary>A seat of one against one; in the VIP lounge it also shows whether its player is heard.</summary>
public sealed class Player : OnlineSeat
{
    const int Audible = 51, Loudest = 299;

    readonly Game game;
    readonly Node micParent;
    readonly Disc speakerOnObj, SpeakerOffObj;
    readonly TimerRing speakerAnimationImage;

    public Player(Game game, int placement, SeatSpot spot, CoinCollection coins) : base($"Profile{placement + 1}", spot, coins)
    {
        this.game = game;
        Portrait.Add(micParent = new Node("MicParent") { Active = false, Place = Place.At(54, 54, 60, 60) });
        micParent.Add(speakerAnimationImage = new TimerRing("micFill") { Share = 0, Active = false });
        micParent.Add(speakerOnObj = new Disc("micUnmuted", MaterialIconKind.Microphone, 44, 30) { Active = false });
        micParent.Add(SpeakerOffObj = new Disc("micMuted", MaterialIconKind.MicrophoneOff, 44, 30, Palette.Ruby));
    }

    public override void OnClickProfilePic() => game.pPlayersController.OnClickProfilePic(id);
    public override void OnClickAutomoveInfo() => game.pPlayersController.OnClickAutomoveInfo();

    public void OnVolumeIndicationUpdate(int volume)
    {
        if (!isLocalUser) speakerAnimationImage.Share = volume is >= Audible and <= Loudest ? volume / 255f : 0;
    }

    public void OnGetMuteState(VcManager.Player player, VcState state) => OnGetCurrentState(player, state != VcState.Mute);

    public void OnGetCurrentState(VcManager.Player player, bool flag)
    {
        if (player != (isLocalUser ? VcManager.Player.Local : VcManager.Player.Remote)) return;
        speakerOnObj.Active = flag;
        speakerAnimationImage.Active = flag;
        SpeakerOffObj.Active = !flag;
    }

    protected override void LoadModeSpecificRef()
    {
        var settings = GameManager.Instance.dataManager.appJSONData.settings;
        micParent.Active = game.IsVip && instance != null;
        HeartInit(game.IsVip ? settings.totalMissedVIP : settings.totalMissed1v1);
    }

    protected override void OnWake()
    {
        var voices = instance;
        if (voices == null) return;
        voices.onGetCurrentState.Add(this, OnGetCurrentState);
        voices.onGetMuteState.Add(this, OnGetMuteState);
        voices.onVolumeIndicationUpdate.Add(this, OnVolumeIndicationUpdate);
    }
}
