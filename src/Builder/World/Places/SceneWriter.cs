/*
 * Builds the scene text of a place from its Place object, its time of day and the remaining lines
 * of its text. Indentation expresses nesting: an object's children and its components, which begin
 * with a colon, stand deeper than the object itself. Write puts the light first, then the ground
 * with its parts, the objects from "scene" lines, the stages and, outside zones, the placed props.
 * The lines below "ground" are its children, so nothing without indentation may be written between
 * them. Paths of models and materials have no extension and must match those that PlacesStep
 * writes.
 */
using System.Globalization;
using System.Text;

namespace Ardo.Builder.World;

/// <summary>Writes a place as a scene: a template of objects with models.</summary>
public static class SceneWriter
{
    public static string Write(Place place, TimeOfDay timeOfDay, ContentLine text, string sky)
    {
        var scene = new StringBuilder();
        string folder = $"bundle/map/{place.Name}";
        // Returns a component line that starts with its own line break, so it can be appended
        // directly to an object's line, or an empty string if the text has no tint for the
        // surface. Callers also use the empty result as a test.
        string Tinted(string surface) =>
            text.Children.Any(l => l.Word(0) == "tint" && l.Word(1) == surface) ? $"\n    : MeshRenderer SharedMaterial={folder}/{surface}" : "";
        scene.AppendLine(CultureInfo.InvariantCulture,
            $": SceneLight SunDirection={Numbers(timeOfDay.SunDirection)} Sun={Numbers(timeOfDay.Sun)} SkyLight={Numbers(timeOfDay.SkyLight)} "
            + $"GroundLight={Numbers(timeOfDay.GroundLight)} Lamps={Number(timeOfDay.Lamps)}");
        scene.AppendLine(CultureInfo.InvariantCulture,
            $": SceneLight Fog={Numbers(timeOfDay.Fog)} FogSun={Numbers(timeOfDay.FogSun)} FogStart={Number(timeOfDay.FogStart)} "
            + $"FogEnd={Number(timeOfDay.FogEnd)} FogMost={Number(timeOfDay.FogMost)}");
        // LightMapSize is the width of the land in metres, not the width of the image, which has
        // eight texels a metre.
        scene.AppendLine(CultureInfo.InvariantCulture, $": SceneLight Sky={sky} LightMap={folder}/lightmap LightMapSize={place.Land.Size}");
        scene.AppendLine(CultureInfo.InvariantCulture, $"ground model={folder}/ground");
        // Pieces counts along one axis, so 2 gives four objects, and their numbers start at 1.
        for (int i = 1; i <= place.Pieces * place.Pieces; i++)
            scene.AppendLine(CultureInfo.InvariantCulture, $"  {GroundModel.PieceName(i)} layer=Background_Terrain\n    : MeshCollider{Tinted("ground")}");
        if (place.Bridges.Vertices.Count > 0)
            scene.AppendLine($"  {GroundModel.BridgesName} layer=Background_ViewBlock_Passless\n    : MeshCollider");
        // The horizon takes the material of the ground. Without a tint there is nothing to
        // override, so the object isn't mentioned.
        if (Tinted("ground") is { Length: > 0 } soil)
            scene.AppendLine($"  horizon{soil}");
        foreach (string surface in Mosaic.Surfaces.Where(surface => Tinted(surface).Length > 0))
            scene.AppendLine($"  {surface}{Tinted(surface)}");
        // Unlike the surfaces above, water is written even without a tint, because it needs its
        // component for the waves.
        if (place.Land.HasWater)
            scene.AppendLine($"  water{Tinted("water")}\n    : ZanWater m_wave0Speed=.9,.5 m_wave1Speed=-.7,.8");
        foreach (var line in text.Children.Where(l => l.Word(0) == "scene").SelectMany(l => l.Children))
            Object(scene, line, place, 0);
        // A prop whose name begins with "dais_" gets a stage at its own position and angle.
        foreach (var stage in place.Props.Where(s => s.Thing.Name.StartsWith("dais_", StringComparison.Ordinal)))
            Stage(scene, stage.Position, stage.Yaw);
        // The stage is lowered by the height of the first player's place, so that this player
        // stands on the floor. If the floor is at 3 and the place at .4, the stage is at 2.6 and
        // the player at 2.6 + .4 = 3.
        foreach (var line in text.Children.Where(l => l.Word(0) == "stage"))
            Stage(scene, new(line.Number(1), place.Land.Floor(line.Number(1), line.Number(2)) - ResultStage.Places[0].Y, line.Number(2)), line.Number("turn"));
        // In zones, the game creates the objects itself when players come near.
        if (!text.Children.Any(l => l.Word(0) == "zone"))
            Things(scene, place);
        return scene.ToString();
    }

    /// <summary>
    /// Writes the stage on which players stand at the end of a dungeon: four places, and a camera in front of them. The stage is a dais, or a part of the floor
    /// if the text has the line "stage x z turn=".
    /// </summary>
    static void Stage(StringBuilder scene, Vector3 at, float yaw)
    {
        scene.AppendLine(CultureInfo.InvariantCulture, $"stage at={Numbers(at)} rot=0,{Number(yaw)},0");
        scene.AppendLine("  result_dummy");
        // The index starts at 0 but the names at player_01. The positions are relative to the
        // stage, so players and camera move and turn with it.
        foreach (var (i, place) in ResultStage.Places.Index())
            scene.AppendLine(CultureInfo.InvariantCulture, $"    player_0{i + 1} at={Numbers(place)} rot=0,180,0");
        scene.AppendLine("    fx_dummy at=0,.5,0\n    camera at=0,1.9,8 rot=4,180,0 hidden\n      : Camera FieldOfView=32 Near=0.2 Far=300 Clear=Sky");
    }

    static void Things(StringBuilder scene, Place place)
    {
        scene.AppendLine("things");
        foreach (var placedProp in place.Props)
        {
            // A scale of exactly 1 is left out to keep the text short.
            string scale = placedProp.Scale == 1 ? "" : $" scale={Number(placedProp.Scale)}";
            scene.AppendLine(CultureInfo.InvariantCulture,
                $"  {placedProp.Thing.Name} at={Numbers(placedProp.Position)} rot=0,{Number(placedProp.Yaw)},0{scale} "
                + $"model={PropsStep.Key(placedProp.Thing.Name)}");
            // Being nested in the prop, the effect has a position relative to it and follows its
            // angle and scale.
            if (placedProp.Thing.Effect is { } effect)
                scene.AppendLine(CultureInfo.InvariantCulture, $"    {effect.Name} at={Numbers(effect.From)} < {EffectsStep.Key($"place/{effect.Name}")}");
            // Only props that hide the view and have no Trunk get a collider here.
            if (placedProp.Thing is { HidesView: true, Trunk: null })
                scene.AppendLine(CultureInfo.InvariantCulture, $"    {placedProp.Thing.Name} layer=Background_ViewBlock_Passless\n      : MeshCollider");
        }
    }

    /// <summary>Writes an object from the place's text. "on=x,z" places it on the ground.</summary>
    static void Object(StringBuilder scene, ContentLine line, Place place, int indent)
    {
        string text = line.Text;
        if (line.Setting("on", "") is { Length: > 0 } on)
        {
            // The third value of "on" is optional and raises the object above the floor:
            // "on=3,4,1" where the floor is at 2 becomes "at=3,3,4". Floor also takes walkways
            // into account, which Height doesn't.
            float[] p = line.Numbers("on", 2);
            text = text.Replace($"on={on}", $"at={Numbers(new(p[0], place.Land.Floor(p[0], p[1]) + p.ElementAtOrDefault(2), p[1]))}", StringComparison.Ordinal);
        }
        scene.Append(' ', indent).AppendLine(text);
        // Children must follow their parent directly, two spaces deeper, or they would belong to
        // another object.
        foreach (var below in line.Children)
            Object(scene, below, place, indent + 2);
    }

    /// <summary>
    /// The invariant culture is essential here: commas separate the coordinates, so a decimal comma
    /// would make them unreadable. Three decimals keep millimetres, so 1.23456 becomes 1.235.
    /// </summary>
    static string Number(float x) => MathF.Round(x, 3).ToString(CultureInfo.InvariantCulture);

    static string Numbers(Vector3 v) => $"{Number(v.X)},{Number(v.Y)},{Number(v.Z)}";
}
