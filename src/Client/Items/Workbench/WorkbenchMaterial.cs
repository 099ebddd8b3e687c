using Ardo.Data;
using item_meta;

namespace Ardo.Items;

/// <summary>A material for an enhancement.</summary>
/// <param name="MaterialItem">The player's item; invalid if none is selected.</param>
/// <param name="Name">Name of the material, or what to select here.</param>
/// <param name="Needed">Required number; 0 if there is none.</param>
/// <param name="Held">Number that the player has.</param>
/// <param name="MetaId">Table id of the material, used if the player has none.</param>
/// <param name="Sign">Icon for a material that isn't an item.</param>
/// <param name="Used">Whether an optional material is used; null if the material isn't optional.</param>
/// <param name="Press">Called when the player clicks the material; null shows where it is available.</param>
/// <param name="IsGauge">Whether the numbers show a progress instead of a requirement.</param>
/// <param name="Share">For a material that fills a bar: how full it is, from 0 to 1. Null for no bar.</param>
/// <param name="Next">The resulting item, if this entry shows the result of the enhancement instead of a material; otherwise null.</param>
public readonly record struct WorkbenchMaterial(Item.Element MaterialItem, string Name, int Needed, long Held, int MetaId = 0, string Sign = "",
    bool? Used = null, Action? Press = null, bool IsGauge = false, float? Share = null, item_data? Next = null)
{
    public bool IsEnough => MaterialItem.IsValid && Held >= Needed;
}
