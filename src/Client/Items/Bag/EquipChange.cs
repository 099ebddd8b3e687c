namespace Ardo.Items;

/// <summary>Something new for a place of the body.</summary>
/// <param name="Gear">What would be seen there.</param>
/// <param name="Jewel">The jewel that would lie in it; 0 for its own.</param>
/// <param name="Before">What the place gives now.</param>
/// <param name="After">What it would give.</param>
/// <param name="Price">Gold for passing steps on.</param>
public readonly record struct EquipChange(long Gear, long Jewel, int Before, int After, long Price = 0);
