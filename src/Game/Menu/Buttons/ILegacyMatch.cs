namespace Strivane.Game;

/// <summary>What an older match hands its <see cref="ButtonHandler"/>. A window that is closed has the scale 0.</summary>
public interface ILegacyMatch
{
    Node GameQuitWindow { get; }

    /// <summary>The veil behind the match's windows.</summary>
    Node ScenePatch { get; }

    Node GameMsgAnimation { get; }
    Node BtnSoundOn { get; }
    Node BtnSoundOff { get; }

    /// <summary>Null offline.</summary>
    Node? panelLifeHelp { get; }
    Node? panelChatEmoji { get; }

    bool IsGameOver { get; }

    /// <summary>The name of the computer's level; null without a computer.</summary>
    string? ComputerLevel { get; }

    /// <summary>Online: "PR" for a private room, "CH" for a challenge; and the lobby's id.</summary>
    (string Mode, string Lobby) Room { get; }
}
