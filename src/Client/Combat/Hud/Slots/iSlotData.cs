namespace Ardo.Combat;

/// <summary>What an owner hands to a slot of the screen.</summary>
public interface iSlotData;
