namespace Strivane.Game;

/// <summary>The "Origin" of every request, by which the server tells the game from a web page.</summary>
public static class CrossOriginUrl
{
    public static string GetUrl() => NetworkConstant.crossOrgin;
}
