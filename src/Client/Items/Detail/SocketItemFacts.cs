/*
 * Builds the rows of text that describe a socket item, either by itself through Of or as part of
 * the equipment that holds it through OfEquipment. Both are lazy iterators that share
 * RandomOptionsOf and StepsOf, so the lookups run while the caller enumerates. A row with an empty
 * title continues the titled row above it, which makes the order of the yields part of the layout.
 */
using Ardo.Data;
using ardo_define;
using itemset_meta;

namespace Ardo.Items;

/// <summary>Additional information about a socket item: its growth, its random options and its set effects.</summary>
static class SocketItemFacts
{
    const int GROWN = 78083, POLISHED = 78084, JEWEL = 78025, WATCH = 78085, STEP = 78086, KEPT_BY = 78605, POWER = 78080;

    public static IEnumerable<ItemFact> Of(Item.Element jewel)
    {
        // Without a positive Max_exp and a nonzero Complete_item_meta_id there is no growth row,
        // so the ratio never gets a zero maximum.
        if (jewel.GetGrowthData() is { Max_exp: > 0, Complete_item_meta_id: not 0 } step)
            yield return new(LocalizeText.Translation(GROWN), UiFormat.Ratio(jewel.Exp, step.Max_exp));
        foreach (ItemFact fact in RandomOptionsOf(jewel)) yield return fact;
        // Ends the whole sequence when Awaken yields no set, so facts that don't depend on a set
        // must come before this line.
        if (SocketItems.SetOf(jewel.Awaken) is not { } watch) yield break;
        yield return new(LocalizeText.Translation(WATCH), watch.ItemsetName);
        yield return new("", watch.Description);
        foreach (ItemFact fact in StepsOf(watch, SocketItems.CountWith(jewel))) yield return fact;
    }

    /// <summary>Returns information about the socket item in a piece of equipment.</summary>
    public static IEnumerable<ItemFact> OfEquipment(Item.Element jewel)
    {
        yield return new(LocalizeText.Translation(JEWEL), SocketItems.NameOf(jewel));
        yield return new("", LocalizeText.Translation(POWER, UiFormat.Number(jewel.GetTotalCombatPower())));
        yield return new("", string.Join(", ", StatLine.Of(jewel).Select(Write)));
        foreach (ItemFact fact in RandomOptionsOf(jewel)) yield return fact;
        if (SocketItems.SetOf(jewel.Awaken) is not { } watch) yield break;
        int worn = SocketItems.CountWith(jewel);
        // A colour that can't be parsed becomes null, and the icon name is still passed on.
        yield return new(LocalizeText.Translation(WATCH), LocalizeText.Translation(KEPT_BY, watch.ItemsetName, worn, SocketItems.StepCount(watch)),
            Sign: watch.Icon_name, SignColor: Color.TryParse(watch.Icon_color, out Color color) ? color : null);
        yield return new("", watch.Description);
        foreach (ItemFact fact in StepsOf(watch, worn)) yield return fact;
    }

    static IEnumerable<ItemFact> RandomOptionsOf(Item.Element jewel)
    {
        string name = LocalizeText.Translation(POLISHED);
        foreach (RandomOption option in jewel.RandomOption)
        {
            yield return new(name, Write(new StatLine(option.Type, "", option.Value)), Sign: GameDataFunc.GetRandomOptionGradeName(option.Grade));
            // Only the first option carries the title; with three options, the second and third
            // have an empty one.
            name = "";
        }
    }

    /// <summary>Returns the effects of a set's steps; steps that aren't reached are dimmed.</summary>
    static IEnumerable<ItemFact> StepsOf(itemset_data watch, int worn)
    {
        // Steps count from 1 up to and including StepCount. With three steps and worn = 2, steps 1
        // and 2 stay plain and step 3 gets the colour tag.
        for (int count = 1; count <= SocketItems.StepCount(watch); count++)
        {
            string text = string.Join(", ", StatLine.Of(SocketItems.StepOf(watch, count)).Select(Write));
            yield return new(LocalizeText.Translation(STEP, count), worn >= count ? text : $"[7e7359]{text}[-]");
        }
    }

    static string Write(StatLine line) => $"{line.Title} {line.Text}";
}
