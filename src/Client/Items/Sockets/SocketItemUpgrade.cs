using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using item_meta;
using itemgrowth_meta;
using money_meta;

namespace Ardo.Items;

/// <summary>Preview and result of the steps that turn a socket item into another one for gold and a material. These steps never fail.</summary>
static class SocketItemUpgrade
{
    const int SHORT_OF = 78627, PLACES = 78654, POWER = 78603;

    public static EnhancePreview Offer(Item.Element jewel, itemgrowth_data? step, string action)
    {
        if (step is null || MetaTable.Instance.Get<item_data>(step.Complete_item_meta_id) is not { } next)
            return new() { Title = SocketItems.NameOf(jewel), TargetItem = jewel, Action = action, DisabledReason = action };
        Item.Element then = jewel with { Meta = next };
        then.UpdateUpgrade(null);
        string name = $"[{ItemManager.ItemNameColor(next.Grade)}]{SocketItems.NameOf(then)}[-]";
        item_data? material = MetaTable.Instance.Get<item_data>(step.Need_material_item_meta_id);
        int held = InventoryManager.GetInventoryItemCount(step.Need_material_item_meta_id);
        return new()
        {
            TargetItem = jewel,
            Title = SocketItems.NameOf(jewel),
            Kind = next.ItemName == jewel.Meta.ItemName ? "" : $"→ {name}",
            From = $"{jewel.Meta.Level}",
            To = $"{next.Level}",
            Changes = [new(0, LocalizeText.Translation(POWER), then.GetBaseCombatPower(), jewel.GetBaseCombatPower()), .. StatLine.Of(then, jewel),
                .. Places(jewel, then), .. Options(then)],
            Materials =
            [
                new(default, material?.ItemName ?? "", step.Need_material_item_count, held, step.Need_material_item_meta_id),
                new(default, name, 0, 0, Next: next),
            ],
            Price = step.Need_gold,
            Action = action,
            DisabledReason = EnhancePreview.FirstOf(
                (!InventoryManager.CheckEnoughPrice(money_type_e.gold, step.Need_gold),
                    GameDataFunc.GetShortagePriceMsg(money_type_e.gold, step.Need_gold)),
                (held < step.Need_material_item_count, LocalizeText.Translation(SHORT_OF, material?.ItemName ?? "", step.Need_material_item_count - held))),
        };
    }

    /// <summary>Returns the IDs of the player's items that the step can consume.</summary>
    public static List<long> MaterialsOf(itemgrowth_data? step) =>
        step is null ? [] : DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(step.Need_material_item_meta_id);

    /// <summary>Returns the change in the number of random options; each higher grade allows one more.</summary>
    static IEnumerable<StatLine> Places(Item.Element now, Item.Element then)
    {
        if (then.Meta.Grade > now.Meta.Grade)
            yield return new(0, LocalizeText.Translation(PLACES), then.Meta.Grade - ItemGrade_e.Normal, now.Meta.Grade - ItemGrade_e.Normal);
    }

    /// <summary>Returns the random options, followed by those that the socket item can still get.</summary>
    static IEnumerable<StatLine> Options(Item.Element jewel)
    {
        foreach (RandomOption option in jewel.RandomOption)
            yield return new(option.Type, "", option.Value, option.Value) { OptionGrade = option.Grade };
        for (ItemGrade_e opens = ItemGrade_e.Magic + jewel.RandomOption.Count; opens <= SocketItems.FinestGrade; opens++)
            yield return new(0, SocketItems.MissingOption(opens, jewel.AbilityMeta.Grade), 0) { IsText = true };
    }

    /// <summary>Shows a socket item that has grown, with its levels.</summary>
    public static void ShowGrowth(EnhanceAttempt run, string word) =>
        Show(run, word, $"{run.Before.Meta.Level}", ItemManager.GetItemLevel(run.After), run.Changes, isEvolution: false);

    /// <summary>Shows the new socket item, with its grades and its random options.</summary>
    public static void Show(EnhanceAttempt run, string word) =>
        Show(run, word, GradeOf(run.Before), GradeOf(run.After), [.. run.Changes, .. Places(run.Before, run.After), .. Options(run.After)], isEvolution: true);

    static void Show(EnhanceAttempt run, string word, string from, string to, IReadOnlyList<StatLine> changes, bool isEvolution) =>
        ItemUpgradeResultUI.Open(eUI_TYPE.ItemUpgradeSuccess, new(run)
        {
            Word = word, Name = SocketItems.NameOf(run.After), From = from, To = to, Changes = changes, IsEvolution = isEvolution,
        });

    static string GradeOf(Item.Element jewel) =>
        $"[{ItemManager.ItemNameColor(jewel.AbilityMeta.Grade)}]{GameDataFunc.GetItemGradeString(jewel.AbilityMeta.Grade)}[-]";
}
