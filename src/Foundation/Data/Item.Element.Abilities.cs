using ardo_define;
using item_meta;
using itemgrowth_meta;

namespace Ardo.Data;

public sealed partial class Item
{
    /// <summary>A stat bonus of an item.</summary>
    public readonly record struct Option(int StatType, int Value);

    // Options and growth of an item. For an empty record these members return nothing or 0.
    public partial record struct Element
    {
        public readonly bool TryOption(int index, out Option option)
        {
            option = OptionIter.ElementAtOrDefault(index);
            return (uint)index < (uint)OptionCount;
        }

        public readonly bool TryRandomOption(int index, out RandomOption? option) =>
            (option = m_listRandomOption?.ElementAtOrDefault(index)) is not null;

        public readonly int GetRandomOptionPower() => m_listRandomOption?.Sum(option => option.Cp) ?? 0;

        public readonly itemgrowth_data? GetGrowthData() => Growth(AbilityMeta?.Itemgrowth_meta_id);

        public readonly itemgrowth_data? GetFabricatingGrowthData() => Growth(AbilityMeta?.Itemgrowth_meta_fabricating_id);

        public readonly eGrowNext GetGrowNext() => GetGrowthData() switch
        {
            null or { Complete_item_meta_id: 0 } => eGrowNext.Full,
            { Need_material_item_meta_id: not 0 } growth when growth.Max_exp <= Exp => eGrowNext.Evolvable,
            _ => eGrowNext.Upgradeable,
        };

        public readonly float CalculateExpRate() =>
            GetGrowthData() is { Max_exp: > 0 } growth ? Math.Min((float)Exp / growth.Max_exp, 1) : 0;

        /// <summary>Returns the experience that another item gets if this one is used as material for it.</summary>
        public readonly int GetAddExp() => GetGrowthData()?.Acc_exp ?? 0;

        public readonly bool CheckBuffItem() => Meta is { Extra_type2: Extra_Type_e.Buff_meta_id, Extra_value2: > 0 };

        static itemgrowth_data? Growth(int? id) => id is null ? null : MetaTable.Instance.Get<itemgrowth_data>(id.Value);
    }
}
