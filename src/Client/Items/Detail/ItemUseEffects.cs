using Ardo.Data;
using Ardo.Quests;
using ardo_define;
using item_meta;
using pet_meta;
using premiumticket_meta;
using quest_meta;
using recipe_meta;
using reward_meta;
using vehicle_meta;

namespace Ardo.Items;

/// <summary>Describes the effects of using an item, such as a recipe's product, a scroll's quest or a potion's healing.</summary>
public static class ItemUseEffects
{
    const int HEALTH = 20183, ENERGY = 20184, POWER = 54264, EXPERIENCE = 78810, PRACTICE = 78811, MAKES = 78812, ASKS = 78813, BRINGS = 78814,
        FROM_LEVEL = 78815, UNTIL = 78816, PLACE = 78817, HAVE = 78818, IN_BAG = 78819, IN_BOOK = 78820, IN_BOTH = 78821, FIRST_PLATE = 57128, PAYS = 78087,
        GIVES = 78823, QUEST = 840010001, TRADE = 54263, TITLE = 78100, FASTER = 78101;

    /// <summary>Maximum number of items that are listed by name.</summary>
    const int MOST_THINGS = 5;

    /// <summary>Returns the effects and facts that fit into a title and a short value.</summary>
    public static IEnumerable<ItemFact> FactsOf(Item.Element item)
    {
        item_data row = item.AbilityMeta;
        if (row.Healing_value > 0) yield return Fact(HEALTH, $"+{UiFormat.Number(row.Healing_value)}");
        if (row.Item_type == ItemType_e.EnergyChargePotion) yield return Fact(ENERGY, $"+{UiFormat.Number(row.Energy_value)}");
        if (FunctionOf(item) is { } function) yield return function;
        if (CraftOf(row.Extra_type) is { } craft)
            yield return new(LocalizeText.Translation(PRACTICE, GameDataFunc.GetRecipeTypeString(craft)), $"+{UiFormat.Number(row.Extra_value)}");
        if (row.Equip_type is >= EquipType_e.PlateSlot1 and <= EquipType_e.PlateSlot6)
            yield return Fact(PLACE, LocalizeText.Translation(FIRST_PLATE + row.Equip_type - EquipType_e.PlateSlot1));
        if (row is { Start_date.Length: > 0, End_date.Length: > 0 })
            yield return new(LocalizeText.Translation(UNTIL), UiFormat.Period(Day(row.Start_date), Day(row.End_date)), IsBad: !ItemManager.IsUsableItem(row));
        if (item.DbId <= 0 && Held(row) is not 0 and var held) yield return Fact(HAVE, LocalizeText.Translation(held));
    }

    /// <summary>Returns the item's main effect, under the name in its row or the usual name of the effect. Null if the item has neither.</summary>
    static ItemFact? FunctionOf(Item.Element item)
    {
        item_data row = item.AbilityMeta;
        (int name, string text) = row switch
        {
            { Item_type: ItemType_e.ExpCapSule, Extra_value: > 0 } => (EXPERIENCE, $"+{UiFormat.Number(row.Extra_value)}"),
            { Extra_type: Extra_Type_e.Pet_AddExp or Extra_Type_e.Vehicle_AddExp } => (EXPERIENCE, $"+{UiFormat.Number(row.Extra_value)}"),
            { Item_type: ItemType_e.Dragonjewel_growstone } => (EXPERIENCE, $"+{UiFormat.Number(item.GetAddExp())}"),
            { Item_type: ItemType_e.TitleTicket } => (TITLE, Title.GetTitleNameColor(row.Extra_value) ?? ""),
            { Extra_type: Extra_Type_e.CompostTime } => (FASTER, UiFormat.Duration(TimeSpan.FromMilliseconds(row.Extra_value))),
            _ => (0, ""),
        };
        if (!string.IsNullOrEmpty(row.Etc_text)) return new(row.Etc_text, text);
        return name == 0 ? null : Fact(name, text);
    }

    /// <summary>Returns the effects that need whole lines.</summary>
    public static IEnumerable<string> LinesOf(Item.Element item) => LinesOf(item.AbilityMeta).Concat(
        Under(GIVES, World.VehicleManager.GetStats(VehicleOf(item.AbilityMeta), AbilitiesOf(item)).Select(stat => new StatLine(stat.Key, "", stat.Value))
            .Select(line => $"- {line.Title} {line.Text}")));

    static IEnumerable<string> LinesOf(item_data row) => row.Item_type switch
    {
        ItemType_e.Premiumticket => Under(BRINGS, (MetaTable.Instance.Get<premiumticket_data>(row.Extra_value)?.Premium_Reward_list ?? [])
            .Select(gift => LocalizeText.Translation(gift.Reward_name_localkey)).Where(name => name.Length > 0).Select(name => $"- {name}")),
        ItemType_e.recipe when MetaTable.Instance.Get<recipe_data>(row.Extra_value) is { } recipe => Under(MAKES, Products(recipe)),
        ItemType_e.Scroll when MetaTable.Instance.Get<quest_data>(row.Extra_value) is { } quest =>
            [LocalizeText.Translation(QUEST, quest.Meta_name ?? "", DataManager.Instance.Access<Data.World>().GetPlaceName(quest.Zone_meta_id)),
                .. Under(ASKS, QuestObjectiveLine.Of(quest, done: false).Select(aim => aim.Count == "" ? $"- {aim.What}" : $"- {aim.What} ({aim.Count})")),
                .. Under(BRINGS, PayOf(quest.Reward_meta_id_basic))],
        _ => [],
    };

    /// <summary>Returns the vehicle to which a vehicle item or a vehicle piece belongs; null for other items.</summary>
    static vehicle_data? VehicleOf(item_data row) =>
        row.Extra_type == Extra_Type_e.Vehicle_meta_id ? MetaTable.Instance.Get<vehicle_data>(row.Extra_value) : null;

    /// <summary>Returns the abilities of a pet at its level, or of a vehicle at its grade and level; empty for other items.</summary>
    static IEnumerable<int> AbilitiesOf(Item.Element item)
    {
        item_data row = item.AbilityMeta;
        if (row.Extra_type == Extra_Type_e.Pet_meta_id && MetaTable.Instance.Get<pet_data>(row.Extra_value)?.Pet_levels is { Count: > 0 } pet)
            yield return pet[Math.Clamp(item.Level, 1, pet.Count) - 1].Ability_meta_id;
        if (VehicleOf(row) is not { } mount) yield break;
        if (mount.Vehicle_upgrades is { Count: > 0 } stars) yield return stars[Math.Clamp((int)item.Grade, 1, stars.Count) - 1].AbilityMetaId;
        if (mount.Vehicle_levels is { Count: > 0 } levels) yield return levels[Math.Clamp(item.Level, 1, levels.Count) - 1].AbilityMetaId;
    }

    /// <summary>Returns a line with a quest's experience and gold, and a line with its items, if any.</summary>
    static IEnumerable<string> PayOf(int reward)
    {
        List<reward_type_value> pay = MetaTable.Instance.Get<reward_data>(reward)?.Reward_type_value_list ?? [];
        int Sum(RewardType_e type) => pay.Where(part => part.Type == type).Sum(part => part.Value);
        yield return LocalizeText.Translation(PAYS, UiFormat.Number(Sum(RewardType_e.exp)), UiFormat.Number(Sum(RewardType_e.gold)));
        List<string> things = BoxContents.ItemTextsOf(reward);
        if (things.Count > 0) yield return string.Join(" · ", things.Take(MOST_THINGS)) + (things.Count > MOST_THINGS ? " · …" : "");
    }

    /// <summary>Returns a recipe's products with their combat power, who can use them, the required craft level and the gained experience.</summary>
    static IEnumerable<string> Products(recipe_data recipe)
    {
        List<item_data> things = [];
        Recipes.MakeListItemMetaFromRecipe(recipe, things);
        foreach (item_data thing in things.OrderBy(thing => thing.Grade))
        {
            string name = $"- {Chat.ColorKUITagMSG(GameDataFunc.GetItemGradeColor(thing.Grade), thing.ItemName)}, {ItemTexts.KindOf(thing).ToLower()}";
            yield return thing.Item_type is ItemType_e.EquipNormal or ItemType_e.Plate
                ? $"{name}  {LocalizeText.Translation(POWER)} {UiFormat.Number(CombatPower.GetBaseCombatPower(thing, 0))}" : name;
        }
        if (things is [{ Item_type: ItemType_e.EquipNormal or ItemType_e.Plate } first, ..])
            yield return $"{ItemTexts.UsersOf(first).Text}. {LocalizeText.Translation(TRADE)}: {ItemTexts.TradeOf(first)}";
        string level = LocalizeText.Translation(FROM_LEVEL, GameDataFunc.GetRecipeTypeString(recipe.Type), recipe.Making_level);
        yield return Recipes.GetMakingLevel(recipe.Type) >= recipe.Making_level ? level : $"[E82222]{level}[-]";
        if (Recipes.PointsOf(recipe) is { Length: > 0 } points) yield return points;
    }

    static IEnumerable<string> Under(int heading, IEnumerable<string> lines)
    {
        string[] all = [.. lines];
        return all.Length == 0 ? [] : [$"\n{LocalizeText.Translation(heading)}", .. all];
    }

    /// <summary>Returns the craft for which an item gives experience; null if there is none.</summary>
    static recipe_type_e? CraftOf(Extra_Type_e kind) => kind switch
    {
        Extra_Type_e.CraftExpEquip => recipe_type_e.equip,
        Extra_Type_e.CraftExpAccessory => recipe_type_e.accessory,
        Extra_Type_e.CraftExpSkillPlate => recipe_type_e.skillplate,
        Extra_Type_e.CraftExpPotion => recipe_type_e.potion,
        Extra_Type_e.CraftExpFood => recipe_type_e.food,
        _ => null,
    };

    /// <summary>
    /// Returns the id of a text that says whether the player owns such an item, has registered it in the collection book, or both; 0 if neither.
    /// </summary>
    static int Held(item_data row)
    {
        bool bag = DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(row.Meta_id).Count > 0;
        bool book = DataManager.Instance.Access<CollectionBook>().GetItemDataByItemMeta(row)?.Find(row.Meta_id)?.bAdded == true;
        return (bag, book) switch { (true, true) => IN_BOTH, (true, false) => IN_BAG, (false, true) => IN_BOOK, _ => 0 };
    }

    static ItemFact Fact(int name, string text) => new(LocalizeText.Translation(name), text);

    static string Day(string date) => UiFormat.DateAndHour(StringEx.GetDatetime(date));
}
