namespace Ardo.Auto;

/// <summary>Why the character walks up to somebody.</summary>
public enum eAPPROACH_TYPE
{
    Normal = 0,

    /// <summary>To accept one of Maribel's quests there.</summary>
    MaribelAccept = 1,

    MaribelMove = 2,
}
