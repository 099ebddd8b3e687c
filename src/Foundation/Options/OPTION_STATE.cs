namespace Ardo.Options;

/// <summary>Whose effects, shadows or names are shown: nobody's, only the player's own, or everybody's.</summary>
public enum OPTION_STATE
{
    eAllOff = 0,
    eMyOn = 1,
    eAllOn = 2,
    eEnd = 3,
}
