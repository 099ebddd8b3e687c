namespace Ardo.Items;

/// <summary>The tabs of the workshop (recipes, queue, skill), and what it opens with.</summary>
public static class MakingUI
{
    public enum eMakingType
    {
        eMakingReQuest,
        eMakingCheck,
        eMakingSkilled,
        eEnd,
    }

    public readonly record struct MakingParam(eMakingType mainTab, MakingPossible.eTabPage subTab);
}
