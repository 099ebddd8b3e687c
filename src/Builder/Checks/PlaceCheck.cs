using Ardo.Builder.World;

namespace Ardo.Builder.Checks;

/// <summary>Makes nothing: refuses lines of a place that begin with a word nothing reads, for they would only be left out.</summary>
public sealed class PlaceCheck : Step
{
    private static readonly HashSet<string> s_words =
    [
        // The ground: Land.
        "swell", "hill", "hills", "rise", "flat", "river", "ford", "lake", "islet", "well", "path", "square", "way", "runway", "bridge", "walk", "deck",
        // What stands, grows and hangs there: Place, GroundModel, Furnishings, SceneText.
        "put", "wood", "shallows", "meadow", "flies", "fence", "pennants", "masks", "shaft", "mosaic", "tint", "rig", "scene", "stage",
        // Light, weather and what one hears: Surroundings, MapData.
        "area", "weather", "music", "sound",
        "zone",
    ];

    /// <summary>Below a zone: ZoneRows, MapData.</summary>
    private static readonly HashSet<string> s_zoneWords = ["start", "entry", "exit", "warp", "npc", "spawn", "spot", "wave", "great", "finds", "bath", "pool", "dark"];

    public override string Name => "place words";
    public override IReadOnlyList<string> Sources => ["world/places"];

    public override void Make(StepFiles files)
    {
        foreach (RecipeLine place in files.In("world/places", ".txt").SelectMany(RecipeLine.Read))
        {
            Check(place, s_words, files);
            foreach (RecipeLine zone in place.Below.Where(line => line.Word(0) == "zone")) Check(zone, s_zoneWords, files);
        }
    }

    private static void Check(RecipeLine above, HashSet<string> words, StepFiles files)
    {
        foreach (RecipeLine line in above.Below.Where(line => !words.Contains(line.Word(0))))
            files.Report(line.Fault($"a {above.Word(0)} has no line \"{line.Word(0)}\""));
    }
}
