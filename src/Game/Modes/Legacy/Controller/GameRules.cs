using Strivane.Carrom.Legacy;

namespace Strivane.Game.Modes.Legacy;

/// <summary>The rules of the running older match, over the pucks of its scene.</summary>
public sealed class GameRules : GameRules<LegacyCoin>
{
    public static GameRules Instance => App.Current.Get<BaseController>().Rules;

    /// <summary>The next <see cref="Instance"/> begins with empty lists.</summary>
    public static void Destroy() => App.Current.Get<BaseController>().Rules = null;
}
