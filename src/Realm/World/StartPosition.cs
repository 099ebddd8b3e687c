using zone_meta;

namespace Ardo.Realm.World;

/// <summary>Where characters arrive in a zone if nothing else decides their position.</summary>
static class StartPosition
{
    public static Position Of(zone_data zone) =>
        zone.StartPosition is { } start ? Position.Of(start) : default;

    /// <summary>Moves a character to the start of the town. Returns false if the tables have no town.</summary>
    public static bool Put(Character character, GameData data)
    {
        zone_data? town = data.Rows<zone_data>().Values.FirstOrDefault(z => z.Type == AreaType_e.Town);
        if (town is null)
            return false;
        character.MoveTo(town.Meta_id, Of(town));
        return true;
    }
}
