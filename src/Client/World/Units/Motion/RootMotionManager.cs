namespace Ardo.World;

/// <summary>Tells the units of a zone how their clips carry them.</summary>
public sealed class RootMotionManager : SingletonMB<RootMotionManager>
{
    RootMotionData? m_RootMotionData;

    public RootMotionData.Data Get(string strKey) => m_RootMotionData?.Get(strKey) ?? default;

    protected override void Start() => m_RootMotionData = RootMotionDataManager.Instance.Load();
}
