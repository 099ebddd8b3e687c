namespace Ardo.Progression;

/// <summary>The tabs of the missions' window, and what it opens with.</summary>
public static class CombineMissionUI
{
    public enum eTAB
    {
        None = -1,
        Mission,
        Daily,
        Weekly,
        HighMission,
    }

    public sealed record CombineMissionParam(eTAB eTab);
}
