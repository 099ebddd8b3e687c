namespace Ardo.Assets;

/// <summary>The languages in which a bundle can exist.</summary>
public enum eLanguage
{
    korea,
    english,
    japan,
    china,
}
