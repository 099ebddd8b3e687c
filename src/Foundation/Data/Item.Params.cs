using ardo_define;
using item_meta;

namespace Ardo.Data;

// What an item's kind is told when something happens to it.
public sealed partial class Item
{
    /// <summary>What can happen to an item.</summary>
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

    /// <summary>Something that happened to an item.</summary>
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

    /// <summary>The count before the change, and whether it was used.</summary>
    public readonly record struct UpdateParam(int nPrevCount, bool bUsePotion) : IParam
    {
        public static eEVENT EventType => eEVENT.Update;
    }

    /// <summary>The item that is fitted into this one, or that this one is fitted into; 0 for none.</summary>
    public readonly record struct LinkParam(long lItemDbId) : IParam
    {
        public static eEVENT EventType => eEVENT.Link;
    }

    public readonly record struct UseParam(int nCount) : IParam
    {
        public static eEVENT EventType => eEVENT.Use;
    }

    /// <summary>The item as the server made it anew.</summary>
    public readonly record struct EnhanceParam(ItemInfo netItemInfo) : IParam
    {
        public static eEVENT EventType => eEVENT.Enhance;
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

    /// <summary>The item becomes another one.</summary>
    public readonly record struct GrowGradeParam(int nItemMetaId) : IParam
    {
        public static eEVENT EventType => eEVENT.GrowGrade;
    }

    public readonly record struct GrowExpParam(int nItemExp) : IParam
    {
        public static eEVENT EventType => eEVENT.GrowExp;
    }
}
