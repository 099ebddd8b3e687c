using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Remembers the equipment that the player has chosen. The client proposes better items, but doesn't replace this equipment automatically.</summary>
static class ManuallyEquipped
{
    static string Key => $"{DataManager.Instance.Player?.PcDbId}_OwnChoice";

    /// <summary>
    /// Remembers an equipped item, unless the player has accepted it from the proposals on the screen. Items that are no longer worn are forgotten.
    /// </summary>
    public static void Note(long thing, eUI_TYPE from)
    {
        Equip worn = DataManager.Instance.Access<Equip>();
        IEnumerable<string> kept = Kept.Where(id => long.TryParse(id, out long known) && (worn.CheckEquipped(known) || worn.CheckEquippedPlate(known)));
        Preferences.Set(Key, string.Join(' ', from == eUI_TYPE.InGameInfo ? kept : kept.Append($"{thing}").Distinct()));
    }

    public static bool Holds(long thing) => thing != 0 && Kept.Contains($"{thing}");

    static string[] Kept => Preferences.GetString(Key).Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
