/*
 * Turns the lines below a recipe entry into up to two meshes of a model, one of masks on sagging
 * lines and one of light. Light shafts come from the text, but light pools come from what stands
 * in the place, so Place.Standing and the land must be filled before the call. A mesh that got no
 * vertices is not added to the model.
 */
namespace Ardo.Builder.World;

/// <summary>What a quarry brings to the model of its place: masks on their lines, and light that one can see.</summary>
public static class Furnishings
{
    public static void Add(Model model, Place place, RecipeLine text)
    {
        var masks = new MeshBuilder();
        foreach (var line in text.Below.Where(l => l.Word(0) == "masks"))
        {
            float[] n = line.Numbers("line");
            MaskLine.Hang(masks, new(n[0], n[1], n[2]), new(n[3], n[4], n[5]), line.Number("sag", .8f), (int)line.Number("seed", 1));
            // With six numbers this runs for i = 0 and i = 3, which gives one pole for each end,
            // starting at ground height.
            for (int i = 0; i < n.Length && line.Has("poles"); i += 3)
                MaskLine.Pole(masks, new(n[i], place.Land.Height(n[i], n[i + 2]), n[i + 2]), n[i + 1]);
        }
        if (masks.Vertices.Count > 0)
            model.Meshes.Add(new("masks", masks) { Surface = "leaves" });

        var light = new MeshBuilder();
        foreach (var line in text.Below.Where(l => l.Word(0) == "shaft"))
        {
            var foot = new Vector3(line.Number(1), place.Land.Height(line.Number(1), line.Number(2)), line.Number(2));
            Beams.Shaft(light, foot, Direction(text.Number("sun"), line.Number("slope", 58)), line.Number("radius"), line.Number("high"), line.Number("strength", 1));
        }
        foreach (var standing in place.Standing)
        {
            if (standing.Thing.Pool is var (color, reach))
                Beams.Pool(light, place.Land, standing.Position, reach * standing.Scale, color);
        }
        if (light.Vertices.Count > 0)
            model.Meshes.Add(new("light", light) { Surface = "beam" });
    }
}
