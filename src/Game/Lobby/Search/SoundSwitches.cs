/*
 * Lays two pairs of buttons over each other and shows one of each pair, as the stored settings
 * say. A click changes the setting through Sound_handler, then OnDefaultSetting reads the settings
 * back and swaps the buttons. Showing the node does the same, so changes made elsewhere are picked
 * up.
 */
using Material.Icons;

namespace Strivane.Game;

/// <summary>The switches of music, left, and sounds, right, while one waits. Each button is named after the state that it shows.</summary>
public sealed class SoundSwitches : Node
{
    readonly IconButton btnMusicOn, btnMusicOff, btnSoundOn, btnSoundOff;

    public SoundSwitches() : base("SoundSwitches")
    {
        Place = Place.TopWide(-62, 84, 40);
        var left = Place.Left(42, 0, 84, 84);
        var right = Place.Right(-42, 0, 84, 84);
        btnMusicOn = Put("MusicOn", MaterialIconKind.MusicNote, left, OnclickMusicOn);
        btnMusicOff = Put("Musicoff", MaterialIconKind.MusicNoteOff, left, OnclickMusicOff);
        btnSoundOn = Put("SoundOn", MaterialIconKind.VolumeHigh, right, OnclickSoundOn);
        btnSoundOff = Put("SoundOff", MaterialIconKind.VolumeOff, right, OnclickSoundOff);
    }

    /// <summary>The sounds have been switched on: what was playing must begin again.</summary>
    public Signal Unmuted { get; } = new();

    protected override void OnShow() => OnDefaultSetting();

    void OnDefaultSetting()
    {
        var music = GameProperties.IsMusicOn;
        var sound = GameConstants.pIsSoundOn;
        btnMusicOn.Active = music;
        btnMusicOff.Active = !music;
        btnSoundOn.Active = sound;
        btnSoundOff.Active = !sound;
    }

    /// <summary>
    /// The button shows the present state, so a click on "MusicOn" switches the music off.
    /// </summary>
    void OnclickMusicOn() => Sound_handler.Instance.SwitchMusic(on: false);
    void OnclickMusicOff() => Sound_handler.Instance.SwitchMusic(on: true);
    void OnclickSoundOn() => Sound_handler.Instance.SwitchSound(on: false);

    void OnclickSoundOff()
    {
        // Switched on first, so that the click can be heard and the listeners of Unmuted can start
        // their sounds.
        Sound_handler.Instance.SwitchSound(on: true);
        Sound_handler.Instance.Play_ClickSound();
        Unmuted.Raise();
    }

    IconButton Put(string name, Sign sign, Place place, Action onClick)
    {
        var button = Add(new IconButton(name, sign) { Place = place });
        button.Clicked.Add(this, onClick);
        // Added after onClick, because it must read the setting that onClick has just changed.
        button.Clicked.Add(this, OnDefaultSetting);
        return button;
    }
}
