using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using item_meta;

namespace Ardo.Companions;

/// <summary>Badges of the pet window.</summary>
sealed class PetBadges : BadgeRules
{
    /// <summary>
    /// Marks the food that the player's pets can use, if a pet accompanies the player or any pet has a name. Food with a buff is useful even for fully grown
    /// pets.
    /// </summary>
    static void MenuPetFoodItem(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.MenuPetFoodTab, 0);
        List<Item.Element> pets = [.. ItemManager.GetElementByType(ItemType_e.PetDog), .. ItemManager.GetElementByType(ItemType_e.PetCat)];
        if ((DataManager.Instance.Player?.GetData64(Wire.SyncVar.PC_PET_ITEM_DB_ID1) ?? 0) == 0 && !pets.Exists(pet => pet.ItemSubName != "")) return;
        int learns = pets.Select(PetPage.RemainTotalExp).DefaultIfEmpty().Max();
        foreach (long id in DataManager.Instance.Access<Vehicle>().FoodItemIter)
            if (ItemManager.GetElement(id, out Item.Element food)
                && food is { Count: > 0, AbilityMeta: { Item_type: ItemType_e.EtcFood, Extra_type: Extra_Type_e.Pet_AddExp } }
                && PetPage.UsefulCount(learns, food) > 0)
                Badges.AddBadgeData(eBadgeType.MenuPetFoodItem, id);
    }
}
