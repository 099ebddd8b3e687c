using Ardo.Data;

namespace Ardo.Items;

/// <summary>Something that goes into a work.</summary>
/// <param name="Thing">One of the player's; an empty one where the place is free.</param>
/// <param name="Name">What it is, or what is wanted here.</param>
/// <param name="Needed">How many it takes; 0 where the number doesn't matter.</param>
/// <param name="Held">How many there are.</param>
/// <param name="MetaId">Its kind, when the player may lack it.</param>
/// <param name="Sign">Stands there for what isn't a thing.</param>
/// <param name="Used">For what may be left out: whether it is used.</param>
/// <param name="Press">The player pressed it; without this it says where such things come from.</param>
/// <param name="IsGauge">Nothing has to be there: Held only says how much of Needed has gathered so far.</param>
public readonly record struct WorkbenchMaterial(Item.Element Thing, string Name, int Needed, long Held, int MetaId = 0, string Sign = "",
    bool? Used = null, Action? Press = null, bool IsGauge = false)
{
    public bool IsEnough => Thing.IsValid && Held >= Needed;
}
