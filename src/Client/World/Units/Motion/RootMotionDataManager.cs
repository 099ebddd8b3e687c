/*
 * Reads the root motion asset as JSON and keeps the resulting object, which later calls to Load
 * share; RootMotionManager looks up its sets there by name.
 */
using Ardo.Assets;

namespace Ardo.World;

/// <summary>Loads the root motion data once.</summary>
public sealed class RootMotionDataManager : Singleton<RootMotionDataManager>
{
    const string ROOT_MOTION_DATA_PATH = "bundle/root_motion/root_motion_data";

    RootMotionData? m_RootMotionData;

    public RootMotionData? Load()
    {
        if (m_RootMotionData is not null) return m_RootMotionData;
        long start = System.Diagnostics.Stopwatch.GetTimestamp();
        // If no asset is found, the field stays null, so the caller gets null and the next call
        // tries again.
        if (RuntimeObjectManager.Instance?.Load<DataAsset>(ROOT_MOTION_DATA_PATH, bErrorLog: true) is { } asset)
            m_RootMotionData = Json.Read<RootMotionData>(asset.Text);
        Debug.Log("Milliseconds for root motion: ", (int)System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        return m_RootMotionData;
    }
}
