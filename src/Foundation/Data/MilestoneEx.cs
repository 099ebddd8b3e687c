using ardo_define;

namespace Ardo.Data;

/// <summary>Checks whether content has been released on the server. Table rows whose milestone hasn't been reached must be treated as missing.</summary>
public static class MilestoneEx
{
    public static bool IsReached(this Milestone milestone) => milestone <= (Main.Instance?.p_Milestone ?? 0);
}
