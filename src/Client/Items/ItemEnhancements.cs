using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>
/// Determines whether a player has enhanced an item: reinforced, transcended or awakened it, given it random options or a socket item. Features that consume
/// items don't propose enhanced ones, and warn before one is lost.
/// </summary>
public static class ItemEnhancements
{
    const int SURE = 50627, SOCKET_ITEM_STAYS = 22552, GOES_TOO = 22554, AND_MORE = 22553, MOST_NAMES = 4;

    public static bool IsEnhanced(Item.Element thing) => thing.LinkDbId != 0 || GoesWith(thing);

    /// <summary>
    /// Returns a warning that names the items whose enhancements are lost, and those whose socket items stay in the inventory; empty for none.
    /// </summary>
    public static string LossWarning(IEnumerable<Item.Element> things)
    {
        Item.Element[] all = [.. things];
        return string.Join('\n', new[]
        {
            Words(GOES_TOO, all.Where(GoesWith)),
            Words(SOCKET_ITEM_STAYS, all.Where(thing => thing.LinkDbId != 0)),
        }.Where(words => words != ""));
    }

    /// <summary>Like the other overload, but for item ids. Ids of items that the player doesn't have are ignored.</summary>
    public static string LossWarning(IEnumerable<long> things) =>
        LossWarning(things.Distinct().Select(id => ItemManager.GetElement(id, out Item.Element thing) ? thing : default).Where(thing => thing.IsValid));

    /// <summary>Asks for confirmation before an enhanced item is lost. For other items, the action runs at once.</summary>
    public static void ConfirmLoss(Item.Element thing, Action yes)
    {
        if (LossWarning([thing]) is { Length: > 0 } words) MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(SURE), words, yes);
        else yes();
    }

    static bool GoesWith(Item.Element thing) =>
        thing.ReinforceLevel > 0 || thing.Transcend > 0 || thing.Awaken != 0 || thing.RandomOption.Count > 0 || thing.WorkingRandomOption.Count > 0;

    static string Words(int text, IEnumerable<Item.Element> things)
    {
        string[] names = [.. things.Select(ItemTexts.FullNameOf)];
        string shown = string.Join("; ", names.Take(MOST_NAMES));
        return names.Length == 0 ? ""
            : LocalizeText.Translation(text, names.Length > MOST_NAMES ? LocalizeText.Translation(AND_MORE, shown, names.Length - MOST_NAMES) : shown);
    }
}
