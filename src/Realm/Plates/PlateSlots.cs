using item_meta;

namespace Ardo.Realm.Plates;

/// <summary>The places of plates: six a page, each for its own kind.</summary>
static class PlateSlots
{
    public const int InPage = 6;

    const int First = (int)EquipSlot_e.BeginPlate;

    public static bool Is(int slot) => slot is >= First and <= (int)EquipSlot_e.EndPlate;

    /// <summary>From 1.</summary>
    public static int PageOf(int slot) => ((slot - First) / InPage) + 1;

    /// <summary>Its number in its page, from 0.</summary>
    public static int PlaceOf(int slot) => (slot - First) % InPage;

    public static EquipType_e TypeOf(int slot) => EquipType_e.PlateSlot1 + PlaceOf(slot);

    public static IEnumerable<int> OfPage(int page) => Enumerable.Range(First + ((page - 1) * InPage), InPage);
}
