using Ardo.Assets;

namespace Ardo.World;

/// <summary>Loads the root motion data once.</summary>
public sealed class RootMotionDataManager : Singleton<RootMotionDataManager>
{
    const string ROOT_MOTION_DATA_PATH = "bundle/root_motion/root_motion_data";

    RootMotionData? m_RootMotionData;

    public RootMotionData? Load() =>
        m_RootMotionData ??= RuntimeObjectManager.Instance?.Load<DataAsset>(ROOT_MOTION_DATA_PATH, bErrorLog: true) is { } asset
            ? Json.Read<RootMotionData>(asset.Text) : null;
}
