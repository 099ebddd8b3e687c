namespace Ardo.Combat;

/// <summary>Marker interface for the settings that <see cref="ISlot.Set"/> accepts.</summary>
public interface iSlotData;
