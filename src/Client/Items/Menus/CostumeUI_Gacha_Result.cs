namespace Ardo.Items;

/// <summary>What the window after a summon of clothes opens with.</summary>
public static class CostumeUI_Gacha_Result
{
    public readonly record struct CostumeGachaResultParam(int nGachaMetaId, List<int> listCostume);
}
