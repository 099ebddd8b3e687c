namespace Ardo.World;

/// <summary>The same for what is in the water.</summary>
public sealed class InGameInfoBathTimer : InGameInfoHotSpotTimer
{
    protected override TimeStepInfo? Stay => HotSpotManager.Instance.GetBathSpaTimeStepInfo();
}
