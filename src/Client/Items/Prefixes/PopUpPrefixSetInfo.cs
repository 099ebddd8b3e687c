/*
 * Shows one group of five slots, for which GetPrefixMeta picks the most frequent prefix. Set
 * derives the name, steps and power from that one result, and ShowPieces marks the matching items.
 * Without a matching set, the count is 0 and a default set supplies the steps, which then appear
 * as not reached.
 */
using ability_meta;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows the items that have a prefix, and the steps of its effect.</summary>
public sealed class PopUpPrefixSetInfo : Component
{
    /// <summary>
    /// GEAR is the title for EQUIPMENT; adding the enum value 1 gives 900982385 for ACCESSORY.
    /// </summary>
    const int NONE = 78071, GEAR = 900982384, NOW = 900991599, NEXT = 900991600;

    public Label m_name = null!, m_power = null!, m_next = null!;
    public List<EquipSlotItem> m_listPrefixItem = [];

    /// <summary>Marks below the items that have the prefix.</summary>
    public List<Sprite> m_listMark = [];

    public RowPool<PrefixStep> m_steps = null!;

    public void Set(InventoryManager.ePREFIX_TYPE kind)
    {
        InventoryManager.PrefixData look = InventoryManager.GetPrefixMeta(kind);
        m_name.Text = LocalizeText.Translation(GEAR + (int)kind, look.IsApplied ? look.strPrefix : LocalizeText.Translation(NONE));
        ShowPieces(kind, look);
        List<prefixsetoption_meta.prefix_ability_info> steps = look.prefixMeta?.Ability_list ?? [];
        // Each step adds one stat, and the last step has all of them.
        ability_data? all = MetaTable.Instance.Get<ability_data>(steps.LastOrDefault()?.Ability_meta_id ?? 0);
        // Zip pairs by position and stops at the shorter list, so the stats must come in the order
        // of the steps.
        m_steps.Fill(all is null ? [] : steps.Zip(Stat.GetStats(all),
            (step, stat) => new PrefixStep(step.Set_Num, new(stat.Type, "", stat.Value), look.nPrefixMaxCount >= step.Set_Num)));
        m_power.Text = LocalizeText.Translation(NOW, look.nPrefixMaxCount, steps.LastOrDefault()?.Set_Num ?? 0, UiFormat.Number(look.Power));
        // Finds the first step above the count, which relies on ascending steps: with steps at 2
        // and 4, a count of 3 gives 4, and a count of 4 leaves the text empty.
        m_next.Text = steps.Find(step => step.Set_Num > look.nPrefixMaxCount) is not { } next ? ""
            : LocalizeText.Translation(NEXT, next.Set_Num, steps[^1].Set_Num, UiFormat.Number(look.PowerOf(next.Set_Num)));
    }

    void ShowPieces(InventoryManager.ePREFIX_TYPE kind, InventoryManager.PrefixData look)
    {
        Equip worn = DataManager.Instance.Access<Equip>();
        foreach ((int i, int place) in InventoryManager.PlacesOf(kind).Index().Take(m_listPrefixItem.Count))
        {
            long id = worn.GetItem(place);
            m_listPrefixItem[i].Set(place, id, ItemDetail.Look);
            // Marks stay off until the first step is reached, even if some items share the prefix.
            m_listMark[i].Active = look.IsApplied && ItemManager.GetElement(id, out Item.Element item) && item.AbilityMeta.Prefix_type == look.ePrefix;
        }
    }
}
