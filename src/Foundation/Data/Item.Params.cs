using ardo_define;
using item_meta;

namespace Ardo.Data;

// Events of items, and their data for the item type's handlers.
public sealed partial class Item
{
    public enum eEVENT
    {
        Add,
        Remove,
        Update,
        Sell,
        Link,
        Equip,
        Use,
        Enhance,
        Evolve,
        Absorb,
        Awaken,
        Compound,
        Proud,
        Transcend,
        GrowGrade,
        GrowExp,
        Relocate,
        Fabricating,
        Find,
    }

    /// <summary>The data of an item event.</summary>
    public interface IParam
    {
        static abstract eEVENT EventType { get; }
    }

    public readonly record struct AddParam(int nItemMetaId, eCATEGORY eCategory, ItemType_e eItemType) : IParam
    {
        public static eEVENT EventType => eEVENT.Add;
    }

    public readonly record struct RemoveParam(int nItemMetaId, eCATEGORY eCategory, ItemType_e eItemType) : IParam
    {
        public static eEVENT EventType => eEVENT.Remove;
    }

    /// <summary>nPrevCount is the count before the change; bUsePotion is whether the item was used as a potion.</summary>
    public readonly record struct UpdateParam(int nPrevCount, bool bUsePotion) : IParam
    {
        public static eEVENT EventType => eEVENT.Update;
    }

    /// <summary>lItemDbId is the linked item, which is inserted into this one or contains this one; 0 for none.</summary>
    public readonly record struct LinkParam(long lItemDbId) : IParam
    {
        public static eEVENT EventType => eEVENT.Link;
    }

    public readonly record struct UseParam(int nCount) : IParam
    {
        public static eEVENT EventType => eEVENT.Use;
    }

    /// <summary>netItemInfo is the item's new data from the server.</summary>
    public readonly record struct EnhanceParam(ItemInfo netItemInfo) : IParam
    {
        public static eEVENT EventType => eEVENT.Enhance;
    }

    public readonly record struct EvolveParam(ItemInfo netItemInfo) : IParam
    {
        public static eEVENT EventType => eEVENT.Evolve;
    }

    /// <summary>lMaterialDbId is the item that was used up.</summary>
    public readonly record struct AbsorbParam(ItemInfo netItemInfo, long lMaterialDbId) : IParam
    {
        public static eEVENT EventType => eEVENT.Absorb;
    }

    public readonly record struct CompoundParam : IParam
    {
        public static eEVENT EventType => eEVENT.Compound;
    }

    public readonly record struct RelocateParam(ItemInfo netItemInfo) : IParam
    {
        public static eEVENT EventType => eEVENT.Relocate;
    }

    public readonly record struct TranscendParam(ItemInfo netItemInfo) : IParam
    {
        public static eEVENT EventType => eEVENT.Transcend;
    }

    public readonly record struct AwakenParam(int nAwaken) : IParam
    {
        public static eEVENT EventType => eEVENT.Awaken;
    }

    /// <summary>The item has turned into another item, whose table id is nItemMetaId.</summary>
    public readonly record struct GrowGradeParam(int nItemMetaId) : IParam
    {
        public static eEVENT EventType => eEVENT.GrowGrade;
    }

    public readonly record struct GrowExpParam(int nItemExp) : IParam
    {
        public static eEVENT EventType => eEVENT.GrowExp;
    }
}
