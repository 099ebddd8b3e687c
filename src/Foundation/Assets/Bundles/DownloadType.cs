namespace Ardo.Assets;

/// <summary>When a bundle is downloaded.</summary>
public enum DownloadType
{
    /// <summary>In the patch scene, before the login.</summary>
    PRE_DOWNLOAD = 0,

    /// <summary>After the patch scene, from the login window.</summary>
    PATCH_DOWNLOAD = 1,
    NOT_USED = 2,
}
