namespace Ardo.Items;

/// <summary>Something new for a place of the body.</summary>
/// <param name="Gear">What would be seen there.</param>
/// <param name="Jewel">The jewel that would lie in it; 0 for its own.</param>
/// <param name="Power">What the place would give, with its jewel.</param>
/// <param name="Price">Gold for passing steps on.</param>
public readonly record struct EquipChange(long Gear, long Jewel, int Power, long Price = 0);
