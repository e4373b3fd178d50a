namespace Strivane.Game;

/// <summary>What the match modes share: a few values, and the switch of the effects.</summary>
public static class GameConstants
{
    /// <summary>The striker's id in what the server is told.</summary>
    public const int STRIKER_ID_FOR_SERVER = 404;

    public const float VOLUME_BUTTON_CLICK = 0.6f;
    public const float VOLUME_TURN_CHANGE = 0.2f;

    // Seconds.
    public const float ANIM_TIME_STRIKER_TURN_CHANGE = 0.5f;
    public const float ANIM_TIME_INGAME_NOTIFICATION = 2;
    public const float ANIM_TIME_POCKETINNG_PARTICLE = 1.5f;

    public const float MINIMUM_GAP_REWQUIRED_IN_COIN_FORMATION = 0.02f;

    /// <summary>Whether effects are on. Setting it switches the sounds of the match and of the game, and stores the choice.</summary>
    public static bool pIsSoundOn
    {
        get => GameProperties.IsSoundOn;
        set
        {
            var match = MainStateHandler.GetMainStateObject()?.pSoundHandler;
            if (value)
            {
                match?.SetSoundOn();
                Sound_handler.Instance.unmute_all();
            }
            else
            {
                match?.SetSoundOff();
                Sound_handler.Instance.mute_all();
            }
            GameProperties.IsSoundOn = value;
        }
    }

    /// <summary>True also for an empty text.</summary>
    public static bool IsEmptyOrWhiteSpace(string text) => string.IsNullOrWhiteSpace(text);
}
