using Ardo.Data;
using Ardo.Ui;
using costume_meta;
using money_meta;

namespace Ardo.Costumes;

/// <summary>The shop for outfits: several costumes at a reduced price.</summary>
public sealed class CostumeUI_Shop_Package : CostumeUI_Shop
{
    const int BUY_THIS = 22023;

    public RowPool<CostumeData> m_Grid = null!;

    public override IEnumerable<money_type_e> Money => [money_type_e.diamond];

    protected override Action<costume_data>? TakeOff => null;

    protected override IEnumerable<CostumeData> MakeListData() => CostumeData.Products().Where(data => data.IsPackage);

    /// <summary>Fills the list and tries on the first outfit, unless the player has chosen another one.</summary>
    protected override void Fill(IEnumerable<CostumeData> data)
    {
        m_Grid.Fill(data);
        if (!Basket.All.Any() && m_Grid.Data is [var first, ..]) Press(first);
    }

    protected override void UpdateAllSlotSelect() => m_Grid.Refresh();

    protected override string GetNowBuyName(IReadOnlyList<CostumeData> costumes) => LocalizeText.Translation(BUY_THIS, costumes[0].Name);

    protected override void Buy(IReadOnlyList<CostumeData> costumes) => CostumeUI_Shop_One.BuyProducts(costumes);

    /// <summary>Tries on an outfit, in place of the previous outfit.</summary>
    internal void Press(CostumeData data)
    {
        foreach (CostumeData other in Basket.All.Where(other => other != data).ToArray()) Basket.Remove(other);
        OnSelectSlot(data);
    }

    internal bool IsTried(CostumeData data) => Basket.Holds(data);
}
