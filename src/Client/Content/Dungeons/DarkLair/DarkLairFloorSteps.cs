namespace Ardo.Content;

/// <summary>The player's progress on a floor of the dark lair.</summary>
public enum DarkLairFloorSteps
{
    /// <summary>Not available yet: lower floors must be completed first.</summary>
    None = 0,

    /// <summary>The next floor to complete.</summary>
    Open = 1,
    Clear = 2,

    /// <summary>The decorative rows below the first floor and above the last one.</summary>
    Bottom = 3,
    Top = 4,
}
