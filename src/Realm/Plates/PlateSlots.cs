using item_meta;

namespace Ardo.Realm.Plates;

/// <summary>The equipment slots for skill plates: six per page, each for its own type of plate.</summary>
static class PlateSlots
{
    public const int InPage = 6;

    const int First = (int)EquipSlot_e.BeginPlate;

    public static bool Is(int slot) => slot is >= First and <= (int)EquipSlot_e.EndPlate;

    /// <summary>Returns the page of a slot, from 1.</summary>
    public static int PageOf(int slot) => ((slot - First) / InPage) + 1;

    /// <summary>Returns the position of a slot in its page, from 0.</summary>
    public static int PlaceOf(int slot) => (slot - First) % InPage;

    public static EquipType_e TypeOf(int slot) => EquipType_e.PlateSlot1 + PlaceOf(slot);

    public static IEnumerable<int> OfPage(int page) => Enumerable.Range(First + ((page - 1) * InPage), InPage);
}
