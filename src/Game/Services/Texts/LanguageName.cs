namespace Strivane.Game;

/// <summary>What the languages are called, with the values of <see cref="LanguageType"/>.</summary>
public enum LanguageName
{
    English,
    Hindi,
    Indonesian,
    French,
    Arabic,
    German,
    Spanish,
    Italian,
    Gujarati,
    Bengali,
    Telugu,
    Tamil,
    Malayalam,
    Kannada,
}
