namespace Ardo.Builder.World;

/// <summary>
/// What players do in a place, from lines below "zone ID TYPE": where they start, who waits for them there, what is wild, and
/// where ways lead to other zones. Settings of the zone line itself go into its row as they are. "zone 21303001..21303301" are as
/// many zones as there are hundreds between the two: the steps of a dungeon, which share all of it.
/// </summary>
public sealed class Zone(int id, ContentLine text, Place place, WalkMesh? ground = null)
{
    /// <summary>Between the ids of two steps.</summary>
    const int Apart = 100;

    /// <summary>Metres over which people talk.</summary>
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

    /// <summary>The point whose x and z begin at this word; somebody has to be able to walk there, where that is known.</summary>
    public Vector3 WalkablePoint(ContentLine line, int word)
    {
        var (x, z) = (line.Number(word), line.Number(word + 1));
        if (ground != null && ground.HeightAt(x, z) == null)
            throw line.Error($"x={x} z={z} isn't on walkable ground that can be reached from the start");
        return new(x, place.Land.Floor(x, z), z);
    }

    /// <summary>Where something appears: people can walk there, unless it is afloat.</summary>
    public Vector3 SpawnPoint(ContentLine line)
    {
        if (!line.Has("afloat"))
            return WalkablePoint(line, 2);
        var (x, z) = (line.Number(2), line.Number(3));
        return place.Land.Height(x, z) < place.Land.Water ? new(x, place.Land.Water, z) : throw line.Error($"there is no water at {x} {z}");
    }

    /// <summary>Those who wait somewhere may stand behind a stall, but one has to get near enough to talk.</summary>
    public void CheckApproach(ContentLine line, int word)
    {
        var p = OnFloor(line, word);
        var around = Enumerable.Range(0, 8).Select(i => p + Direction(i * 45, 0) * Talking).Prepend(p);
        if (ground != null && around.All(near => ground.HeightAt(near.X, near.Z) == null))
            throw line.Error($"players can't get near enough to x={p.X} z={p.Z} to talk");
    }

    /// <summary>The point for those who stand behind a stall or on a step.</summary>
    public Vector3 OnFloor(ContentLine line, int word) =>
        new(line.Number(word), place.Land.Floor(line.Number(word), line.Number(word + 1)) + line.Number("lift", 0), line.Number(word + 1));
}
