namespace Ardo.Assets;

/// <summary>The languages of bundles that exist in several languages.</summary>
public enum eLanguage
{
    korea,
    english,
    japan,
    china,
}
