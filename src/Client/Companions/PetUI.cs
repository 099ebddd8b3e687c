namespace Ardo.Companions;

/// <summary>The tabs of the pets' window, and what it opens with.</summary>
public static class PetUI
{
    public enum eMainTab
    {
        _None = -1,
        Manage,
        BabyManage,
        Shop,
        _Max,
    }

    public readonly record struct PetParam(eMainTab MainTab);
}
