using ardo_define;

namespace Ardo.Data;

/// <summary>Rows of contents that the servers have not opened yet count as absent.</summary>
public static class MilestoneEx
{
    public static bool IsReached(this Milestone milestone) => milestone <= (Main.Instance?.p_Milestone ?? 0);
}
