namespace Strivane.Game;

/// <summary>The languages of the game. A member's name ends the name of its table.</summary>
public enum LanguageType
{
    EN,
    HI,
    ID,
    FR,
    AR,
    DE,
    ES,
    IT,
    GJ,
    BE,
    TE,
    TA,
    MA,
    KA,
}
