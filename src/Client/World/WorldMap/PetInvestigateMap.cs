namespace Ardo.World;

/// <summary>Lies over the world's map while a pet looks for a way instead of the player.</summary>
public abstract class PetInvestigateMap : Component
{
    public abstract void Open();

    public abstract void OnSelect_Zone(int nZoneMetaId);
}
