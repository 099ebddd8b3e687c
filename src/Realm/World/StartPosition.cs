using zone_meta;

namespace Ardo.Realm.World;

/// <summary>Where new characters begin, and those whose zone is gone.</summary>
static class StartPosition
{
    public static Position Of(zone_data zone) =>
        zone.StartPosition is { } start ? Position.Of(start) : default;

    /// <summary>False when the world has no town.</summary>
    public static bool Put(Character character, GameData data)
    {
        zone_data? town = data.Rows<zone_data>().Values.FirstOrDefault(z => z.Type == AreaType_e.Town);
        if (town is null)
            return false;
        character.MoveTo(town.Meta_id, Of(town));
        return true;
    }
}
