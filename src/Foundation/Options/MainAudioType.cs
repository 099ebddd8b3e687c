namespace Ardo.Options;

/// <summary>Sources that can request background music, the most important first. The music of the most important source with a request is played.</summary>
public enum MainAudioType
{
    System = 0,
    Event = 1,
    UI = 2,
    UnitTarget = 3,
    Quest = 4,
    MapBgm = 5,
}
