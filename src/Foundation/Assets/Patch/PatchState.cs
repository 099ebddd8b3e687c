/*
 * Holds the steps of the patch process and its outcomes, such as Error and Cancel, in one value.
 * The numbers are written out, so moving a line changes nothing, but a new member needs an unused
 * number, since C# accepts duplicates silently. A default value reads as None.
 */
namespace Ardo.Assets;

/// <summary>The current step of the patch process, or its result.</summary>
public enum PatchState
{
    None = 0,
    BuildVersionCheck = 1,
    LoadVersionInfo = 2,
    NeedBuildUpdate = 3,
    NeedDownloadPatchList = 4,
    DownloadPatchList = 5,
    DownloadPatchListComplete = 6,
    ValidatePatchList = 7,
    RevisionCheck = 8,
    NeedPlatformInfo = 9,
    DownloadPlatform = 10,
    NeedBundleList = 11,
    DownloadBundleList = 12,
    NeedPatch = 13,
    NoChanged = 14,
    DownloadPatchData = 15,
    DownloadBackgroundVersioningCheckSum = 16,
    DownloadPatchVersioning = 17,
    DownloadBackgroundCheckSum = 18,
    DownloadPatchDataComplete = 19,
    DownloadPatchDataFail = 20,
    LoadAssetBundle = 21,
    LoadAssetBundleComplete = 22,
    LoadGameData = 23,
    LoadGameDataComplete = 24,
    NeedFreeSpace = 25,
    Error = 26,
    Cancel = 27,
}
