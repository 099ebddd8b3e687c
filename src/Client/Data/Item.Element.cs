using ardo_define;
using Ardo.Items;
using item_meta;
using itemgrowth_meta;

namespace Ardo.Data;

public sealed partial class Item
{
    /// <summary>One item that somebody owns. It is a value: what is changed on a copy counts once the copy is back in the store.</summary>
    public record struct Element
    {
        BaseProcessor? m_Processor;
        item_data? m_AbilityMeta;
        List<RandomOption>? m_listRandomOption;
        List<RandomOption>? m_listWorkingRandomOption;

        public Element(item_data itemMeta, ItemInfo netItemInfo, BaseProcessor processor)
        {
            (Meta, m_Processor, ItemSubName) = (itemMeta, processor, "");
            SetData(netItemInfo);
        }

        /// <summary>0 for an empty record.</summary>
        public long DbId { get; private set; }

        public int Count { get; set; }

        /// <summary>Only vehicles and pets have levels.</summary>
        public int Level { get; private set; }

        public int ReinforceLevel { get; private set; }

        public int Exp { get; set; }

        public int Grade { get; private set; }

        public int Transcend { get; private set; }

        public int Awaken { get; set; }

        /// <summary>The item fitted into this one, or the one that this is fitted into; 0 for none.</summary>
        public long LinkDbId { get; set; }

        /// <summary>The player hasn't seen it in the bag yet.</summary>
        public bool IsNew { get; set; }

        public long MakerPCDbId { get; private set; }

        public int PieceCount { get; private set; }

        public bool Lock { get; private set; }

        public item_data Meta { get; private set; }

        public int TradeCount { get; private set; }

        public int LetterStyleNo { get; private set; }

        /// <summary>The name that its owner gave it.</summary>
        public string ItemSubName { get; private set; }

        public readonly int MetaId => Meta.Meta_id;

        /// <summary>The grade of its row, whatever it has grown to.</summary>
        public readonly int RealGrade => (int)Meta.Grade;

        /// <summary>The row whose abilities count.</summary>
        public readonly item_data AbilityMeta => m_AbilityMeta ?? Meta;

        public readonly int AbilityMetaId => AbilityMeta.Meta_id;

        public readonly eCATEGORY Category => m_Processor?.Category ?? eCATEGORY._None;

        public readonly bool IsEquipped => m_Processor?.CheckEquip(this) == true;

        public readonly bool IsUse => m_Processor?.CheckUse(this) == true;

        public readonly bool IsActive => m_Processor?.IsActive(this) == true;

        public readonly bool IsValid => DbId != 0;

        public readonly string Name => Meta.ItemName;

        public readonly List<RandomOption> RandomOption => [.. m_listRandomOption ?? []];

        /// <summary>Options that wait for the player's choice.</summary>
        public readonly List<RandomOption> WorkingRandomOption => [.. m_listWorkingRandomOption ?? []];

        /// <summary>Takes over what the server tells about the item.</summary>
        public void SetData(ItemInfo info)
        {
            Meta = MetaTable.Instance.Get<item_data>(info.Item_meta_id) ?? Meta;
            (DbId, Count, Exp, LinkDbId, MakerPCDbId) = (info.Item_db_id, info.Item_count, info.Item_exp, info.Link_item_db_id, info.Maker_pc_db_id);
            (Transcend, Awaken, ReinforceLevel, Lock) = (info.Transcend, info.Awaken, info.Item_reinforce_level, info.Is_lock);
            (ItemSubName, LetterStyleNo, TradeCount) = (info.Item_sub_name ?? "", info.Letter_style_no, info.Trade_count);
            if (Meta.Item_type == ItemType_e.Vehicle) PieceCount = info.Item_piece_count;
            (m_AbilityMeta, m_listRandomOption, m_listWorkingRandomOption) = (null, info.Random_options, info.Working_options);
            UpdateUpgrade(info);
        }

        /// <summary>Vehicles, dogs and cats have a grade and a level of their own.</summary>
        public void UpdateUpgrade(ItemInfo? info)
        {
            bool grows = info is not null && Meta.Item_type is ItemType_e.Vehicle or ItemType_e.PetDog or ItemType_e.PetCat;
            (Grade, Level) = grows ? ((int)info!.Item_grade, info.Item_reinforce_level) : (RealGrade, 0);
        }

        /// <summary>The item becomes another one, at its beginning.</summary>
        public void Become(item_data itemMeta) => (Meta, m_AbilityMeta, Exp, Grade, Level) = (itemMeta, null, 0, (int)itemMeta.Grade, 0);

        /// <summary>Shows the abilities of another item; 0 for its own.</summary>
        public void SetAbilityMeta(int nAbilityMetaID) => m_AbilityMeta = nAbilityMetaID == 0 ? null : MetaTable.Instance.Get<item_data>(nAbilityMetaID);

        /// <summary>Tells its kind what happened; true where the kind doesn't care.</summary>
        public readonly bool Execute(IParam param) => m_Processor?.Execute(this, param) ?? true;

        public readonly void Equip() => m_Processor?.Equip(this);

        public readonly void UnEquip() => m_Processor?.UnEquip(this);

        public readonly void Use()
        {
            if (IsUse) m_Processor!.Use(this);
        }

        public readonly void MultiUse(int nUseCount)
        {
            if (IsUse) ItemManager.MultiUseItem(this, nUseCount);
        }

        /// <summary>What the item does for its owner.</summary>
        public readonly List<ItemManager.Ability> GetAbliityList() => AbilityMeta.Item_type is ItemType_e.Plate or ItemType_e.SpecialPlate
            ? ItemManager.GetPlateAbilityList(AbilityMeta) : ItemManager.Instance.GetTotalAbilityList(AbilityMeta, Transcend, ReinforceLevel);

        public readonly bool TryRandomOption(int index, out RandomOption? option) => (option = m_listRandomOption?.ElementAtOrDefault(index)) is not null;

        public readonly int GetBaseCombatPower() => CommonFunc.GetBaseCombatPower(AbilityMeta, Transcend);

        public readonly int GetRandomOptionPower() => m_listRandomOption?.Sum(option => option.Cp) ?? 0;

        public readonly int GetReinforcePower() => CommonFunc.GetReinforceCombatPower(this);

        public readonly int GetBaseWithReinforceCombatPower() => GetBaseCombatPower() + GetReinforcePower();

        public readonly int GetTotalCombatPower() => CommonFunc.GetTotalCombatPower(this);

        public readonly itemgrowth_data? GetGrowthData() => MetaTable.Instance.Get<itemgrowth_data>(AbilityMeta.Itemgrowth_meta_id);

        public readonly itemgrowth_data? GetFabricatingGrowthData() => MetaTable.Instance.Get<itemgrowth_data>(AbilityMeta.Itemgrowth_meta_fabricating_id);

        public readonly eGrowNext GetGrowNext() => GetGrowthData() switch
        {
            null or { Complete_item_meta_id: 0 } => eGrowNext.Full,
            { Need_material_item_meta_id: not 0 } growth when growth.Max_exp <= Exp => eGrowNext.Evolvable,
            _ => eGrowNext.Upgradeable,
        };

        public readonly float CalculateExpRate() => GetGrowthData() is { Max_exp: > 0 } growth ? Math.Min((float)Exp / growth.Max_exp, 1) : 0;

        /// <summary>What the item gives to another one that grows by it.</summary>
        public readonly int GetAddExp() => GetGrowthData()?.Acc_exp ?? 0;

        public readonly bool CheckBuffItem() => Meta is { Extra_type2: Extra_Type_e.Buff_meta_id, Extra_value2: > 0 };
    }
}
