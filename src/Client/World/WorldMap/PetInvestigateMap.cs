namespace Ardo.World;

/// <summary>Overlay of the world map on which the player sends a pet to explore a zone.</summary>
public abstract class PetInvestigateMap : Component
{
    public abstract void Open();

    public abstract void OnSelect_Zone(int nZoneMetaId);
}
