using Ardo.Data;
using ardo_define;

namespace Ardo.Progression;

/// <summary>The trades in which a character can grow beside its class.</summary>
public static class SpecializationManager
{
    /// <summary>The servers have opened them.</summary>
    public static bool IsOpenMileStone() =>
        ContentsOpenManager.Instance.GetContentsMilestoneData(DisplayUIType_e.Specialization).Row is { } row && row.Milestone.IsReached();
}
