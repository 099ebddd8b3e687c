using Ardo.Assets;

namespace Ardo.World;

/// <summary>Reads how clips carry their units, once.</summary>
public sealed class RootMotionDataManager : Singleton<RootMotionDataManager>
{
    const string ROOT_MOTION_DATA_PATH = "bundle/root_motion/root_motion_data";

    RootMotionData? m_RootMotionData;

    public RootMotionData? Load() =>
        m_RootMotionData ??= RuntimeObjectManager.Instance?.Load<DataAsset>(ROOT_MOTION_DATA_PATH, bErrorLog: true) is { } asset
            ? Json.Read<RootMotionData>(asset.Text) : null;
}
