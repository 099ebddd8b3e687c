namespace Ardo.Assets;

/// <summary>
/// A download service of the operating system, which also works while the game is in the background. When it is done, it lists the names of the files that it
/// has fetched in "patching_background_temp.txt", in the format of the other revision files.
/// </summary>
public interface IBackgroundDownload
{
    /// <summary>Number of files that are complete.</summary>
    int DownloadedCount { get; }

    int TotalCount { get; }

    /// <summary>Number of bytes that have arrived.</summary>
    double CurrentBytes { get; }

    /// <param name="downloadList">The files as JSON.</param>
    /// <param name="assetbundleURL">Address of the folder with the files.</param>
    /// <param name="notice">What the system tells the player when all files are there.</param>
    void Start(string downloadList, string assetbundleURL, string notice);
}
