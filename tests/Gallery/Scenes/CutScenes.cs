/*
 * Shows a cut-scene at one moment by starting its timeline a little earlier and letting it run for
 * Seconds. Samples makes one scene for each listed time. Build prepares the game, assets and hero
 * before the player starts, and Clear destroys the copy.
 */
using Ardo.CutScenes;
using Ardo.World;

namespace Ardo.Gallery.Scenes;

/// <summary>One frame of a cut-scene. The scene's name is "Scene_NAME_SECONDS".</summary>
public sealed class CutScenes(string scene, float moment) : Scene
{
    /// <summary>For each cut-scene, a time in seconds in the middle of each camera shot.</summary>
    static readonly Dictionary<string, float[]> s_Shots = new()
    {
        ["eleven"] = [2.5f, 8, 14, 16, 18, 20, 23, 28, 30.4f, 35],
        ["two"] = [2, 8, 13, 17, 19.5f, 21.5f, 28, 32, 37],
        ["hiccup"] = [2, 5, 9, 14, 18, 21, 26, 32],
        ["half"] = [2, 8, 13, 17, 20, 24, 30, 41],
    };

    public static IEnumerable<Scene> Samples => s_Shots.SelectMany(scene => scene.Value, (scene, moment) => new CutScenes(scene.Key, moment));

    /// <summary>
    /// Two digits before the point keep names in order of time: 2.5 in "eleven" gives
    /// "Scene_eleven_02.5".
    /// </summary>
    public override string Name => $"Scene_{scene}_{moment:00.0}";

    /// <summary>Long enough for all characters to reach their positions in the frame.</summary>
    public override float Seconds => MathF.Min(moment, 8);

    public override void Build(Node ui)
    {
        if (UIManager.Instance == null) SampleGame.Start();
        string patch = Path.Combine(App.ContentFolder, "patch");
        foreach (string bundle in Directory.EnumerateFiles(patch, "*.ardo", SearchOption.AllDirectories)) Bundle.Open(bundle);
        // The cameras of the interface and the world are switched off, so that they don't draw
        // over the cut-scene.
        foreach (UiCamera camera in ui.Root.GetAll<UiCamera>(below: true)) camera.Node.Active = false;
        if (CameraHandler.Instance is { } world) world.SetActiveCamera(false);
        Node template = Engine.Assets.Load<Node>("bundle/cutscene/" + scene) ?? throw new InvalidOperationException($"There is no cut-scene {scene}.");
        Node made = template.Copy();
        // Clear finds the copy by this name.
        made.Name = nameof(CutScenes);
        PlayerView? hero = PlayerView.GetPlayerView(null, Node.Find("hero"), null);
        hero?.Set(GrowthSamples.Somebody());
        CutSceneLocation.BuildAll(made);
        made.GetBelow<Camera>()!.Mask = Layers.Mask(CutSceneLocation.LAYER);
        TimelinePlayer player = made.GetBelow<TimelinePlayer>()!;
        // The track must exist, as First throws otherwise; without a hero its target is null.
        player.Outputs.First(track => track.Name == "Player Animation Track").Target = hero?.p_objModel;
        player.Play();
        // Moment 20 starts at 12 and runs 8 seconds; moment 2.5 starts at 0.
        player.Time = moment - Seconds;
    }

    public override void Clear(Node ui) => Node.Find(nameof(CutScenes))?.Destroy(now: true);
}
