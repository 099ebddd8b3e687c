using ardo_define;
using item_meta;

namespace Ardo.Data;

public sealed partial class Item
{
    /// <summary>An item that the player owns. This is a value type: a changed copy has no effect until it is stored in <see cref="Item"/> again.</summary>
    public partial record struct Element
    {
        BaseProcessor? m_Processor;
        item_data? m_AbilityMeta;
        Option[]? m_listOption;
        List<RandomOption>? m_listRandomOption;
        List<RandomOption>? m_listWorkingRandomOption;

        /// <summary>The item's database id; 0 for an empty record.</summary>
        public long DbId { get; set; }

        public int Count { get; set; }

        /// <summary>Level of a vehicle or pet; 0 for other items.</summary>
        public int Level { get; set; }

        public int RealLevel { get; set; }

        public int ReinforceLevel { get; set; }

        public int Exp { get; set; }

        public int Grade { get; set; }

        public int Transcend { get; set; }

        public int Awaken { get; set; }

        /// <summary>Database id of the linked item, which is inserted into this one or contains this one; 0 for none.</summary>
        public long LinkDbId { get; set; }

        /// <summary>Whether the player hasn't seen the item in the inventory yet.</summary>
        public bool IsNew { get; set; }

        public long MakerPCDbId { get; set; }

        public int PieceCount { get; set; }

        public bool Lock { get; set; }

        /// <summary>Whether the item is a treasure map that the player was following at the last logout.</summary>
        public bool Activated { get; private set; }

        public item_data Meta { get; set; }

        public int TradeCount { get; set; }

        public int LetterStyleNo { get; set; }

        /// <summary>The name that the player has given the item.</summary>
        public string ItemSubName { get; set; }

        public readonly int MetaId => Meta?.Meta_id ?? 0;

        /// <summary>The grade in the item's table row, without upgrades.</summary>
        public readonly int RealGrade => (int)Meta.Grade;

        /// <summary>The table row whose abilities apply; normally the item's own row.</summary>
        public readonly item_data AbilityMeta => m_AbilityMeta ?? Meta;

        public readonly int AbilityMetaId => AbilityMeta?.Meta_id ?? 0;

        public readonly eCATEGORY Category => m_Processor?.Category ?? eCATEGORY._None;

        public readonly bool IsEquipped => m_Processor?.CheckEquip(this) == true;

        /// <summary>Whether the item occupies an inventory slot. A potion also does so while it is in a quick slot.</summary>
        public readonly bool TakesSlot => !IsEquipped || Meta.Item_type == ItemType_e.UsePotion;

        public readonly bool IsUse => m_Processor?.CheckUse(this) == true;

        public readonly bool IsActive => m_Processor?.IsActive(this) == true;

        public readonly bool IsValid => DbId != 0;

        public readonly string Name => Meta.ItemName;

        /// <summary>Fixed stat bonuses in addition to those in the item's table row. Always empty, since the server sends none.</summary>
        public readonly IReadOnlyList<Option> OptionIter => m_listOption ?? [];

        public readonly int OptionCount => OptionIter.Count;

        public readonly List<RandomOption> RandomOption => [.. m_listRandomOption ?? []];

        /// <summary>New random options that the player can still accept or reject.</summary>
        public readonly List<RandomOption> WorkingRandomOption => [.. m_listWorkingRandomOption ?? []];

        public void Initialize(item_data itemMeta, ItemInfo netItemInfo, BaseProcessor processor)
        {
            SetProcessor(processor);
            SetMeta(itemMeta);
            SetData(netItemInfo);
        }

        /// <summary>Copies the item's data from the server.</summary>
        public void SetData(ItemInfo info)
        {
            Meta = MetaTable.Instance.Get<item_data>(info.Item_meta_id) ?? Meta;
            (DbId, Count, Exp) = (info.Item_db_id, info.Item_count, info.Item_exp);
            (LinkDbId, MakerPCDbId) = (info.Link_item_db_id, info.Maker_pc_db_id);
            (Transcend, Awaken, ReinforceLevel, Lock, Activated) = (info.Transcend, info.Awaken, info.Item_reinforce_level, info.Is_lock, info.Activated);
            (ItemSubName, LetterStyleNo, TradeCount) = (info.Item_sub_name ?? "", info.Letter_style_no, info.Trade_count);
            if (Meta.Item_type == ItemType_e.Vehicle) SetPieceCount(info.Item_piece_count);
            (m_AbilityMeta, m_listOption) = (null, []);
            (m_listRandomOption, m_listWorkingRandomOption) = (info.Random_options, info.Working_options);
            UpdateUpgrade(info);
        }

        /// <summary>Updates grade and level. Only vehicles and pets have their own values; other items have the grade of their table row and level 0.</summary>
        public void UpdateUpgrade(ItemInfo? info)
        {
            bool grows = info is not null && Meta.Item_type is ItemType_e.Vehicle or ItemType_e.PetDog or ItemType_e.PetCat;
            (Grade, Level) = grows ? ((int)info!.Item_grade, Math.Max(1, info.Item_reinforce_level)) : (RealGrade, 0);
            if (Grade == 0 && Meta.Item_type != ItemType_e.Vehicle) Grade = RealGrade;
            if (grows && Meta.Item_type != ItemType_e.Vehicle) Exp = info!.Item_exp;
        }

        public void SetProcessor(BaseProcessor processor) => m_Processor = processor;

        public void SetMeta(item_data itemMeta) => Meta = itemMeta;

        public void SetCount(int nCount) => Count = nCount;

        public void SetExp(int nExp) => Exp = nExp;

        public void SetAwaken(int nAwaken) => Awaken = nAwaken;

        public void SetLink(long lLinkDbId) => LinkDbId = lLinkDbId;

        public void SetNew(bool bNew) => IsNew = bNew;

        public void SetPieceCount(int nPieceCount) => PieceCount = nPieceCount;

        /// <summary>Gives the item the abilities of another item; 0 restores its original abilities.</summary>
        public void SetAbilityMeta(int nAbilityMetaID) =>
            m_AbilityMeta = nAbilityMetaID == 0 ? null : MetaTable.Instance.Get<item_data>(nAbilityMetaID);

        /// <summary>Calls the item type's handler for an event and returns its result; true if there is no handler for the event.</summary>
        public readonly bool Execute<T>(T param)
            where T : IParam => m_Processor?.Execute(this, param) ?? true;

        public readonly void Equip() => m_Processor?.Equip(this);

        public readonly void UnEquip() => m_Processor?.UnEquip(this);

        public readonly void Use()
        {
            if (IsUse) m_Processor!.Use(this);
        }

        public readonly void MultiUse(int nUseCount)
        {
            if (IsUse) m_Processor!.MultiUse(this, nUseCount);
        }
    }
}
