/*
 * Maps a kind of picture to the point the camera looks at, the metres that fit into the image's
 * height, the rotation and the image size. For a model whose front is at +z, a positive Turn moves
 * the front to the picture's right, the 200 of "wings" shows the back, and a positive Tilt looks
 * down from above.
 */
namespace Ardo.Builder.Portraits;

/// <summary>The named camera views for pictures of models.</summary>
public static class CameraViews
{
    /// <summary>
    /// An entry with height 0 has to go through CameraView.Around first, which measures the model,
    /// fills in Middle and Height and keeps the rotation and Size. Without that, a renderer that
    /// divides by the height, as Camera does, gets an infinite scale.
    /// </summary>
    public static IReadOnlyDictionary<string, CameraView> All { get; } = new Dictionary<string, CameraView>
    {
        ["helmet"] = new(new Vector3(0, 1.52f, 0), .70f, 24, 6, 64),
        ["armour"] = new(new Vector3(0, 1.13f, 0), 1.06f, 18, 4, 64),
        ["costume"] = new(new Vector3(0, 1.28f, 0), 1.58f, 18, 4, 64),
        ["hat"] = new(new Vector3(0, 1.62f, 0), .86f, 24, 6, 64),
        ["wings"] = new(new Vector3(0, .16f, 0), 1.9f, 200, 4, 64),
        ["chair"] = new(new Vector3(0, .48f, -.06f), 1.18f, 32, 14, 64),
        ["fish"] = new(new Vector3(0, 0, -.05f), 1.02f, 66, 8, 64),
        ["shoes"] = new(new Vector3(0, .2f, .02f), .52f, 32, 14, 64),
        ["head"] = new(new Vector3(0, 1.50f, 0), .66f, 20, 4, 64),
        ["bust"] = new(new Vector3(0, 1.38f, 0), 1.08f, 22, 4, 128),
        ["sitter"] = new(new Vector3(0, 1.40f, 0), 1.02f, 22, 3, 240),
        ["hatted"] = new(new Vector3(0, 1.46f, 0), 1.2f, 22, 3, 240),
        ["mossling"] = new(new Vector3(0, .54f, 0), 1.28f, 22, 6, 240),
        ["raider"] = new(new Vector3(0, 1.12f, 0), 1.1f, 22, 3, 240),
        ["tusker"] = new(new Vector3(0, .8f, .5f), 1.5f, 34, 6, 240),
        ["maskmonger"] = new(new Vector3(0, 1.95f, 0), 1.7f, 22, 3, 240),
        ["bellman"] = new(new Vector3(.1f, 2.3f, 0), 2.8f, 22, 3, 240),
        ["keeper"] = new(new Vector3(0, 3.45f, 0), 5.2f, 22, 0, 240),
        ["sedge"] = new(new Vector3(0, 2.5f, -.6f), 7.6f, 18, 0, 240),
        ["founder"] = new(new Vector3(0, 4.1f, 0), 6.6f, 18, 0, 240),
        // Views without a height show the whole model.
        ["animal"] = new(default, 0, 32, 8, 64),
        ["thing"] = new(default, 0, 14, 8, 64),
        ["ray"] = new(default, 0, 40, 52, 64),
        ["whole"] = new(new Vector3(0, 1.03f, 0), 2.24f, 20, 4, 256),
    };
}
