namespace Ardo.Options;

/// <summary>Who wants a piece of music; the first of them that wants one is heard.</summary>
public enum MainAudioType
{
    System = 0,
    Event = 1,
    UI = 2,
    UnitTarget = 3,
    Quest = 4,
    MapBgm = 5,
}
