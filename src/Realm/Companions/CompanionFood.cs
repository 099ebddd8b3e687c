using ardo_msg_inventory;
using item_meta;

namespace Ardo.Realm.Companions;

/// <summary>Food for a pet or vehicle, validated: the character owns all of it and may use it.</summary>
sealed class CompanionFood
{
    readonly List<(Item Food, item_data Row, int Count)> m_dishes = [];

    /// <summary>The experience that the food gives in total.</summary>
    public long Experience => m_dishes.Sum(dish => (long)dish.Row.Extra_value * dish.Count);

    /// <summary>The buff that the food gives to the owner of the pet or vehicle; 0 for none.</summary>
    public int Mood => m_dishes.Select(dish => dish.Row).FirstOrDefault(row => row.Extra_type2 == Extra_Type_e.Buff_meta_id)?.Extra_value2 ?? 0;

    /// <summary>The food in the form of the client's request.</summary>
    public List<Material_Item_Info> Wishes => [.. m_dishes.Select(dish => new Material_Item_Info { Itemdbid = dish.Food.Id, ItemCount = dish.Count })];

    /// <summary>Validates a client's request. Returns null unless all items are food of this type and owned by the character.</summary>
    public static CompanionFood? Of(Character character, List<Material_Item_Info>? wishes, Extra_Type_e kind, GameData data)
    {
        CompanionFood companionFood = new();
        foreach (Material_Item_Info wish in wishes ?? [])
        {
            if (character.Items.Find(wish.Itemdbid) is not { } food || wish.ItemCount < 1 || wish.ItemCount > food.Count
                || companionFood.m_dishes.Exists(dish => dish.Food == food)
                || data.Find<item_data>(food.MetaId) is not { Extra_value: > 0 } row || row.Extra_type != kind || row.Use_limit_level > character.Level)
                return null;
            companionFood.m_dishes.Add((food, row, wish.ItemCount));
        }
        return companionFood.m_dishes.Count > 0 ? companionFood : null;
    }

    public void Eat(Character character, Inventory inventory)
    {
        foreach ((Item food, _, int count) in m_dishes)
            inventory.Take(character, food, count);
    }
}
