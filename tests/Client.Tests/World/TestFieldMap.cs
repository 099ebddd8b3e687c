/*
 * Writes the files of a small map into two bundles, one with scenes and one with props and
 * descriptions. The names and ids come from NAME and from SmallWorld, whose zone row refers to
 * this map, so both sides have to agree. The attribute file leads from the zone to the environment
 * file, and the map file leads from each tree to its prop.
 */
using System.Text;
using Ardo.Assets;

namespace Ardo.World;

/// <summary>The map of the test server's field: two pieces of ground with a gap between them, some trees, and evening light in the east.</summary>
static class TestFieldMap
{
    /// <summary>
    /// Serves as the name in the zone's row, the folder, the map file and the prefix of the scenes.
    /// </summary>
    public const string NAME = "heath";

    /// <summary>
    /// Ids of the trees. The first three belong to chunk 1 at x = 12, 40 and 70. BEYOND belongs to
    /// chunk 3 although it is at x = 30, and EASTERN stands on that chunk's ground at 400.
    /// </summary>
    public const int NEAR = 1, MIDDLE = 2, FAR = 3, BEYOND = 4, EASTERN = 5;

    public static void Pack()
    {
        // The zone has three chunks, but there is no scene for the second: this is the gap.
        SmallWorld.Pack("bundle/scenes.ardo", ($"bundle/scenes/{NAME}.ui", Text($"""
            {NAME}_001
              piece at=0,0,0
                ground
                  : MeshRenderer
            {NAME}_003
              piece at=400,0,0
                ground
                  : MeshRenderer
            """)));
        Bundle.Open(BuildUtil.LOCAL_PATH + "bundle/scenes.ardo");
        // Text with two dollar signs keeps single braces for JSON and fills in only what is in
        // double ones. The environment changes at 0.7 of the first coordinate, from fog at 100
        // without lamps to fog at 200 with lamps.
        SmallWorld.Pack(
            "bundle/map.ardo",
            ("bundle/map/prop/tree.ui", Text("""
                : MeshRenderer
                : WorldPropObject
                : WorldObjectFadeInOut
                : CapsuleCollider Radius=1.5 Height=3
                """)),
            ($"bundle/map/{NAME}/{NAME}.json", Text($$"""
                {
                  "m_GroundInfos": [{"chunk": 1, "groundElements": [{"name": "ground", "lightmapIndex": 0, "lightmapScaleOffset": [0.5, 0.5, 0, 0]}]}],
                  "m_Objets": {"tree": "bundle/map/prop/tree"},
                  "m_MapDatas": [{{Tree(NEAR, 1, 12)}}, {{Tree(MIDDLE, 1, 40)}}, {{Tree(FAR, 1, 70)}}, {{Tree(BEYOND, 3, 30)}}, {{Tree(EASTERN, 3, 400)}}]
                }
                """)),
            ($"bundle/map/{NAME}/attribute.json", Text($$"""
                {
                  "m_listEnvironment": [{"ZoneMetaId": {{SmallWorld.FIELD}}, "MapEnvironmentName": "environment"}],
                  "m_listGuide": [{"eGuideType": "Warp", "MetaId": {{SmallWorld.TOWN}}, "vGuide": [1, 2, 3, 4]}]
                }
                """)),
            ($"bundle/map/{NAME}/environment.json", Text("""
                {"m_listEnvironmentData": [
                  {"EnviInfo": {"m_fogFar": 100, "m_lampIntensity": 0}, "BeginPosition": [0, 0], "EndPosition": [0.7, 1]},
                  {"EnviInfo": {"m_fogFar": 200, "m_lampIntensity": 1, "m_envVolumeEnterDuration": 2}, "BeginPosition": [0.7, 0], "EndPosition": [1, 1]}
                ]}
                """)));
    }

    /// <summary>
    /// The callers pass whole numbers, which are valid JSON in any culture.
    /// </summary>
    static string Tree(int id, int chunk, float x) =>
        $$"""{"name": "tree", "id": {{id}}, "chunk": {{chunk}}, "position": [{{x}}, 0, 0], "layerLevel": 1, "sceneLayer": "Background_ViewBlock_AlphaBlend"}""";

    /// <summary>
    /// GetBytes writes no byte order mark, so each file starts with its text.
    /// </summary>
    static byte[] Text(string text) => Encoding.UTF8.GetBytes(text);
}
