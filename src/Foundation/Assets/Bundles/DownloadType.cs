namespace Ardo.Assets;

/// <summary>When a bundle is downloaded.</summary>
public enum DownloadType
{
    /// <summary>Before the game starts.</summary>
    PRE_DOWNLOAD = 0,

    /// <summary>Later.</summary>
    PATCH_DOWNLOAD = 1,
    NOT_USED = 2,
}
