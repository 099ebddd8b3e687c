namespace Ardo.Items;

/// <summary>The pages of the costume window, and what it opens with.</summary>
public static class CostumeUI
{
    public enum ePHASE
    {
        _None = -1,
        Shop_Package,
        Shop_One,
        Closet,
        Collect,
        Summon,
        Decomposition,
        Powder_Shop,
        _Max,
    }

    public readonly record struct CostumeParam(ePHASE m_ePhase);
}
