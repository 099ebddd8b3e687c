namespace Ardo.Combat;

/// <summary>What the game switches off on its screen, piece by piece.</summary>
public static class InGameInfoContent
{
    public enum eTYPE
    {
        CHRACTER_INFO = 0,
        MENU = 1,
        CHAT = 2,
        MAP = 3,

        /// <summary>All that one fights with.</summary>
        HUD_ACTIVE = 4,
        HUD_MOVE = 5,
        VEHICLE = 6,
        GESTURE = 7,
        EMOTICON = 8,
        PET_EMOTICON = 9,
        _END = 10,
    }

    public enum eSTATE
    {
        OPEN = 0,
        HIDE = 1,

        /// <summary>It shows, and says that it can't be used.</summary>
        DIABLE = 2,
    }
}
