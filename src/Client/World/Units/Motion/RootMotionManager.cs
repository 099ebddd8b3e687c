namespace Ardo.World;

/// <summary>Provides the units of a zone with their root motion data.</summary>
public sealed class RootMotionManager : SingletonMB<RootMotionManager>
{
    RootMotionData? m_RootMotionData;

    public RootMotionData.Data Get(string strKey) => m_RootMotionData?.Get(strKey) ?? default;

    protected override void Start() => m_RootMotionData = RootMotionDataManager.Instance.Load();
}
