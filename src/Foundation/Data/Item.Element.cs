using ardo_define;
using item_meta;

namespace Ardo.Data;

public sealed partial class Item
{
    /// <summary>One item that somebody owns. It is a value: what is changed on a copy counts once the copy is back in the store.</summary>
    public partial record struct Element
    {
        BaseProcessor? m_Processor;
        item_data? m_AbilityMeta;
        Option[]? m_listOption;
        List<RandomOption>? m_listRandomOption;
        List<RandomOption>? m_listWorkingRandomOption;

        /// <summary>0 for an empty record.</summary>
        public long DbId { get; set; }

        public int Count { get; set; }

        /// <summary>Only vehicles and pets have levels.</summary>
        public int Level { get; set; }

        /// <summary>The level whose abilities the windows of results show.</summary>
        public int RealLevel { get; set; }

        public int ReinforceLevel { get; set; }

        public int Exp { get; set; }

        public int Grade { get; set; }

        public int Transcend { get; set; }

        public int Awaken { get; set; }

        /// <summary>The item fitted into this one, or the one that this is fitted into; 0 for none.</summary>
        public long LinkDbId { get; set; }

        /// <summary>The player hasn't seen it in the bag yet.</summary>
        public bool IsNew { get; set; }

        public long MakerPCDbId { get; set; }

        public int PieceCount { get; set; }

        public bool Lock { get; set; }

        /// <summary>A map that was followed when the player left.</summary>
        public bool Activated { get; private set; }

        public item_data Meta { get; set; }

        public int TradeCount { get; set; }

        public int LetterStyleNo { get; set; }

        /// <summary>The name that its owner gave it.</summary>
        public string ItemSubName { get; set; }

        public readonly int MetaId => Meta?.Meta_id ?? 0;

        /// <summary>The grade of its row, whatever it has grown to.</summary>
        public readonly int RealGrade => (int)Meta.Grade;

        /// <summary>The row whose abilities count.</summary>
        public readonly item_data AbilityMeta => m_AbilityMeta ?? Meta;

        public readonly int AbilityMetaId => AbilityMeta?.Meta_id ?? 0;

        public readonly eCATEGORY Category => m_Processor?.Category ?? eCATEGORY._None;

        public readonly bool IsEquipped => m_Processor?.CheckEquip(this) == true;

        public readonly bool IsUse => m_Processor?.CheckUse(this) == true;

        public readonly bool IsActive => m_Processor?.IsActive(this) == true;

        public readonly bool IsValid => DbId != 0;

        public readonly string Name => Meta.ItemName;

        /// <summary>Fixed options beside the abilities of its row; the server sends none so far.</summary>
        public readonly IReadOnlyList<Option> OptionIter => m_listOption ?? [];

        public readonly int OptionCount => OptionIter.Count;

        public readonly List<RandomOption> RandomOption => [.. m_listRandomOption ?? []];

        /// <summary>Options that wait for the player's choice.</summary>
        public readonly List<RandomOption> WorkingRandomOption => [.. m_listWorkingRandomOption ?? []];

        public void Initialize(item_data itemMeta, ItemInfo netItemInfo, BaseProcessor processor)
        {
            SetProcessor(processor);
            SetMeta(itemMeta);
            SetData(netItemInfo);
        }

        /// <summary>Takes over what the server tells about the item.</summary>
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

        /// <summary>Vehicles, dogs and cats have a grade and a level of their own.</summary>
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

        /// <summary>Shows the abilities of another item; 0 for its own.</summary>
        public void SetAbilityMeta(int nAbilityMetaID) =>
            m_AbilityMeta = nAbilityMetaID == 0 ? null : MetaTable.Instance.Get<item_data>(nAbilityMetaID);

        /// <summary>Tells its kind what happened; true where the kind doesn't care.</summary>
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
