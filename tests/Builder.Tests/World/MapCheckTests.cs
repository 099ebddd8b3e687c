/*
 * Runs MapCheck on a complete little map and expects either no fault or a certain message. Sound
 * holds the files of the map by path, and a case replaces one string in them before they are
 * written to a temporary folder. A navigation mesh is added as bytes, then the check is called
 * directly, without a build.
 */
using Ardo.Builder.Checks;
using Ardo.Builder.Rows;
using Xunit;

namespace Ardo.Builder.Tests.World;

/// <summary>Checks a valid map of 100 × 100 m into which each test puts one error.</summary>
public sealed class MapCheckTests : IDisposable
{
    /// <summary>
    /// Must stay free of faults, or the case that changes nothing fails. The replacement goes
    /// through all paths and texts, so a new entry shouldn't contain a string that a case replaces
    /// elsewhere.
    /// </summary>
    static readonly Dictionary<string, string> Sound = new()
    {
        ["tables/zone.txt"] = """
            meta_id
            1 name=moor chunks=1 navmesh_name=moor map_attribute_name=attribute zoneName_localkey=7 boundInfo=(lt=(-50 0 50) rb=(50 0 -50))
            """,
        ["bundle/string/English.txt"] = "7\tMoor",
        ["bundle/sound/wind.ogg"] = "",
        ["bundle/sound/tune.ogg"] = "",
        ["bundle/map/prop/oak.ui"] = ": WorldPropObject\n: WorldObjectFadeInOut\n: MeshCollider",
        ["bundle/map/moor/moor.json"] = """
            {"m_Objets": {"oak": "bundle/map/prop/oak"},
             "m_MapDatas": [{"name": "oak", "id": 1}, {"name": "oak", "id": 2, "sceneLayer": "Background_ViewBlock_AlphaBlend"}]}
            """,
        ["bundle/map/moor/attribute.json"] = """
            {"m_listEnvironment": [{"ZoneMetaId": 1, "MapEnvironmentName": "environment"}], "m_envSoundDataAssetName": "sound",
             "m_listWapoint": [{"Id": 1, "Pos": [1, 0, 1], "LinkWaypoints": [2]}, {"Id": 2, "Pos": [9, 0, 9], "LinkWaypoints": [1]}]}
            """,
        ["bundle/map/moor/environment.json"] = """
            {"m_listEnvironmentData": [{"EnviInfo": {}, "EndPosition": [0.6, 1]},
                {"EnviInfo": {}, "BeginPosition": [0.60, 0], "EndPosition": [1, 1]}]}
            """,
        ["bundle/map/moor/sound.json"] = """
            {"m_backgroundSoundBoundInfos": [{"m_backgroundAudioClipPath": "bundle/sound/tune.ogg"}],
             "m_envSoundBoundInfos": [{"m_envAudioSourceData": {"m_audioClip": "bundle/sound/wind"}}]}
            """,
        ["bundle/map/moor/notes.json"] = "{}",
    };

    readonly string folder = Directory.CreateTempSubdirectory("map").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// Closing quotes belong to some of the strings so that only the reference changes and not the
    /// path of the file itself, which has no quote. With notes.json it is the other way round: only
    /// the path changes. The gap in the environment starts at 0.6 of the width, and -50 + 0.6 * 100
    /// is the x=10 of the message; z=50 is the upper edge.
    /// </summary>
    [Theory]
    [InlineData("nothing", "nothing", null)]
    [InlineData("[9, 0, 9]", "[90, 0, 9]", "waypoint 2 isn't on walkable ground")]
    [InlineData("\"Id\": 2", "\"Id\": 1", "two waypoints have the id 1")]
    [InlineData("[2]", "[3]", "waypoint 1 is linked to no other waypoint")]
    [InlineData("\"id\": 2", "\"id\": 1", "two objects have the id 1")]
    [InlineData("sound/wind\"", "sound/storm\"", "there is no file bundle/sound/storm")]
    [InlineData("tune.ogg\"", "song.ogg\"", "there is no file bundle/sound/song")]
    [InlineData("prop/oak\"", "prop/elm\"", "there is no template for oak")]
    [InlineData(": WorldObjectFadeInOut", "", "lacks a WorldObjectFadeInOut")]
    [InlineData(": MeshCollider", "", "lacks a Collider")]
    [InlineData("localkey=7", "localkey=8", "there is no text 8")]
    [InlineData("[0.60, 0]", "[0.60, 0.2]", "no environment area covers x=10 z=50")]
    [InlineData("rb=(50", "rb=(-50", "boundInfo spans no area")]
    [InlineData("notes.json", "sound_old.json", "the game may load this file in place of sound.json")]
    public void The_builder_tells_what_is_wrong(string sound, string spoiled, string? message)
    {
        foreach (var (path, text) in Sound)
            File.WriteAllText(Made(path.Replace(sound, spoiled)), text.Replace(sound, spoiled));
        // One triangle with the corners (0, 0), (0, 50) and (50, 0) seen from above. The waypoints
        // (1, 1) and (9, 9) lie in it, as 9 + 9 is less than 50, but (90, 9) doesn't.
        float[] points = [0, 0, 0, 0, 0, 50, 50, 0, 0];
        // After the signature come the number of points and the number of triangles, then the
        // coordinates and the three indices of the corners. The integers are written out with the
        // lowest byte first.
        File.WriteAllBytes(
            Made("bundle/navmesh/moor.bytes"),
            [.. "NAV1"u8, 3, 0, 0, 0, 1, 0, 0, 0, .. points.SelectMany(BitConverter.GetBytes), 0, 0, 0, 0, 1, 0, 0, 0, 2, 0, 0, 0]);
        var files = new StepFiles(folder, Path.Combine(folder, "made"));
        var faults = new MapCheck(files, new(files), [TableFile.Read(files.Source("tables/zone.txt"))]).Faults();
        if (message == null)
            Assert.Empty(faults);
        else
            Assert.Contains(faults, fault => fault.Message.Contains(message));
    }

    /// <summary>
    /// Creates the directories first, because File.WriteAllText and File.WriteAllBytes don't.
    /// </summary>
    string Made(string path) =>
        Path.Combine(Directory.CreateDirectory(Path.Combine(folder, Path.GetDirectoryName(path)!)).FullName, Path.GetFileName(path));
}
