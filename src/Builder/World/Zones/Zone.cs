namespace Ardo.Builder.World;

/// <summary>
/// The gameplay data of a place, from the lines below "zone ID TYPE": start positions, NPCs, monsters, and exits to other zones. Settings of the zone line are
/// copied into its table row. "zone 21303001..21303301" defines several zones whose ids differ by 100: the steps of a dungeon, which share all of this data.
/// </summary>
public sealed class Zone(int id, ContentLine text, Place place, WalkMesh? ground = null)
{
    /// <summary>Difference between the ids of two dungeon steps.</summary>
    const int Apart = 100;

    /// <summary>Distance in metres within which players can talk to an NPC.</summary>
    const float Talking = 1.5f;

    public int Id => id;
    public string Type => text.Word(2);
    public Place Place => place;
    public ContentLine Text => text;

    public ContentLine Start => Lines("start").FirstOrDefault() ?? throw text.Error("a zone needs a line \"start x z\"");

    public IEnumerable<ContentLine> Lines(string kind) => text.Children.Where(l => l.Word(0) == kind);

    public static List<Zone> In(Place place, ContentLine text, WalkMesh? ground = null) =>
        [.. text.Children.Where(l => l.Word(0) == "zone").SelectMany(l => Ids(l).Select(id => new Zone(id, l, place, ground)))];

    static IEnumerable<int> Ids(ContentLine line)
    {
        string[] ends = line.Word(1).Split("..");
        for (int id = line.Id(ends[0]); id <= line.Id(ends[^1]); id += Apart)
            yield return id;
    }

    /// <summary>
    /// Returns the position in a line, whose x is the given word and whose z is the next one. Reports an error if the navigation mesh is known and players
    /// can't walk there.
    /// </summary>
    public Vector3 WalkablePoint(ContentLine line, int word)
    {
        var (x, z) = (line.Number(word), line.Number(word + 1));
        if (ground != null && ground.HeightAt(x, z) == null)
            throw line.Error($"x={x} z={z} isn't on walkable ground that can be reached from the start");
        return new(x, place.Land.Floor(x, z), z);
    }

    /// <summary>Returns the position of a spawn point. It must be on walkable ground, or on water if the line has the word "afloat".</summary>
    public Vector3 SpawnPoint(ContentLine line)
    {
        if (!line.Has("afloat"))
            return WalkablePoint(line, 2);
        var (x, z) = (line.Number(2), line.Number(3));
        return place.Land.Height(x, z) < place.Land.Water ? new(x, place.Land.Water, z) : throw line.Error($"there is no water at {x} {z}");
    }

    /// <summary>Checks that players can get close enough to talk to an NPC. The NPC itself may be on unwalkable ground, such as behind a stall.</summary>
    public void CheckApproach(ContentLine line, int word)
    {
        var p = OnFloor(line, word);
        var around = Enumerable.Range(0, 8).Select(i => p + Direction(i * 45, 0) * Talking).Prepend(p);
        if (ground != null && around.All(near => ground.HeightAt(near.X, near.Z) == null))
            throw line.Error($"players can't get near enough to x={p.X} z={p.Z} to talk");
    }

    /// <summary>Returns the position of a unit that may be on unwalkable ground, such as behind a stall or on a step.</summary>
    public Vector3 OnFloor(ContentLine line, int word) =>
        new(line.Number(word), place.Land.Floor(line.Number(word), line.Number(word + 1)) + line.Number("lift", 0), line.Number(word + 1));
}
