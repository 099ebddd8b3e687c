using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ability_meta;
using ardo_define;
using item_meta;
using pet_meta;

namespace Ardo.Companions;

/// <summary>The panel with the stats of the selected pet and of the equipped one.</summary>
public sealed class PetCombatInfo : CombatInfoPanel
{
    /// <summary>The stats of the selected pet.</summary>
    public RowPool<StatLine> m_pPetAbilityInfo = null!;

    /// <summary>Returns the ability that a pet grants at its level; null if its table row has none.</summary>
    public static ability_data? AbilityOf(Item.Element pet)
    {
        List<pet_level> levels = PetManager.RowOf(pet.Meta)?.Pet_levels ?? [];
        return levels.Count == 0 ? null : MetaTable.Instance.Get<ability_data>(levels[Math.Clamp(pet.Level, 1, levels.Count) - 1].Ability_meta_id);
    }

    /// <summary>Returns the total level of all grown pets.</summary>
    public static int SetTotalLevel() => new[] { ItemType_e.PetDog, ItemType_e.PetCat }.Sum(type => ItemManager.GetElementByType(type).Sum(pet => pet.Level));

    public void SetData(Item.Element selected)
    {
        ability_data? equipped = ItemManager.GetElement(PetManager.OwnPetDbId, out Item.Element along) ? AbilityOf(along) : null, chosen = AbilityOf(selected);
        Dictionary<StatType_e, int> equippedStats = Stat.GetDicStatValue(equipped?.Meta_id ?? 0), chosenStats = Stat.GetDicStatValue(chosen?.Meta_id ?? 0);
        m_pPetAbilityInfo.Fill(AbilityStatLines.Of(chosenStats));
        Show((AbilityStatLines.Of(equippedStats), equipped?.Combat_power ?? 0),
            selected.DbId == along.DbId ? null : (AbilityStatLines.Of(chosenStats, equippedStats), chosen?.Combat_power ?? 0), SetTotalLevel());
    }
}
