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
        item_data? material = MetaTable.Instance.Get<item_data>(step.Need_material_item_meta_id);
        int held = InventoryManager.GetInventoryItemCount(step.Need_material_item_meta_id);
        return new()
        {
            TargetItem = jewel,
            Title = SocketItems.NameOf(jewel),
            Kind = next.ItemName == jewel.Meta.ItemName ? "" : $"→ {next.ItemName}",
            From = $"{jewel.Meta.Level}",
            To = $"{next.Level}",
            Changes = [new(0, LocalizeText.Translation(POWER), then.GetBaseCombatPower(), jewel.GetBaseCombatPower()), .. StatLine.Of(then, jewel),
                .. Places(jewel, then), .. Options(jewel)],
            Materials =
            [
                new(default, material?.ItemName ?? "", step.Need_material_item_count, held, step.Need_material_item_meta_id),
                new(default, next.ItemName, 0, 0, Next: next),
            ],
            Price = step.Need_gold,
            Action = action,
            DisabledReason = EnhancePreview.FirstOf(
                (held < step.Need_material_item_count, LocalizeText.Translation(SHORT_OF, material?.ItemName ?? "", step.Need_material_item_count - held)),
                (!InventoryManager.CheckEnoughPrice(money_type_e.gold, step.Need_gold),
                    GameDataFunc.GetShortagePriceMsg(money_type_e.gold, step.Need_gold))),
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

    /// <summary>Returns the random options.</summary>
    static IEnumerable<StatLine> Options(Item.Element jewel) =>
        jewel.RandomOption.Select(option => new StatLine(option.Type, "", option.Value, option.Value));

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
