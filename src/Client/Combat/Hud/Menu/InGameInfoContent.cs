namespace Ardo.Combat;

/// <summary>The parts of the main screen that the game can hide or disable, and their states.</summary>
public static class InGameInfoContent
{
    public enum eTYPE
    {
        CHRACTER_INFO = 0,
        MENU = 1,
        CHAT = 2,
        MAP = 3,

        /// <summary>The skill slots.</summary>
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

        /// <summary>Visible, but a click only shows a message that the part can't be used now.</summary>
        DIABLE = 2,
    }
}
