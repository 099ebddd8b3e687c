using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>What the player wears because he has chosen it himself. The game offers him better finds, but puts none in its place.</summary>
static class ManuallyEquipped
{
    static string Key => $"{DataManager.Instance.Player?.PcDbId}_OwnChoice";

    /// <summary>Keeps what he puts on. Whoever takes what the game offers on the screen lets it choose; what isn't worn any more is forgotten.</summary>
    public static void Note(long thing, eUI_TYPE from)
    {
        Equip worn = DataManager.Instance.Access<Equip>();
        IEnumerable<string> kept = Kept.Where(id => long.TryParse(id, out long known) && (worn.CheckEquipped(known) || worn.CheckEquippedPlate(known)));
        Preferences.Set(Key, string.Join(' ', from == eUI_TYPE.InGameInfo ? kept : kept.Append($"{thing}").Distinct()));
    }

    public static bool Holds(long thing) => thing != 0 && Kept.Contains($"{thing}");

    static string[] Kept => Preferences.GetString(Key).Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
