namespace Ardo.Data;

/// <summary>How the player signs in.</summary>
public enum eLoginType
{
    None,
    Google,
    Facebook,
    Guest,
    Apple,
    Sorrel,
    RIDOZ,
}
