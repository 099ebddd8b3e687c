namespace Ardo.World;

/// <summary>Shows the progress of the pool's buff.</summary>
public sealed class InGameInfoBathTimer : InGameInfoHotSpotTimer
{
    protected override TimeStepInfo? Stay => HotSpotManager.Instance.GetBathSpaTimeStepInfo();
}
