using Ardo.Data;
using ardo_define;
using buff_meta;
using character_meta;
using item_meta;
using itemset_meta;

namespace Ardo.Items;

public static class ItemTexts
{
    const int KIND = 78020, USERS = 78021, ALL = 78022, TRADE = 54263, TRADEABLE = 50689, NOT_TRADEABLE = 50690, SELLS_FOR = 78024,
        NOT_SOLD = 50692, SET = 78026, AGAIN_AFTER = 54269, LASTS = 99043, INSIDE = 78027,
        REINFORCED = 78028, NOT_YET = 78098, MADE_BY = 78069, POWER = 78080, MORE = 78081, LESS = 78082, TAKERS = 83609, RESTS = 78090, OTHER_COUNTS = 78091,
        POLISHED = 78084, PAYS_AT = 82706, FROM = 78079;

    /// <summary>Maximum number of lines for the contents of a box. If there are more, the contents are written side by side to save space.</summary>
    const int MOST_LINES = 6;

    const int MOST_SOURCES = 2;

    /// <summary>Returns the item's name; an awakened item has the name of its set in front.</summary>
    public static string NameOf(Item.Element item)
    {
        string name = item.AbilityMeta.ItemName.Replace("%n", "");
        return item.Awaken > 0 && MetaTable.Instance.Get<itemset_data>(item.Awaken) is { } set ? $"{set.Teg} {name}" : name;
    }

    /// <summary>Returns the item's name with its enhancements, such as "Ember Blade +9, star 2".</summary>
    public static string FullNameOf(Item.Element item) => string.Join(", ", new[]
    {
        item.ReinforceLevel > 0 ? $"{NameOf(item)} +{item.ReinforceLevel}" : NameOf(item),
        item.Transcend > 0 ? Transcendence.LevelText(item.Transcend).ToLower() : "",
        item.RandomOption.Count > 0 ? LocalizeText.Translation(POLISHED).ToLower() : "",
    }.Where(part => part != ""));

    /// <summary>Returns grade and type, such as "Epic longsword", optionally with the grade in its colour.</summary>
    public static string KindOf(item_data row, bool colored = false)
    {
        string grade = GameDataFunc.GetItemGradeString(row.Grade);
        if (colored && grade != "") grade = Chat.ColorKUITagMSG(GameDataFunc.GetItemGradeColor(row.Grade), grade);
        return LocalizeText.Translation(KIND, grade, TypeOf(row).ToLower()).Trim();
    }

    /// <summary>Returns the type, such as "Longsword".</summary>
    public static string TypeOf(item_data row) => ItemManager.GetWeaponMeta(row) is { } weapon ? GameDataFunc.GetWeaponTypeName(weapon.Weapon_type)
        : row.Type_name is { Length: > 0 } name ? name : LocalizeText.Translation(GameDataFunc.GetEquipName(row.Equip_type));

    /// <summary>Returns the combat power of an item and the difference from the item that the player wears in the same slot.</summary>
    public static string PowerOf(item_data row)
    {
        if (!Item.Factory.Create(new() { Item_db_id = -1, Item_meta_id = row.Meta_id, Item_count = 1 }, out Item.Element item)) return "";
        // An item for an empty slot is a pure gain, except for a second weapon, because only the stronger weapon counts.
        bool isGain = InventoryManager.IsMatchJob(row) && ItemManager.GetWeaponMeta(row) is null;
        int power = item.GetTotalCombatPower(), change = power - (ItemManager.FindEquipped(item)?.GetTotalCombatPower() ?? (isGain ? 0 : power));
        return LocalizeText.Translation(POWER, power) + (change == 0 ? "" : "\n" + LocalizeText.Translation(change > 0 ? MORE : LESS, Math.Abs(change)));
    }

    /// <summary>
    /// Returns the required class and level, and whether the player can use the item. <paramref name="marksUnmet"/> makes unmet requirements red.
    /// </summary>
    public static (string Text, bool Can) UsersOf(item_data row, bool marksUnmet = false)
    {
        string who = row.JobType is 0 or JobType_e.All ? LocalizeText.Translation(ALL)
            : MetaTable.Instance.All<character_data>().FirstOrDefault(character => character.JobType == row.JobType)?.Meta_name ?? "";
        string level = $"{Math.Max(1, (int)row.Use_limit_level)}";
        if (marksUnmet && !IsForJob(row)) who = Chat.ColorKUITagMSG(ItemFactRow.Bad, who);
        if (marksUnmet && !IsForLevel(row)) level = Chat.ColorKUITagMSG(ItemFactRow.Bad, level);
        return (LocalizeText.Translation(USERS, who, level), CanUse(row));
    }

    /// <summary>Returns a text that says whether items of this type can be traded.</summary>
    public static string TradeOf(item_data row) => LocalizeText.Translation(row.Tradeable ? TRADEABLE : NOT_TRADEABLE);

    /// <summary>Whether the player can use the item now: class, level and date fit.</summary>
    public static bool CanUse(item_data row) => ItemManager.IsUsableItem(row) && IsForJob(row) && IsForLevel(row);

    static bool IsForJob(item_data row) => row.JobType == 0 || InventoryManager.IsMatchJob(row);

    static bool IsForLevel(item_data row) => (DataManager.Instance.Player?.Level ?? 0) >= row.Use_limit_level;

    /// <summary>Returns the description with the item's contents or effects.</summary>
    public static string DescriptionOf(Item.Element item)
    {
        item_data row = item.AbilityMeta;
        List<string> lines = [row.Description];
        if (row.Item_type == ItemType_e.RandomBox && BoxContents.Of(row) is { Count: > 0 } contents)
            lines.Add($"\n{LocalizeText.Translation(INSIDE)}\n{string.Join(contents.Count > MOST_LINES ? " · " : "\n", contents)}");
        if (row.Item_type == ItemType_e.Decoy && World.FishingManager.Instance?.GetListDecoyRewardFishItem(row.Meta_id) is { Count: > 0 } fish)
            lines.Add($"\n{LocalizeText.Translation(TAKERS)}\n{string.Join('\n', fish.Select(one => $"- {one.ItemName}"))}");
        lines.AddRange(ItemUseEffects.LinesOf(item));
        int buff = row.Extra_type == Extra_Type_e.Buff_meta_id ? row.Extra_value
            : row.Extra_type2 == Extra_Type_e.Buff_meta_id ? row.Extra_value2
            : row.Extra_type == Extra_Type_e.Bath_item ? row.Extra_value : 0;
        if (MetaTable.Instance.Get<buff_data>(buff)?.Level_data_list is [{ } level, ..])
        {
            lines.AddRange(StatLine.Of(ItemManager.GetBuffAbilityList(buff, bSpecial: false)).Select(line => $"{line.Title} {line.Text}"));
            lines.Add($"{LocalizeText.Translation(LASTS)} {UiFormat.Duration(TimeSpan.FromMilliseconds(level.Duration_time))}");
        }
        return string.Join('\n', lines);
    }

    /// <summary>Returns where such an item comes from; empty if unknown.</summary>
    public static IEnumerable<ItemFact> SourcesOf(item_data row) =>
        ItemSources.NamesOf(row, MOST_SOURCES) is { Length: > 0 } names ? [new(LocalizeText.Translation(FROM), names)] : [];

    /// <summary>Returns the reinforcement level, with the combat power and the stats that the item gains by it.</summary>
    static IEnumerable<ItemFact> ReinforcementOf(Item.Element item)
    {
        int ability = item.ReinforceLevel > 0 ? ItemManager.GetReinforceAbilityMetaID(item.AbilityMeta.Reinforce_meta_id, item.ReinforceLevel) : 0;
        yield return new(LocalizeText.Translation(REINFORCED), ability == 0 ? LocalizeText.Translation(NOT_YET)
            : $"+{item.ReinforceLevel}, {LocalizeText.Translation(POWER, UiFormat.Number(item.GetReinforcePower()))}");
        foreach (ItemFact stat in ReinforcedStatsOf(item)) yield return new("", $"{stat.Name} {stat.Text}");
    }

    /// <summary>Returns the stats that the item gains by its reinforcement level.</summary>
    public static IEnumerable<ItemFact> ReinforcedStatsOf(Item.Element item)
    {
        int ability = item.ReinforceLevel > 0 ? ItemManager.GetReinforceAbilityMetaID(item.AbilityMeta.Reinforce_meta_id, item.ReinforceLevel) : 0;
        return Stat.GetDicStatValue(ability).Select(stat => new StatLine(stat.Key, "", stat.Value)).Select(line => new ItemFact(line.Title, $"+{line.Text}"));
    }

    public static IEnumerable<ItemFact> FactsOf(Item.Element item)
    {
        item_data row = item.AbilityMeta;
        if (row.Reinforce_meta_id != 0)
        {
            foreach (ItemFact fact in ReinforcementOf(item)) yield return fact;
        }
        if (EquippedItems.IsInactiveWeapon(item)) yield return new(LocalizeText.Translation(RESTS), LocalizeText.Translation(OTHER_COUNTS));
        if (row.Item_type == ItemType_e.EquipNormal && ItemManager.GetElementOtherAndMe(item.LinkDbId, out _, out Item.Element jewel))
        {
            foreach (ItemFact fact in SocketItemFacts.OfEquipment(jewel)) yield return fact;
        }
        if (SocketItems.IsSocketItem(item))
        {
            foreach (ItemFact fact in SocketItemFacts.Of(item)) yield return fact;
        }
        else if (item.Awaken > 0 && MetaTable.Instance.Get<itemset_data>(item.Awaken) is { } set)
            yield return new(LocalizeText.Translation(SET), set.ItemsetName);
        if (InventoryManager.SetNameOf(row.Prefix_type) is { Length: > 0 } look) yield return new(LocalizeText.Translation(SET), look);
        foreach (ItemFact fact in ItemUseEffects.FactsOf(item)) yield return fact;
        if (row.ConsumeCooltime > 0)
            yield return new(LocalizeText.Translation(AGAIN_AFTER), UiFormat.Duration(TimeSpan.FromMilliseconds(row.ConsumeCooltime)));
        if (ItemManager.Instance.FindMakerName(item) is { Length: > 0 } maker) yield return new(LocalizeText.Translation(MADE_BY), maker);
        yield return new(LocalizeText.Translation(TRADE), AuctionCandidates.IsTraded(item) ? LocalizeText.Translation(TRADEABLE) : TradeOf(row),
            IsBad: !row.Tradeable && !AuctionCandidates.IsTraded(item));
        if (ItemSources.CurrencyShopOf(row.Meta_id) is { Length: > 0 } stall) yield return new(LocalizeText.Translation(PAYS_AT), stall);
        bool sellable = row is { Sellable: true, Sell_price: > 0 };
        yield return new(
            LocalizeText.Translation(SELLS_FOR), sellable ? UiFormat.Number(row.Sell_price) : LocalizeText.Translation(NOT_SOLD), IsBad: !sellable);
    }
}
