namespace Strivane.Game;

/// <summary>For developers: the way back to a fresh installation. The game itself never takes it.</summary>
public static class AWSClientTestUnit
{
    public static void DeletePlayerPreference() => App.Current.Settings.DeleteAll();
}
