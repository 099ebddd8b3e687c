namespace Ardo.Platform;

/// <summary>What a message to the player's device is about.</summary>
public enum ePushType
{
    Normal = 0,
    System = 1,
    Ad = 2,
    Night = 3,
}
