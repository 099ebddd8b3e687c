namespace Ardo.Assets;

/// <summary>The part of the patch list that a run works on.</summary>
public enum DownloadType
{
    /// <summary>Bundles needed before the game starts.</summary>
    PRE_DOWNLOAD = 0,

    /// <summary>The rest.</summary>
    PATCH_DOWNLOAD = 1,
    NOT_USED = 2,
}
