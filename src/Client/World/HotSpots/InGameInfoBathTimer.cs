namespace Ardo.World;

/// <summary>Shows the progress of the pool's buff to its next step.</summary>
public sealed class InGameInfoBathTimer : InGameInfoHotSpotTimer
{
    protected override TimeStepInfo? Stay => HotSpotManager.Instance.GetBathSpaTimeStepInfo();
}
