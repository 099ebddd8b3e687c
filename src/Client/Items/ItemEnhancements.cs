using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>
/// What a player has put into his things: steps, stars, polish, an awakening, a jewel. Whoever gives things away asks here: he proposes none of these,
/// and before one goes he says so by its full name.
/// </summary>
public static class ItemEnhancements
{
    const int SURE = 50627, JEWEL_STAYS = 22552, GOES_TOO = 22554, AND_MORE = 22553, MOST_NAMES = 4;

    public static bool IsEnhanced(Item.Element thing) => thing.LinkDbId != 0 || GoesWith(thing);

    /// <summary>Says what is lost with these things, and what isn't; nothing for plain ones.</summary>
    public static string LossWarning(IEnumerable<Item.Element> things)
    {
        Item.Element[] all = [.. things];
        return string.Join('\n', new[]
        {
            Words(GOES_TOO, all.Where(GoesWith)),
            Words(JEWEL_STAYS, all.Where(thing => thing.LinkDbId != 0)),
        }.Where(words => words != ""));
    }

    /// <summary>The same for things that are known by their numbers.</summary>
    public static string LossWarning(IEnumerable<long> things) =>
        LossWarning(things.Distinct().Select(id => ItemManager.GetElement(id, out Item.Element thing) ? thing : default).Where(thing => thing.IsValid));

    /// <summary>Asks whether all this may go; for plain things there is nothing to ask.</summary>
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
