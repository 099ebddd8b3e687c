using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ability_meta;
using item_meta;
using pet_meta;

namespace Ardo.Companions;

/// <summary>The stats of the selected pet compared with those of the equipped pet, and the bonus for the total level of all pets.</summary>
public sealed class PetCombatInfo : Component
{
    public RowPool<StatLine> m_pAbilityInfoContainer = null!;
    public TotalLevelComponent m_pTotalLevelComponent = null!;

    /// <summary>Combat power from the selected pet and the total-level bonus together.</summary>
    public Label m_lbPower = null!;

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
        long along = PetManager.OwnPetDbId;
        ability_data? equipped = along != selected.DbId && ItemManager.GetElement(along, out Item.Element other) ? AbilityOf(other) : null;
        m_pAbilityInfoContainer.Fill(AbilityStatLines.Of(AbilityOf(selected), equipped));
        m_pTotalLevelComponent.SetData(SetTotalLevel());
        m_lbPower.Text = UiFormat.Number((AbilityOf(selected)?.Combat_power ?? 0) + m_pTotalLevelComponent.CombatPower);
    }
}
