namespace Ardo.Platform;

/// <summary>The categories of push messages.</summary>
public enum ePushType
{
    Normal = 0,
    System = 1,
    Ad = 2,
    Night = 3,
}
