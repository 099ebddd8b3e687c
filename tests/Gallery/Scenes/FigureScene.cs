/*
 * Builds characters from a body and separate clothes and freezes them at a moment. Person loads
 * the body and calls Wear for each piece; Pose and Hold then work on the node it returns.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>Base of scenes with characters, which wear the same models as in the game and are posed at a moment of an animation.</summary>
public abstract class FigureScene : WorldScene
{
    /// <summary>
    /// The order decides rows and columns in the scenes that index this array.
    /// </summary>
    protected static readonly JobType_e[] Jobs =
        [JobType_e.Warrior, JobType_e.Archer, JobType_e.Sorceress, JobType_e.Assassin, JobType_e.Cleric];

    protected static Node Person(JobType_e job, bool female, int weapon, Node world, Vector3 place, float yaw)
    {
        (string name, string sex) = (job.ToString().ToLowerInvariant(), female ? "_female" : "");
        Node body = Unit($"pc/{name}{sex}/prefabs/{name}{sex}_ingame", world, place, yaw, "standing_idle01");
        foreach (string slot in (ReadOnlySpan<string>)["armour", "helmet", "shoes"])
            Wear(body, $"pc/{name}{sex}/{slot}/{name}_{slot}_1{sex}/{name}_{slot}_1{sex}");
        // Weapons have no female variant in their key, unlike the clothes.
        Wear(body, $"pc/{name}/weapon/{name}_weapon_{weapon}/{name}_weapon_{weapon}");
        return body;
    }

    protected static Node Pose(Node unit, string clip, float seconds)
    {
        ClipPlayer player = unit.Get<ClipPlayer>()!;
        // Stopped first, so that the running clip doesn't move the figure on from the sampled
        // pose.
        player.Stop();
        player.Sample(clip, seconds);
        return unit;
    }

    protected static Node Hold(Node body, string bone, string key, string clip) =>
        Unit(key, EngineFunc.FindChildByName(bone, body)!, default, 0, clip);

    protected static void Wear(Node body, string key)
    {
        // Binding lets the piece move with the body's bones instead of its own.
        foreach (SkinnedRenderer renderer in Unit(key, body, default, 0, "").GetAll<SkinnedRenderer>(below: true)) renderer.BindTo(body);
    }
}
