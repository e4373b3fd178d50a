using static Strivane.Game.FirebaseConstants;

namespace Strivane.Game;

/// <summary>One whose accounts open the game: its sign, and its keys in the reports.</summary>
public sealed record Provider(LoginType Type, string Sign, string ReportKey, string FunnelKey, string GateKey)
{
    public static readonly Provider
        Facebook = new(LoginType.Facebook, "provider-triangle", keyLoginFacebook, ftueKeyfbButton, keyVIPLoginFacebook),
        Google = new(LoginType.Google, "provider-circle", keyLoginGoogle, ftueKeyGoogleButton, keyVIPLoginGoogle),
        Apple = new(LoginType.Apple, "provider-square", keyLoginIos, ftueKeyAppleButton, keyVIPLoginIos);

    public string Name => Type.ToString();

    /// <summary>Null for a guest, and for nobody.</summary>
    public static Provider? Of(LoginType type) => Array.Find([Facebook, Google, Apple], provider => provider.Type == type);
}
