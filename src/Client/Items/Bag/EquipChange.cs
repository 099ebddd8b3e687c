namespace Ardo.Items;

/// <summary>A proposed change of an equipment slot.</summary>
/// <param name="Gear">Id of the item in the slot after the change.</param>
/// <param name="Jewel">Id of the new socket item; 0 if the equipment keeps its current socket item.</param>
/// <param name="Power">Combat power of the slot after the change, with the socket item.</param>
/// <param name="Price">Gold for transferring the reinforcement level; 0 if it isn't transferred.</param>
public readonly record struct EquipChange(long Gear, long Jewel, int Power, long Price = 0);
