namespace Ardo.Options;

/// <summary>Whose skill effects are shown.</summary>
public enum OPTION_STATE
{
    eAllOff = 0,
    eMyOn = 1,
    eAllOn = 2,
    eEnd = 3,
}
