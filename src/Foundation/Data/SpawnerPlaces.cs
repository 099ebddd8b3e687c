using spawner_meta;

namespace Ardo.Data;

/// <summary>Positions of spawn points.</summary>
public static class SpawnerPlaces
{
    extension(spawner_data spawner)
    {
        public Vector3 Place => new((float)spawner.X, (float)spawner.Y, (float)spawner.Z);

        /// <summary>The position of the icon on the map, or of the spawn point if there is no icon.</summary>
        public Vector3 MapPlace => spawner is { Map_icon_x: 0, Map_icon_z: 0 } ? spawner.Place
            : new((float)spawner.Map_icon_x, (float)spawner.Y, (float)spawner.Map_icon_z);
    }

    extension(spawner_data? spawner)
    {
        /// <summary>The position with the radius in W; zero if there is no spawn point.</summary>
        public Vector4 Area => spawner is null ? default : new(spawner.Place, (float)spawner.Radius);
    }
}
