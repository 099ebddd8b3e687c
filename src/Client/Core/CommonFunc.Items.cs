/*
 * Turns item, recipe and reward rows of the meta tables into what slots and labels show, such as
 * coloured names, arrows, sort values and places to find an item. Most lookups start from an id,
 * and a missing row gives an empty text or list instead of an error. A recipe's products are
 * either its own item or come out of a chain of reward tables. Lists and dictionaries that get
 * filled belong to the caller.
 */
using Ardo.Data;
using item_meta;
using recipe_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;
using taking_meta;

namespace Ardo.Core;

// What slots and labels show of items.
public static partial class CommonFunc
{
    /// <summary>The item's name in the colour of its grade.</summary>
    public static string GetItemNameWithColor(int itemMetaId) =>
        MetaTable.Instance.Get<item_data>(itemMetaId) is { } item && ItemNameColor(item.Grade) is { Length: > 0 } color
            ? $"[{color}]{item.ItemName}[-]" : "";

    public static string GetArrowSpriteName(int levelVar) => levelVar switch
    {
        < 0 => ConfigData.STAT_DOWN_ARROW_SPRITE_NAME,
        > 0 => ConfigData.STAT_UP_ARROW_SPRITE_NAME,
        _ => ConfigData.STAT_NONE_ARROW_SPRITE_NAME,
    };

    public static Color GetArrowStateColor(int levelVar) => levelVar switch
    {
        < 0 => new(245 / 255f, 18 / 255f, 18 / 255f),
        > 0 => new(157 / 255f, 230 / 255f, 96 / 255f),
        _ => new(166 / 255f, 148 / 255f, 104 / 255f),
    };

    /// <summary>
    /// The tag only opens a colour, so the caller writes the number after it and closes it. The tag
    /// for 0 is the same colour as in GetArrowStateColor: A6, 94, 68 are 166, 148, 104.
    /// </summary>
    public static string GetArrowStateColorTag(int var, bool bPlus) => var switch
    {
        < 0 => ConfigData.UIColor.COLOR_POWER_DOWN,
        > 0 => bPlus ? ConfigData.UIColor.COLOR_POWER_UP + "+" : ConfigData.UIColor.COLOR_POWER_UP,
        _ => "[A69468]",
    };

    public static bool IsViewItemCountFromRecipeMeta(recipe_data recipeMeta) =>
        recipeMeta.Type is not (recipe_type_e.equip or recipe_type_e.accessory or recipe_type_e.skillplate);

    /// <summary>Higher comes first: by kind, then by the place where it is worn.</summary>
    public static int GetTypeOrder(ItemType_e eMainType, EquipType_e eEquipType) => (GetTypeOrder(eMainType) * 100) - (int)eEquipType + 99;

    public static void MakeAwakeMetaSort(Dictionary<int, int> dicSort)
    {
        // Turns the order round, so that a smaller index gets the greater value: 1 becomes 98, 5
        // becomes 94. Add throws on a key that is already there, so the dictionary has to come
        // without these ids and without 0.
        foreach ((int id, itemset_meta.itemset_data row) in MetaTable.Instance.GetContainerIter<itemset_meta.itemset_data>())
            dicSort.Add(id, 99 - row.Sort_index);
        dicSort.Add(0, 0);
    }

    /// <summary>Where an item is to be had, as far as the servers have opened it.</summary>
    public static string GetItemTakingField(item_data? itemdata)
    {
        if (itemdata is null || MetaTable.Instance.Get<taking_data>(itemdata.Taking_meta_id)?.Taking_list is not { } places) return "";
        IEnumerable<string> open =
            places.Where(place => place.Milestone.IsReached()).Select(place => LocalizeText.Translation(place.TakingName_localkey));
        // The heading is written even while none of the places is open; the list after it is then
        // empty.
        return $"\n\n[BAAC8B][{LocalizeText.Translation(900983084)}][-]%n{string.Join(", ", open)}";
    }

    public static string GetItemTakingField(int ItemId) => GetItemTakingField(MetaTable.Instance.Get<item_data>(ItemId));

    /// <summary>The items that a recipe makes, or that it may bring.</summary>
    public static void MakeListItemMetaFromRecipe(recipe_data recipeMeta, List<item_data> itemList)
    {
        itemList.Clear();
        // An item named by the recipe itself wins; the reward is looked at only when that id is 0.
        IEnumerable<int> items = recipeMeta.Complete_item_meta_id != 0
            ? [recipeMeta.Complete_item_meta_id] : RewardItems(recipeMeta.Reward_meta_id);
        // Ids without a row in the item table drop out here, so the list can be shorter than the
        // ids.
        itemList.AddRange(items.Select(id => MetaTable.Instance.Get<item_data>(id)).OfType<item_data>());
    }

    public static void OnCopyClipboardMetaID(item_data? itemMeta, bool displayMetaID)
    {
        if (itemMeta is null) return;
        Device.Clipboard = itemMeta.Meta_id.ToString();
        if (displayMetaID)
            ShowFeedbackMessage($"{itemMeta.Meta_id} , {MetaTable.Instance.GetMetaTableName<item_data>(itemMeta.Meta_id)} 테이블 입니다.");
    }

    /// <summary>
    /// Follows reward, reward group and reward items, taking just the first entry of the first two.
    /// A missing row or an empty list on the way ends in no items.
    /// </summary>
    static IEnumerable<int> RewardItems(int rewardId)
    {
        if (MetaTable.Instance.Get<reward_data>(rewardId)?.Reward_type_value_list is not [{ } first, ..]) return [];
        if (MetaTable.Instance.Get<rewardgroup_data>(first.Value)?.Rewardgroup_list is not [{ } group, ..]) return [];
        return MetaTable.Instance.Get<rewarditem_data>(group.Rewarditem_meta_id)?.Reward_items.Select(item => item.Item_meta_id) ?? [];
    }
}
