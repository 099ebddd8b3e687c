using ardo_define;
using item_meta;

namespace Ardo.Data;

// What an item's kind is told when something happens to it.
public sealed partial class Item
{
    /// <summary>Something that happened to an item; its type says what.</summary>
    public interface IParam;

    public readonly record struct AddParam(int nItemMetaId, eCATEGORY eCategory, ItemType_e eItemType) : IParam;

    public readonly record struct RemoveParam(int nItemMetaId, eCATEGORY eCategory, ItemType_e eItemType) : IParam;

    /// <summary>The count before the change, and whether it was used.</summary>
    public readonly record struct UpdateParam(int nPrevCount, bool bUsePotion) : IParam;

    /// <summary>The item that is fitted into this one, or that this one is fitted into; 0 for none.</summary>
    public readonly record struct LinkParam(long lItemDbId) : IParam;

    public readonly record struct UseParam(int nCount) : IParam;

    /// <summary>The item as the server made it anew.</summary>
    public readonly record struct EnhanceParam(ItemInfo netItemInfo) : IParam;

    public readonly record struct RelocateParam(ItemInfo netItemInfo) : IParam;

    public readonly record struct TranscendParam(ItemInfo netItemInfo) : IParam;

    public readonly record struct AwakenParam(int nAwaken) : IParam;

    /// <summary>The item becomes another one.</summary>
    public readonly record struct GrowGradeParam(int nItemMetaId) : IParam;

    public readonly record struct GrowExpParam(int nItemExp) : IParam;
}
