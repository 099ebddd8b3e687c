using Ardo.Data;
using Ardo.Net;
using costume_meta;
using money_meta;

namespace Ardo.Costumes;

/// <summary>The shop for costumes that are paid with powder, which the player gets from dismantled costumes.</summary>
public sealed class CostumeUI_PowderShop : CostumeUI_Shop_One
{
    const int BUY_FOR_DUST = 51741;

    /// <summary>The costumes that the player has asked to buy.</summary>
    IReadOnlyList<CostumeData> m_ordered = [];

    public override IEnumerable<money_type_e> Money => [money_type_e.powder];

    /// <summary>Updates the page. Once the ordered costumes have arrived, nothing is being tried on any more.</summary>
    public override void Refresh()
    {
        if (!m_ordered.Any(static data => data.IsPurchased))
        {
            base.Refresh();
            return;
        }
        m_ordered = [];
        Show();
    }

    protected override IEnumerable<CostumeData> MakeListData() => MetaTable.Instance.All<costume_data>()
        .Where(row => row.Milestone.IsReached() && row is { Sellable: true, Money_type: money_type_e.powder }).Select(row => new CostumeData([row]));

    protected override string GetNowBuyName(IReadOnlyList<CostumeData> costumes) => LocalizeText.Translation(BUY_FOR_DUST);

    protected override void Buy(IReadOnlyList<CostumeData> costumes)
    {
        m_ordered = costumes;
        NetworkManager.Instance?.cq_costumegacha_buy([.. costumes.Select(data => data.First.Meta_id)]);
    }
}
