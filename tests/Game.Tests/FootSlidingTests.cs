using System.Text.RegularExpressions;
using Ardo.Builder;
using Ardo.Realm.Rules;
using action_meta;
using unit_meta;

namespace Ardo;

/// <summary>Compares the speed of units with that of their feet in the running animation. If they differ, the feet slide over the ground.</summary>
public sealed class FootSlidingTests : TestHost
{
    /// <summary>
    /// `MOMENTS` is the number of samples per cycle of the animation. In each sample the `CARRY` lowest vertices count as standing on the ground.
    /// </summary>
    const int MOMENTS = 96, CARRY = 6;

    /// <summary>
    /// `GROUND` is the share of a unit's height below which a foot counts as on the ground. `SLIP` is the share by which the two speeds may differ.
    /// </summary>
    const float GROUND = 0.04f, SLIP = 0.3f;

    /// <summary>Units that fly, jump or swim.</summary>
    static readonly string[] s_aloft = ["moth", "lampmother", "mossling", "duck"];

    static readonly Regex s_foot = new("foot|leg|calf|hind", RegexOptions.IgnoreCase);

    [Fact]
    public void Nobody_glides_when_he_runs()
    {
        GameData data = GameData.Load(App.ContentFolder);
        string made = Path.Combine(Path.GetDirectoryName(ProjectFolder.Find("content"))!, "build", "made-content");
        ILookup<string, string> files = Directory.EnumerateFiles(made, "*_ingame.glb", SearchOption.AllDirectories).ToLookup(Path.GetFileNameWithoutExtension)!;
        Dictionary<string, string> clips = data.Rows<action_data>().Values.Where(row => row is { Type: AniType_e.Run, Action_group: not null })
            .GroupBy(row => row.Action_group!).ToDictionary(rows => rows.Key, rows => rows.First().Animclip_name);
        (string Look, string Clip, float Speed)[] runs = [.. data.Rows<unit_data>().Values
            .Where(unit => unit is { Run_speed: > 0, UnitType: not UnitType_e.Pc } && !s_aloft.Contains(unit.Normal_action_group_name))
            .Where(unit => clips.ContainsKey(unit.Normal_action_group_name ?? ""))
            .Select(unit => (Path.GetFileName(unit.Look), clips[unit.Normal_action_group_name!], (float)unit.Run_speed)).Distinct()];
        List<string> glides = [];
        foreach ((string look, string clip, float speed) in runs)
        {
            Node figure = Model.Read(look, File.ReadAllBytes(files[look].First()))!.Create();
            if (PaceOf(figure, clip) is { } pace && MathF.Abs(pace - speed) > SLIP * speed) glides.Add($"{look} runs at {speed} m/s, its feet at {pace:0.0}");
            figure.Destroy(now: true);
        }
        Assert.True(glides.Count == 0 && runs.Length > 20, string.Join('\n', glides));
    }

    /// <summary>Returns the speed in m/s at which the feet on the ground move backwards; null for units without feet.</summary>
    static float? PaceOf(Node figure, string clip)
    {
        ClipPlayer player = figure.Get<ClipPlayer>()!;
        SkinnedRenderer[] skins = [.. figure.GetAll<SkinnedRenderer>(below: true)];
        float length = player[clip]!.Length, low = GROUND * skins.SelectMany(skin => SkinnedVertices.CornersOf(skin, _ => true)).Max(corner => corner.Y);
        Vector3[][] feet = new Vector3[MOMENTS + 1][];
        for (int i = 0; i <= MOMENTS; i++)
        {
            player.Sample(clip, length * i / MOMENTS);
            feet[i] = [.. skins.SelectMany(skin => SkinnedVertices.CornersOf(skin, s_foot.IsMatch))];
        }
        if (feet[0].Length == 0) return null;
        low += feet.Min(corners => corners.Min(corner => corner.Y));
        float[] paces = [.. Enumerable.Range(0, MOMENTS)
            .Select(i => (Here: feet[i], Next: feet[i + 1]))
            .Select(step => Enumerable.Range(0, step.Here.Length).OrderBy(k => step.Here[k].Y + step.Next[k].Y).Take(CARRY)
                .Select(k => (step.Here[k], step.Next[k])))
            .Where(carry => carry.First().Item1.Y < low)
            .Select(carry => carry.Average(corner => corner.Item2.Z - corner.Item1.Z) * MOMENTS / length).Order()];
        return paces[paces.Length / 2];
    }
}
