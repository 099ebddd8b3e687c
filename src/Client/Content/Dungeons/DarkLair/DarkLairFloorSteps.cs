namespace Ardo.Content;

/// <summary>How far the player has come with a floor of the dark lair.</summary>
public enum DarkLairFloorSteps
{
    /// <summary>Above the present one.</summary>
    None = 0,

    /// <summary>The one to play next.</summary>
    Open = 1,
    Clear = 2,
}
