namespace Ardo.Gallery.Scenes;

/// <summary>The five classes in their first clothes.</summary>
public sealed class Classes : WorldScene
{
    static readonly string[] s_jobs = ["warrior", "archer", "sorceress", "assassin", "cleric"];

    protected override void Fill(Node world)
    {
        Place("character_select", world);
        Look(world, new(0, 1.5f, -6.5f), new(0, 1, 0), 40);
        for (int i = 0; i < s_jobs.Length * 2; i++)
            Person(s_jobs[i / 2], i % 2 == 0 ? "" : "_female", world, new((i - 4.5f) * .85f, 0, i % 2 * .6f), 0);
    }

    static void Person(string job, string sex, Node world, Vector3 place, float yaw)
    {
        Node body = Unit($"pc/{job}{sex}/prefabs/{job}{sex}_ingame", world, place, yaw, "standing_idle01");
        foreach (string slot in (ReadOnlySpan<string>)["armour", "helmet", "shoes"])
            Wear(body, $"pc/{job}{sex}/{slot}/{job}_{slot}_1{sex}/{job}_{slot}_1{sex}");
        Wear(body, $"pc/{job}/weapon/{job}_weapon_1/{job}_weapon_1");
    }

    static void Wear(Node body, string key)
    {
        foreach (SkinnedRenderer renderer in Unit(key, body, default, 0, "").GetAll<SkinnedRenderer>(below: true))
            renderer.BindTo(body);
    }
}
