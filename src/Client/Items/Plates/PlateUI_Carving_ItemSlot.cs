using ardo_define;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows the stats of an ability on the background of a slot option's grade.</summary>
public sealed class PlateUI_Carving_ItemSlot : Row<PlateUI_Carving_ItemSlot.CarvingItemSlot>
{
    public Node m_objNone = null!;
    public RowPool<StatLine> m_itemStatForm = null!;
    public Sprite m_bgSprte = null!;

    protected override void Show(CarvingItemSlot slot) => OnSetSlot(slot.nAbilityMetaID, slot.eGrade);

    void OnSetSlot(int nAbilityMetaID, ItemGrade_e eGrade)
    {
        List<StatLine> lines = StatLine.Of(ItemManager.GetAbilityList(nAbilityMetaID));
        m_itemStatForm.Fill(lines);
        m_objNone.Active = lines.Count == 0;
        m_bgSprte.SpriteName = ItemManager.GetPlateStatGradeBg((int)eGrade);
    }

    /// <param name="nAbilityMetaID">Table id of the ability.</param>
    /// <param name="eGrade">The grade of the slot option.</param>
    public readonly record struct CarvingItemSlot(int nAbilityMetaID, ItemGrade_e eGrade);
}
